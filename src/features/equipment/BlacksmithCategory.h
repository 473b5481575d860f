#pragma once

#include <cstdint>

namespace CoreManager::Equipment {

// With which page the blacksmith opens.
enum class BlacksmithCategory : int32_t { Develop, Levelup, EquipList, Sell };

} // namespace CoreManager::Equipment
