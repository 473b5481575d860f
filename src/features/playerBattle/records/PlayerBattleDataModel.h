#pragma once

#include "features/playerBattle/records/PlayerBattleRuleType.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace CoreManager::PlayerBattle {

enum class PlayerBattleType : int32_t { NORMAL, LIMITED_EVENT };

// Whom an event admits: a kind of restriction and the values that it allows, "30,40".
struct PlayerBattleRestriction {
    int32_t RestrictionKind{};
    std::string RestrictionDetail;
};

struct PlayerBattleSettingModel {
    PlayerBattleType Type{};
    std::array<PlayerBattleRestriction, 3> Restrictions;
    int32_t Stage{};
};

// An event of battles against other players' decks.
struct PlayerBattleDataModel {
    PlayerBattleSettingModel PlayerBattleSetting;
    std::vector<int32_t> PointBoostCharacters; // they bring more points
    int32_t PlayerBattleAreaId{};
    PlayerBattleRuleType RuleType = PlayerBattleRuleType::NORMAL_BATTLE;
    int32_t MaxStage{};
};

} // namespace CoreManager::PlayerBattle
