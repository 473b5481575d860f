#include "battle/rules/DamageUtils.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/records/BattleDataModel.h"
#include "battle/rules/ArmySkillGauge.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/rules/BattleConstant.h"
#include "battle/rules/BattleSkillTargetModel.h"
#include "battle/rules/Randomizer.h"
#include "battle/session/BattleManager.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/BattleUtils.h"
#include "battle/units/SkillCommands.h"
#include "engine/Log.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "framework/IntegerUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"

#include <algorithm>
#include <cmath>

namespace Gui::Battle {

using Core::IntegerUtils;
using CoreManager::Battle::BattleConfigMasterModel;
using enum Core::SkillContentKind;

namespace {

Core::BattleTypeState BattleType() {
    const auto& data = PlayManageSingleton::Instance().BattleDataModelInfo;
    return data ? data->BattleType : Core::BattleTypeState::None;
}

const CoreManager::Character::CharacterManager& Characters() {
    return *Core::Library<CoreManager::Character::CharacterManager>();
}

// All factors are 1, and there are no critical or strong hits.
BattleConfigMasterModel MakeNeutralConfig() {
    BattleConfigMasterModel config;
    config.AttackFactor = config.DefenceFactor = 1;
    config.CriticalAttackDamageMagnification = config.StrongAttackDamageMagnification = 1;
    config.SkillGaugeUpValue = BattleConstant::Number_1000;
    config.ComboBonusRate.fill(1);
    return config;
}

// Cached, as every hit needs the rules and they don't change during a battle.
struct ConfigInUse {
    Engine::Ptr<const CoreManager::Battle::BattleMasterModel> Master;
    Core::BattleTypeState BattleType{};
    Engine::Ptr<const BattleConfigMasterModel> Row;
};

Engine::Ptr<const BattleConfigMasterModel> FindConfig(const CoreManager::Battle::BattleManager& battles,
                                                      Core::BattleTypeState type) {
    if (const auto row = battles.GetBattleConfig(type)) return row;
    Engine::Log::Error("There are no rules for battles of type " +
                       std::to_string(static_cast<int32_t>(type)));
    if (const auto row = battles.GetBattleConfig(Core::BattleTypeState::Normal)) return row;
    return Engine::MakePtr<const BattleConfigMasterModel>(MakeNeutralConfig());
}

} // namespace

const BattleConfigMasterModel& DamageUtils::GetBattleConfig() {
    static Engine::ProgramWide<ConfigInUse> s_config;
    ConfigInUse& config = s_config.Get();
    const auto battles = Core::Library<CoreManager::Battle::BattleManager>();
    const Core::BattleTypeState type = BattleType();
    if (!config.Row || config.BattleType != type || config.Master != battles->BattleMaster)
        config = {battles->BattleMaster, type, FindConfig(*battles, type)};
    return *config.Row;
}

namespace {

// Buffs from EX and awakening skills add up; all others multiply.
float GetValue(const CharacterBase& unit, int32_t value, Core::SkillBuffType buff, double configFactor) {
    using enum BattleSkillType;
    const BattleSkillException& excep = unit.CharaParam->GetExcep();
    const auto factorOf = [&](BattleSkillType type, Core::SkillContentKind kind) {
        return excep.GetBuffValue(type, kind, buff, /*defaultValue=*/1);
    };
    const float lastingBonus = factorOf(AwakeningSkill, BuffUp) + factorOf(ExSkill, BuffUp) - 1;
    const float raised = factorOf(Skill, BuffUp) * static_cast<float>(value) * lastingBonus;
    const float lowered = factorOf(Skill, Debuff) * raised;
    return factorOf(ExSkill, Debuff) * factorOf(AwakeningSkill, Debuff) * lowered *
           static_cast<float>(configFactor);
}

float GetStatusValue(const CharacterBase& unit, Core::SkillStatusType status) {
    const auto entry = unit.CharaParam->GetExcep().GetStatus(status);
    return entry ? entry->SkillScaleParam : 0;
}

} // namespace

float DamageUtils::GetAttackValue(const CharacterBase& attacker) {
    return GetValue(attacker, attacker.CharaParam->BattleParameters.atkValue, Core::SkillBuffType::Attack,
                    GetBattleConfig().AttackFactor);
}

float DamageUtils::GetDefenceValue(const CharacterBase& attacked) {
    return GetValue(attacked, attacked.CharaParam->BattleParameters.defValue, Core::SkillBuffType::Defence,
                    GetBattleConfig().DefenceFactor);
}

// Despite its name, sets the unit's wait between two attacks.
void DamageUtils::GetSpeedValue(CharacterBase& unit) {
    using enum BattleSkillType;
    const BattleSkillException& excep = unit.CharaParam->GetExcep();
    const auto secondsFrom = [&](BattleSkillType type, Core::SkillContentKind kind) {
        return excep.GetBuffValue(type, kind, Core::SkillBuffType::Speed, /*defaultValue=*/0);
    };
    const auto totalSeconds = [&](Core::SkillContentKind kind) {
        const float bySkills =
            std::max(secondsFrom(Skill, kind), 0.f) + std::max(secondsFrom(ExSkill, kind), 0.f);
        return secondsFrom(AwakeningSkill, kind) + bySkills;
    };
    const float usualWait = unit.CharaParam->BaseParameters.spdValue;
    const float wait = usualWait - totalSeconds(BuffUp) + totalSeconds(Debuff);
    unit.CharaParam->BattleParameters.atkWaitValue =
        std::clamp(wait, BattleConstant::WaitAtkMinTime, BattleConstant::WaitAtkMaxTime);
}

float DamageUtils::GetHitRate(const CharacterBase& unit) {
    const auto rate = static_cast<float>(unit.CharaParam->BattleParameters.CharaMainModel->TotalHitRate());
    return (rate - GetStatusValue(unit, Core::SkillStatusType::Darkness)) * BattleConstant::Number_100;
}

float DamageUtils::GetAvoidRate(const CharacterBase& unit) {
    const auto rate = static_cast<float>(unit.CharaParam->BattleParameters.CharaMainModel->TotalAvoid());
    const float bonus = rate - 1; // a rate of 1 avoids nothing
    return BattleConstant::Number_100 * (GetStatusValue(unit, Core::SkillStatusType::Mikiri) + bonus);
}

bool DamageUtils::IsHit(const CharacterBase& attacker, const CharacterBase& attacked) {
    return Randomizer::GetRandomFloatValue(0, BattleConstant::Number_100) <=
           GetHitRate(attacker) - GetAvoidRate(attacked);
}

namespace {

// Rolls 1 to 99, so that 99 percent always succeeds.
bool RollPercent(double percent) {
    return static_cast<float>(percent) >= static_cast<float>(Randomizer::GetRandomIntValue(1, 100));
}

} // namespace

bool DamageUtils::IsStrongAttack() {
    return RollPercent(GetBattleConfig().StrongAttackRate);
}

namespace {

// In the tables, the rows for enemies come after those for all other attackers.
constexpr int32_t AttributeRows = 5, UnitTypeRows = 6, FieldTypeRows = 4;

int32_t AttackerRow(const CharacterBase& attacker, int32_t usualRow, int32_t rowCount) {
    return BattleUtils::IsAnyEnemy(attacker) ? usualRow + rowCount : usualRow;
}

// Also sets the colour of the damage number.
float GetAttributeFactor(const CharacterBase& attacker, CharacterBase& attacked) {
    const auto attribute = static_cast<int32_t>(attacker.CharaParam->BattleParameters.attribute);
    const auto row = Characters().GetAttributeMasterBy(DamageUtils::GetBattleConfig().AttributeGroupId,
                                                       AttackerRow(attacker, attribute, AttributeRows));
    const auto target = static_cast<Core::AttributeType>(attacked.CharaParam->BattleParameters.attribute);
    const float factor = static_cast<float>(row->GetValueBy(target)) / BattleConstant::Number_100;
    if (factor == 1)
        attacked.AttackDamageAttr = AttackAttr::Normal;
    else if (factor < 1)
        attacked.AttackDamageAttr = AttackAttr::Disadvantage;
    else
        attacked.AttackDamageAttr = AttackAttr::Advantage;
    return factor;
}

float GetBattleUnitTypeFactor(const CharacterBase& attacker, const CharacterBase& attacked) {
    const auto unitType = static_cast<int32_t>(attacker.CharaParam->BattleParameters.unitType);
    const auto row = Characters().GetBattleUnitTypeMasterBy(
        DamageUtils::GetBattleConfig().BattleUnitTypeGroupId, AttackerRow(attacker, unitType, UnitTypeRows));
    if (!row) return 1;
    return static_cast<float>(row->GetValueBy(attacked.CharaParam->BattleParameters.unitType)) /
           BattleConstant::Number_100;
}

float GetBattleFieldTypeFactor(const CharacterBase& attacker) {
    const auto fieldType = static_cast<int32_t>(attacker.CharaParam->BattleParameters.fieldType);
    if (fieldType == 0) return 1;
    const auto row =
        Characters().GetBattleFieldTypeMasterBy(DamageUtils::GetBattleConfig().BattleFieldTypeGroupId,
                                                AttackerRow(attacker, fieldType, FieldTypeRows));
    return row ? static_cast<float>(row->Rate) / BattleConstant::Number_100 : 1;
}

// Rolls for a critical hit, which is also shown and heard.
float CriticalAttackFactor(const CharacterBase& attacker, CharacterBase& attacked) {
    const BattleConfigMasterModel& config = DamageUtils::GetBattleConfig();
    if (!RollPercent(config.CriticalRate)) return 1;
    attacked.Screen().CriticalPlay(attacked);
    attacker.PlaySE(Core::SeType::BattleAtkCritical);
    attacked.PlaySE(Core::SeType::BattleDamageCritical);
    return static_cast<float>(config.CriticalAttackDamageMagnification);
}

// The damage bonus for using several skills in a row.
float ComboFactor(const CharacterBase& attacker) {
    const auto& rates = DamageUtils::GetBattleConfig().ComboBonusRate;
    const int32_t count = attacker.PlayView->Commands->BattleSkillComboCount;
    return count >= 1 && count <= static_cast<int32_t>(rates.size())
               ? static_cast<float>(rates[static_cast<size_t>(count - 1)])
               : 1;
}

// Applies the rules for the total damage of a hit. The rate doesn't apply to attacks by a raid boss.
float LimitDamage(const CharacterBase& attacker, float damage) {
    const BattleConfigMasterModel& config = DamageUtils::GetBattleConfig();
    const bool isRaidBoss =
        BattleType() == Core::BattleTypeState::RaidBoss && BattleUtils::IsBossEnemy(attacker);
    if (config.TotalDamageRate > 0 && !isRaidBoss) damage *= static_cast<float>(config.TotalDamageRate);

    const bool hasMaximum = config.TotalDamageMaximum >= 2; // 0 and 1 mean that there is none
    return hasMaximum ? std::clamp(damage, 0.f, static_cast<float>(config.TotalDamageMaximum)) : damage;
}

} // namespace

int32_t DamageUtils::AttackDamageStart(CharacterBase& attacker, Engine::Ref<CharacterBase> attacked,
                                       bool isStrong, bool isSkill, float skillScaleParam, bool isShake) {
    if (!attacked || attacked->IsDead()) return 0;
    // A hit wakes the target.
    attacked->CharaParam->GetExcep().CharaRemoveExcepAndBuffFromUI(Core::SkillStatusType::Sleepiness);

    const bool isMainArmy = BattleUtils::IsArmy(attacker);
    float damage = GetAttackValue(attacker) - GetDefenceValue(*attacked);
    damage *= GetAttributeFactor(attacker, *attacked);
    damage *= GetBattleUnitTypeFactor(attacker, *attacked);
    damage *= GetBattleFieldTypeFactor(attacker);
    if (isStrong) damage *= static_cast<float>(GetBattleConfig().StrongAttackDamageMagnification);
    damage *= CriticalAttackFactor(attacker, *attacked);
    if (isSkill && isMainArmy) damage *= ComboFactor(attacker);
    if (skillScaleParam > 0) damage *= skillScaleParam; // 0 for normal attacks

    if (attacked->SkillGauge) attacked->SkillGauge->SetSkillRateGauge(ArmySkillGauge::Cause::HitTaken);
    if (isMainArmy && damage >= 1) attacker.OnSkillCameraShakeStart(isShake, isSkill);

    return std::max(IntegerUtils::Truncate(std::floor(LimitDamage(attacker, damage))), 1);
}

// Despite its name, for all types of battle.
int32_t DamageUtils::GetPVPHpValue(int32_t baseHpValue, float remainHpRate) {
    const auto rate = static_cast<float>(GetBattleConfig().TotalHpRate); // 0 means 1
    const int32_t hp =
        rate > 0 ? IntegerUtils::Truncate(static_cast<float>(baseHpValue) * rate) : baseHpValue;
    switch (BattleType()) {
    case Core::BattleTypeState::Dungeon:
    case Core::BattleTypeState::RaidBoss:
    case Core::BattleTypeState::BossBattle:
        return IntegerUtils::Truncate(std::ceil(static_cast<float>(hp) * remainHpRate));
    default:
        return hp;
    }
}

void DamageUtils::SendDamageDown(CharacterBase& unit, int32_t damage, AttackAttr damageAttr) {
    damage = std::max(damage, 1);
    unit.CharaParam->SetHealth(damage, /*isDown=*/true);
    unit.Screen().UpdateHpGauge(unit, unit.CharaParam->Health());
    unit.Screen().DisplayDamage(unit, damage, damageAttr);
}

void DamageUtils::SendReturnHp(CharacterBase& unit, int32_t hp) {
    if (hp == 0) return;
    unit.CharaParam->SetHealth(hp, /*isDown=*/false);
    unit.Screen().UpdateHpGauge(unit, unit.CharaParam->Health());
    unit.Screen().UpdateRecoveryValue(unit, hp);
}

void DamageUtils::SendDamageMiss(CharacterBase& unit) {
    unit.Screen().UpdateHpGauge(unit, unit.CharaParam->Health());
    unit.Screen().DisplayAttackMiss(unit);
}

void DamageUtils::CheckDead(Engine::Ref<CharacterBase> unit) {
    if (unit && unit->IsDead()) unit->Dead();
}

void DamageUtils::CheckAllAbilityDead(const std::vector<Engine::Ptr<BattleSkillTargetModel>>& abilities) {
    for (const auto& ability : abilities)
        if (ability)
            for (const auto& target : ability->SkillTargetList) CheckDead(target);
}

void DamageUtils::SetDeathGaugeBarUp(CharacterBase& unit) {
    if (unit.SkillGauge &&
        (unit.UnitType == BattleUnitType::Army || unit.ModelType == CharaModelType::ArmyEnemy))
        unit.SkillGauge->SetSkillRateGauge(ArmySkillGauge::Cause::CompanionFallen);
}

void DamageUtils::SetWaveGaugeBarUp(CharacterBase& unit) {
    if (unit.SkillGauge && BattleUtils::IsArmy(unit))
        unit.SkillGauge->SetSkillRateGauge(ArmySkillGauge::Cause::WaveCleared);
}

} // namespace Gui::Battle
