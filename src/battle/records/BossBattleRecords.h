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
    double HpGauge{}; // what it still has of its HP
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

    // Of one of its bosses. One that isn't listed is unhurt, and its HP are -1.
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

// Another player's deck in a ranking, with what makes it strong.
struct BossBattleUserDetailModel : Gui::RaidTop::RaidUserDetailModel {};

// What came of a battle against an event boss.
struct BossBattleResultModel {
    int32_t DamagePoint{};
    int32_t TotalPoint{};
    std::string GivenDamage; // in digits: it may pass 64 bits with a sign
    Engine::Ptr<Battle::BattleResultModel> BattleResult;

    static const Engine::RecordType Type;
};

} // namespace CoreManager::BossBattle
