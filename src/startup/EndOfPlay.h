#pragma once

namespace Gui {

// Resets everything that outlives a scene, even if windows are half open, requests are pending or screens are
// still loading. Called first when the game returns to the title or enters maintenance.
void EndPlay();

} // namespace Gui
