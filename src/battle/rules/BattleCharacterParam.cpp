#include "battle/rules/BattleCharacterParam.h"

#include "battle/flow/BattleDeckDataModel.h"
#include "battle/flow/BattleEnemyGroupAttack.h"
#include "battle/rules/DamageUtils.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/CharacterBase.h"
#include "engine/Log.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "framework/EnumUtils.h"

#include <algorithm>
#include <sstream>

namespace Gui::Battle {

namespace {

// Returns the attack range for a battle type: from 2 for Body to 7 for Knowledge.
float GetReach(Core::BattleActionType unitType) {
    using enum Core::BattleActionType;
    const bool isKnown = unitType >= Body && unitType <= Knowledge;
    return isKnown ? static_cast<float>(static_cast<int32_t>(unitType) + 1) : 0;
}

void SetMaster(BattleMainParameters& parameters,
               const CoreManager::Character::CharacterMainMasterModel& row) {
    parameters.id = row.CharacterId;
    parameters.assetName = row.CharacterAssetname;
    parameters.charaName = row.CharacterName;
    parameters.unitType = static_cast<Core::BattleActionType>(row.BattleUnitType);
    parameters.attribute = static_cast<Core::AttackAttribute>(row.Attribute);
    parameters.fieldType = static_cast<Core::BattleFieldSuitableType>(row.BattleFieldType);
    parameters.disValue = GetReach(parameters.unitType);
}

void Log(const char* side, const BattleMainParameters& unit) {
    if (!Engine::Log::IsActive()) return;
    std::ostringstream line;
    line << side << "Id:" << unit.id << " hp:" << unit.hpValue << " atk:" << unit.atkValue
         << " def:" << unit.defValue << " spd:" << unit.atkWaitValue
         << " type:" << Core::EnumUtils::GetName(unit.unitType)
         << " attr:" << Core::EnumUtils::GetName(unit.attribute);
    Engine::Log::Debug(line.str());
}

BattleMainParameters MakeParameters(const BattleUserCharacterModel& member) {
    const CoreManager::Character::UserCharacterModel& character = *member.CharaModel;
    BattleMainParameters parameters;
    SetMaster(parameters, *character.MainMaster);
    parameters.CharaMainModel = member.CharaModel;
    parameters.baseId = parameters.id;
    parameters.playerName = member.playerName;
    parameters.hpValue = DamageUtils::GetPVPHpValue(
        character.TotalHp(), PlayManageSingleton::Instance().GetStartBattleCharacterRemainHpRate(character));
    parameters.atkValue = character.TotalAttack();
    parameters.defValue = character.TotalDefense();
    parameters.atkWaitValue = character.TotalSpeed(); // seconds between two attacks
    Log("Army", parameters);
    return parameters;
}

BattleMainParameters MakeParameters(const Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel>& enemy) {
    BattleMainParameters parameters;
    SetMaster(parameters, *enemy->MainMaster);
    parameters.CharaMainModel = enemy;
    parameters.EnemyMainModel = enemy;
    parameters.baseId = enemy->MainMaster->CharacterBaseId;
    parameters.hpValue = DamageUtils::GetPVPHpValue(
        enemy->EnemyHp(), PlayManageSingleton::Instance().GetStartBattleEnemyRemainHpRate(*enemy));
    parameters.atkValue = enemy->EnemyAtk();
    parameters.defValue = enemy->EnemyDef();
    parameters.atkWaitValue = enemy->TotalSpeed(); // seconds between two attacks
    parameters.EnemyBossType = enemy->EnemyBossType;
    parameters.DropType = enemy->DropType;
    Log("Enemy", parameters);
    return parameters;
}

} // namespace

BattleCharacterParam::BattleCharacterParam(BattleMainParameters parameters, int32_t maxHealth,
                                           CharacterBase& unit)
    : BattleParameters(std::move(parameters)), m_unit(unit), m_excep(unit) {
    BaseParameters = {.id = BattleParameters.id,
                      .baseId = BattleParameters.baseId,
                      .assetName = BattleParameters.assetName,
                      .hpValue = maxHealth,
                      .atkValue = BattleParameters.atkValue,
                      .defValue = BattleParameters.defValue,
                      .spdValue = BattleParameters.atkWaitValue,
                      .disValue = BattleParameters.disValue};
}

BattleCharacterParam::BattleCharacterParam(const BattleUserCharacterModel& character, CharacterBase& unit)
    : BattleCharacterParam(MakeParameters(character),
                           DamageUtils::GetPVPHpValue(character.CharaModel->TotalHp(), /*remainHpRate=*/1),
                           unit) {}

BattleCharacterParam::BattleCharacterParam(const Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel>& enemy,
                                           CharacterBase& unit)
    : BattleCharacterParam(MakeParameters(enemy),
                           /*maxHealth=*/DamageUtils::GetPVPHpValue(enemy->EnemyHp(), /*remainHpRate=*/1),
                           unit) {
    if (enemy->EnemyType == Core::EnemyType::ENEMY)
        BattleEnemySkillParam = Engine::MakePtr<BattleEnemyGroupAttack>(enemy, *unit.PlayView);
}

void BattleCharacterParam::SetHealth(int32_t amount, bool isDown) {
    const int64_t health = int64_t{Health()} + (isDown ? -int64_t{amount} : int64_t{amount});
    BattleParameters.hpValue = static_cast<int32_t>(std::clamp<int64_t>(health, 0, MaxHealth()));
    m_unit.Screen().SetHpGauge(m_unit, Health());
}

} // namespace Gui::Battle
