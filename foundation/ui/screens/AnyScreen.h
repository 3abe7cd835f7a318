#pragma once

// Whether a page, a popup or a warning lies over the scene.
bool IsAnyScreenShown();
