#pragma once

#include "battle/records/BattleResultModel.h"
#include "features/raid/records/RaidUserModels.h"

namespace CoreManager::Character {
struct CharacterMainMasterModel;
struct UserEquipSkillModel;
} // namespace CoreManager::Character
namespace CoreManager::Deck {
struct DeckModel;
}
namespace CoreManager::Equipment {
struct UserEquipmentModel;
}

namespace CoreManager::BossBattle {

// A boss of an event area.
struct BossBattleEnemyStatusModel {
    int32_t QuestId{};
    int32_t EnemyId{};
    int32_t Wave{};
    int32_t Position{};
    double HpGauge{}; // the share of its HP that is left, 0 to 1
    Engine::Ptr<const Character::CharacterMainMasterModel> EnemyMainMasterModel;

    int32_t MaxHp() const; // 0 for an unknown enemy

    static const Engine::RecordType Type;
};

// An area of a boss event.
struct BossBattleDataModel {
    int32_t AreaId{};
    int32_t TotalPoint{};
    int32_t TotalClearCount{};
    std::vector<Engine::Ptr<BossBattleEnemyStatusModel>> BossEnemies;

    // Look up one of the area's bosses. An unlisted one counts as unhurt, with a maximum HP of -1.
    Engine::Ptr<const Character::CharacterMainMasterModel> GetBossMaster(int32_t questId, int32_t wave,
                                                                         int32_t enemyId) const;
    float GetHpGauge(int32_t questId, int32_t wave, int32_t enemyId) const;
    std::string GetHpGaugeToString(int32_t questId, int32_t wave, int32_t enemyId) const; // "12.34%"
    int32_t GetBossMaxHp(int32_t questId, int32_t wave, int32_t enemyId) const;

    static const Engine::RecordType Type;

private:
    Engine::Ptr<BossBattleEnemyStatusModel> Find(int32_t questId, int32_t wave, int32_t enemyId) const;
};

struct BossBattleLastSortieCharacterModel {
    int32_t MasterId{};
    Engine::Ptr<const Character::CharacterMainMasterModel> MainMaster;

    static const Engine::RecordType Type;
};

// A row of an area's ranking.
struct BossBattleRankingUserModel {
    std::string UserCd;
    std::string UserName;
    int32_t Level{};
    int32_t TotalPoint{};
    int32_t TotalClearCount{};
    int32_t LeaderCharacterId{};
    std::vector<Engine::Ptr<BossBattleLastSortieCharacterModel>> LastSortieCharacters; // by battle type
    std::string LastModified;
    int32_t Ranking{};

    static const Engine::RecordType Type;
};

// Another player's deck as shown in a ranking, with all that adds to its strength.
struct BossBattleUserDetailModel : Raid::RaidUserDetailModel {};

// The outcome of a battle against an event boss.
struct BossBattleResultModel {
    int32_t DamagePoint{};
    int32_t TotalPoint{};
    std::string GivenDamage; // decimal digits, as it may exceed int64_t
    Engine::Ptr<Battle::BattleResultModel> BattleResult;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::BossBattle
