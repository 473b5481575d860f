#include "features/enemy/records/EnemyCharacterModel.h"

#include "features/skill/records/BattleSpSkillMainModel.h"
#include "features/skill/records/SpecialSkillRows.h"
#include "framework/IntegerUtils.h"

#include <cmath>

namespace CoreManager::Enemy {
namespace {

int32_t Adjust(int32_t thousandths, int32_t value) {
    const float share = static_cast<float>(thousandths) / 1000.f;
    return Core::IntegerUtils::Truncate(share * static_cast<float>(value));
}

} // namespace

RECORD_WITH_BASE(EnemyCharacterModel, Character::UserCharacterModel, FIELD("wave", Wave),
                 FIELD("enemyType", EnemyType), FIELD("enemyBossType", EnemyBossType),
                 FIELD("position", Position), FIELD("dropType", DropType), FIELD("adjustHp", AdjustHp),
                 FIELD("adjustAtk", AdjustAtk), FIELD("adjustDef", AdjustDef),
                 FIELD("enemySkillLevel", EnemySkillLevel), FIELD("enemyExSkillLevel", EnemyExSkillLevel),
                 FIELD("enemyAwakeningSkillLevel", EnemyAwakeningSkillLevel),
                 FIELD("enemySpSkillLevel", EnemySpSkillLevel), FIELD("hpGauge", BattleContentEnemyHpGauge));

RECORD(EnemyDeckModel, FIELD("wave", Wave));

int32_t EnemyCharacterModel::EnemyHp() const {
    return RaidBossHp > 0 ? RaidBossHp : Adjust(AdjustHp, Hp());
}
int32_t EnemyCharacterModel::EnemyAtk() const {
    return Adjust(AdjustAtk, Atk());
}
int32_t EnemyCharacterModel::EnemyDef() const {
    return Adjust(AdjustDef, Def());
}

float EnemyCharacterModel::GetHpGauge(int32_t mag) const {
    return static_cast<float>(BattleContentEnemyHpGauge * std::pow(10., mag));
}

void EnemyCharacterModel::SetEnemyCharacterSpSkillAbility() {
    if (!SpSkillMainMaster || SpSkillAbilityMasters.empty()) return;
    auto skill = Engine::MakePtr<Skill::BattleSpSkillMainModel>();
    skill->SpSkillMainMaster = SpSkillMainMaster;
    skill->SpSkillAbilityMasters = SpSkillAbilityMasters;
    skill->SpSkillLevel = EnemySpSkillLevel == 0 ? 1 : EnemySpSkillLevel; // 0 if the server sets none
    skill->SpSkillLoopTime = static_cast<float>(SpSkillMainMaster->SpecialSkillTime) / MillisecondsPerSecond;
    UserSpSkillList = {std::move(skill)};
}

} // namespace CoreManager::Enemy
