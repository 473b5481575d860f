#pragma once

#include <cstdint>

namespace CoreManager::Equipment {

// The page on which the blacksmith's screen opens.
enum class BlacksmithCategory : int32_t { Develop, Levelup, EquipList, Sell };

} // namespace CoreManager::Equipment
