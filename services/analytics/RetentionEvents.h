#pragma once

// Tells analytics that the player is still there 1 to 7, 14 and 30 days after registering: each once,
// those that were missed meanwhile too.
void SendDueRetentionEvents();
