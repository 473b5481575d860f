#include "battle/records/BossBattleRecords.h"

#include "features/character/records/CharacterMainMasterModel.h"
#include "features/deck/DeckModel.h"

#include <cmath>
#include <cstdio>

namespace CoreManager::BossBattle {

RECORD(BossBattleEnemyStatusModel, FIELD("questId", QuestId), FIELD("enemyId", EnemyId), FIELD("wave", Wave),
       FIELD("position", Position), FIELD("hpGauge", HpGauge));

RECORD(BossBattleDataModel, FIELD("areaId", AreaId), FIELD("totalPoint", TotalPoint),
       FIELD("totalClearCount", TotalClearCount), FIELD("bossEnemies", BossEnemies));

RECORD(BossBattleLastSortieCharacterModel, FIELD("masterId", MasterId));

RECORD(BossBattleRankingUserModel, FIELD("userCd", UserCd), FIELD("userName", UserName),
       FIELD("level", Level), FIELD("totalPoint", TotalPoint), FIELD("totalClearCount", TotalClearCount),
       FIELD("leaderCharacterId", LeaderCharacterId), FIELD("lastSortieCharacters", LastSortieCharacters),
       FIELD("lastModified", LastModified), FIELD("ranking", Ranking));

RECORD(BossBattleResultModel, FIELD("damagePoint", DamagePoint), FIELD("totalPoint", TotalPoint));

int32_t BossBattleEnemyStatusModel::MaxHp() const {
    return EnemyMainMasterModel ? EnemyMainMasterModel->MinHp : 0;
}

Engine::Ptr<BossBattleEnemyStatusModel> BossBattleDataModel::Find(int32_t questId, int32_t wave,
                                                                  int32_t enemyId) const {
    for (const auto& boss : BossEnemies)
        if (boss->QuestId == questId && boss->Wave == wave && boss->EnemyId == enemyId) return boss;
    return nullptr;
}

Engine::Ptr<const Character::CharacterMainMasterModel>
BossBattleDataModel::GetBossMaster(int32_t questId, int32_t wave, int32_t enemyId) const {
    const auto boss = Find(questId, wave, enemyId);
    return boss ? boss->EnemyMainMasterModel : nullptr;
}

float BossBattleDataModel::GetHpGauge(int32_t questId, int32_t wave, int32_t enemyId) const {
    const auto boss = Find(questId, wave, enemyId);
    return boss ? static_cast<float>(boss->HpGauge) : 1.f;
}

std::string BossBattleDataModel::GetHpGaugeToString(int32_t questId, int32_t wave, int32_t enemyId) const {
    const float hundredths = std::floor(GetHpGauge(questId, wave, enemyId) * 10000.f);
    char text[32];
    std::snprintf(text, sizeof text, "%.2f%%", static_cast<double>(hundredths) / 100.);
    return text;
}

int32_t BossBattleDataModel::GetBossMaxHp(int32_t questId, int32_t wave, int32_t enemyId) const {
    const auto boss = Find(questId, wave, enemyId);
    return boss && boss->EnemyMainMasterModel ? boss->MaxHp() : -1;
}

} // namespace CoreManager::BossBattle
