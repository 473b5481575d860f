#pragma once

namespace Gui {

// Puts back all that outlives a scene, however that ended: with a window half open, a request under way, a
// screen still loading. The way back to the title and the maintenance screen begin with it.
void EndPlay();

} // namespace Gui
