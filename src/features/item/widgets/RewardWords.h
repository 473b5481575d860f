#pragma once

#include "records/ItemType.h"

#include <functional>

namespace Gui {

// What a touch on a reward does: a character opens, of anything else a message box tells name and use.
// Missing for what no table knows.
std::function<void()> TellOfReward(Core::ItemType itemType, int32_t id,
                                   const std::function<void(int32_t characterId)>& openCharacter);

} // namespace Gui
