#pragma once

// Tells the player why something that needs the back end can't be done now.
void ShowBackEndUnavailable();
