#pragma once

#include <string>

namespace Gui {

// What other screens ask of the home screen below them.
class HomeCommand {
public:
    void AddUnloadList(const std::string& bundleName); // what it lets go of when it hides or ends
    // Before a battle, which takes the place of all screens: home is loaded anew after it.
    void UnloadViewAndAssets();
};

} // namespace Gui
