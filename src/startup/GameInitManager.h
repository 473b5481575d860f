#pragma once

#include "startup/InitManager.h"

namespace Gui {

// Knows all managers of the game and their order.
class GameInitManager : public InitManager {
protected:
    void RegistLibraries() override;
};

} // namespace Gui
