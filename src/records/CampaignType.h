#pragma once

#include <cstdint>

namespace Core {

// What a campaign makes cheaper, faster or more rewarding.
enum class CampaignType : int32_t {
    QUEST_STAMINA = 1,
    QUEST_CHARACTER_EXP = 2,
    QUEST_DROP_RATE = 3,
    QUEST_USER_EXP = 4,
    QUEST_EQUIPMENT_EXP = 5,
    COLLECT_LOYALTY = 6,
    TOWN_POPULATION = 7,
    CHARACTER_LEVELUP_GOLD = 8,
    CHARACTER_EVOLUTION_GOLD = 9,
    EQUIPMENT_CREATE_TIME = 10,
    EQUIPMENT_CREATE_GOLD = 11,
    EQUIPMENT_CREATE_RATE = 12,
    EQUIPMENT_FORTIFY_GOLD = 13,
    EXPEDITION_START_TIME = 14,
    EXPEDITION_START_GOLD = 15,
};

} // namespace Core
