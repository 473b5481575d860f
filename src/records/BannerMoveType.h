#pragma once

#include <cstdint>

namespace Core {

// Where a banner leads.
enum class BannerMoveType : int32_t {
    NONE = 0,
    QUEST_TOP = 100,
    MAIN_QUEST_TOP = 101,
    DAILY_QUEST_TOP = 102,
    LIMITED_QUEST_TOP = 103,
    EVENT_QUEST_TOP = 104,
    FRIEND_TOP = 200,
    ARENA_TOP = 300,
    RAID_TOP = 301,
    CHARACTER_GROWTH = 400,
    CHARACTER_RANK_UP = 401,
    EQUIPMENT_DEVELOP = 500,
    EQUIPMENT_GROWTH = 501,
    GACHA = 600,
    LIMITED_GACHA = 601,
    EVENT_CAMPAIGN = 700,
    SHOP = 800,
    SHOP_PURCHASE = 801,
    SHOP_USE = 802,
    OTHER = 900,
    OPEN_BROWSER = 999,
};
// Missions and campaigns use the same numbers.
using MissionMoveType = BannerMoveType;
using CampaignMoveType = BannerMoveType;

} // namespace Core
