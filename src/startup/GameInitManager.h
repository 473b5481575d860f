#pragma once

#include "startup/InitManager.h"

namespace Gui {

// Registers all managers of the game, in the order in which they load.
class GameInitManager : public InitManager {
protected:
    void RegistLibraries() override;
};

} // namespace Gui
