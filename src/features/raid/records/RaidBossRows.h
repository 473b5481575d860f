#pragma once

#include "engine/data/Field.h"

namespace CoreManager::Raid {

// A boss of a raid.
struct RaidBossSettingGroupMasterModel {
    int32_t SettingGroup{};
    int32_t RaidId{};
    int32_t Stage{}; // the first boss, the second and so on
    int32_t RaidEnemyDeckId{};
    int32_t EnemyLvLimit{};
    int32_t Battletime{};
    int32_t NeedCp{};
    int32_t RaidBattleRewardGroup{};
    int32_t RaidRankingRewardGroup{};
    int32_t BattleBg{};

    static const Engine::RecordType Type;
};

struct RaidEnemy {
    int32_t Id{};
    int32_t Type{};
    int32_t BossFlag{}; // an EnemyBossType
    int32_t Lv{};
    int32_t SkillLv{};
    int32_t SpSkillLv{};
    int32_t ExSkillLv{};
    int32_t AwakeningSkillLv{};
    int32_t HpCorrection{}; // in thousandths
    int32_t AtkCorrection{};
    int32_t DefCorrection{};
};

// The enemies in the battle against a boss.
struct RaidEnemyDeckMasterModel {
    int32_t EnemyDeckId{};
    int32_t RaidLvFrom{};
    int32_t RaidLvTo{};
    std::array<RaidEnemy, 5> Enemies{};

    static const Engine::RecordType Type;
};

} // namespace CoreManager::Raid
