#pragma once

#include "records/ItemType.h"

#include <functional>

namespace Gui {

// Returns the action for a tap on a reward: it opens a character, or shows a message with the name and use of
// anything else. Empty if the master data doesn't have the reward.
std::function<void()> MakeRewardTapAction(Core::ItemType itemType, int32_t id,
                                          const std::function<void(int32_t characterId)>& openCharacter);

} // namespace Gui
