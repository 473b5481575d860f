#include "battle/flow/BattleEnemyGroupAttack.h"

#include "battle/flow/BattlePlayView.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/units/BattleScreen.h"
#include "battle/units/CharacterBase.h"
#include "engine/Log.h"
#include "engine/Random.h"
#include "engine/text/Format.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/EnemyActionRows.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "framework/sound/SeType.h"

namespace Gui::Battle {

using CoreManager::Character::CharacterAtkGroupMasterModel;

namespace {

// A row without values: its AttackFlag 0 stands for a normal attack.
BattleEnemyGroupAttack::Attack NormalAttack() {
    return Engine::MakePtr<const CharacterAtkGroupMasterModel>();
}

} // namespace

BattleEnemyGroupAttack::BattleEnemyGroupAttack(Engine::Ptr<CoreManager::Enemy::EnemyCharacterModel> enemy,
                                               BattlePlayView& playView)
    : PlayView(playView), MEnemyAtkBattleModel(std::move(enemy)), MEnemyAtkGroupSelected(NormalAttack()) {}

BattleEnemyGroupAttack::Attack
BattleEnemyGroupAttack::GetEnemyAttackGroupSelected(const CharacterBase& characterBase) {
    GetEnemyAttackGroupId(characterBase); // sets MEnemyAtkGroupSelected
    if (!MEnemyAtkGroupSelected)
        Engine::Log::Error(Engine::Format("EnemyID: {0} attack Group Id Not Found ",
                                          characterBase.CharaParam->BaseParameters.id));
    return MEnemyAtkGroupSelected;
}

// Later triggers take precedence. If none applies, the enemy attacks as it did last time.
void BattleEnemyGroupAttack::GetEnemyAttackGroupId(const CharacterBase& characterBase) {
    MFindGroupEnd = false;
    const auto& master = *MEnemyAtkBattleModel->MainMaster;
    for (size_t i = master.SpecialTriggerId.size(); i-- > 0 && !MFindGroupEnd;)
        if (master.SpecialTriggerId[i] != 0)
            GetEnemyAtkGroupParam(characterBase, master.SpecialTriggerId[i], master.AtkGroupId[i]);
}

void BattleEnemyGroupAttack::GetEnemyAtkGroupParam(const CharacterBase& characterBase,
                                                   int32_t specialTriggerId, int32_t atkGroupId) {
    const auto& triggers = PlayView.BattleStageModel->EnemyAtkSpecialDic;
    const auto row = triggers.find(specialTriggerId);
    if (row == triggers.end()) return;

    constexpr int32_t HpPercentage = 1; // the only known kind
    if (row->second->TriggerKind != HpPercentage) {
        MEnemyAtkGroupSelected = nullptr; // the enemy does nothing this time
        MFindGroupEnd = true;
        return;
    }
    // Every check plays this, whether or not the trigger applies. Only raids load the sound.
    BattleScreen::Current().PlaySe(Core::SeType::BattleRaidBossRunWild);
    const BattleCharacterParam& param = *characterBase.CharaParam;
    const bool isAboveThreshold =
        100.0f * static_cast<float>(param.Health()) >
        static_cast<float>(row->second->TriggerValue) * static_cast<float>(param.MaxHealth());
    if (isAboveThreshold) return;
    MFindGroupEnd = true;
    GetEnemyAtkGroupSelectedHP(atkGroupId);
}

// Draws one of the group's attacks at random, weighted by SelectCount.
void BattleEnemyGroupAttack::GetEnemyAtkGroupSelectedHP(int32_t enemyAtkGroupId) {
    const auto& groups = PlayView.BattleStageModel->EnemyAtkGroupDic;
    const auto group = groups.find(enemyAtkGroupId);
    if (group == groups.end()) { // unknown to the master data
        MEnemyAtkGroupSelected = NormalAttack();
        return;
    }
    int32_t totalWeight = 0;
    for (const Attack& row : group->second) totalWeight += row->SelectCount;

    MEnemyAtkGroupSelected = nullptr;
    const int32_t drawn = Engine::Random::Integer(0, totalWeight); // always below totalWeight
    int32_t weightSoFar = 0;
    for (const Attack& row : group->second) {
        weightSoFar += row->SelectCount;
        if (weightSoFar < drawn) continue;
        MEnemyAtkGroupSelected = row;
        return;
    }
}

} // namespace Gui::Battle
