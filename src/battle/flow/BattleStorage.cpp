#include "battle/flow/BattleStorage.h"

#include "battle/records/BattleDataModel.h"
#include "features/enemy/EnemyManager.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "framework/LibraryManager.h"

namespace Gui::Battle {

using CoreManager::Enemy::EnemyManager;
using CoreManager::Enemy::EnemyMasterModel;

namespace {

Engine::Ptr<const EnemyMasterModel> EnemyMaster() {
    const Engine::Ref<EnemyManager> manager = Core::Library<EnemyManager>();
    return manager ? manager->EnemyMaster : nullptr;
}

// Calls `act` with each of these IDs, for every enemy of the stage.
template <class Act>
void ForEachId(const BattleStageDataModel& stage,
               const std::array<int32_t, 3> CoreManager::Character::CharacterMainMasterModel::*ids,
               const Act& act) {
    for (const auto& wave : stage.WavesDeck)
        for (const auto& enemy : wave->Enemies)
            if (enemy && enemy->MainMaster)
                for (const int32_t id : (*enemy->MainMaster).*ids) act(id);
}

} // namespace

Engine::Ptr<BattleStageDataModel> BattleStorage::GetBattleStageData(const BattleDataModel& startModel) const {
    const auto stage = Engine::MakePtr<BattleStageDataModel>();
    stage->stageBgId = startModel.battleBg;
    stage->BattlePlayTime = startModel.BattleTime;
    if (startModel.BattleType == Core::BattleTypeState::PVPChara) {
        stage->PVPEnemyDeck = CreateBattleDeck(startModel.battlePVPEnemyDeck);
        return stage;
    }
    stage->WavesDeck = startModel.EnemyDecks;
    GetEnemySpecialDic(*stage);
    GetEnemyAtkGroupDic(*stage);
    return stage;
}

Engine::Ptr<BattleDeckDataModel>
BattleStorage::GetBattleUserDeckData(const BattleDataModel& startModel) const {
    const auto deck = Engine::MakePtr<BattleDeckDataModel>();
    deck->MainCharacters = CreateBattleDeck(startModel.battleMainDeck);
    if (!startModel.battleSupDeck) return deck;

    int32_t index = 0;
    for (const BattleDeckMemberModel& member : startModel.battleSupDeck->deckMembers()) {
        if (member.character)
            deck->SupCharacters.push_back(Engine::MakePtr<BattleUserCharacterModel>(
                BattleUserCharacterModel{member.playerName, index, 0, member.character}));
        ++index;
    }
    return deck;
}

BattleUserCharacters BattleStorage::CreateBattleDeck(const Engine::Ptr<BattleDeckModel>& deckModel) {
    constexpr int32_t SlotCount = 5;
    BattleUserCharacters characters;
    if (!deckModel) return characters;
    int32_t index = 0;
    for (const BattleDeckMemberModel& member : deckModel->deckMembers()) {
        if (member.character)
            characters.push_back(Engine::MakePtr<BattleUserCharacterModel>(BattleUserCharacterModel{
                member.playerName, index % SlotCount, member.deckMemberId, member.character}));
        ++index;
    }
    return characters;
}

void BattleStorage::GetEnemySpecialDic(BattleStageDataModel& stage) {
    const Engine::Ptr<const EnemyMasterModel> master = EnemyMaster();
    if (!master) return;
    for (const auto& row : master->EnemySpTriggerMasters)
        ForEachId(stage, &CoreManager::Character::CharacterMainMasterModel::SpecialTriggerId,
                  [&](int32_t id) {
                      if (id == row.SpecialTriggerId) stage.EnemyAtkSpecialDic.try_emplace(id, master, &row);
                  });
}

void BattleStorage::GetEnemyAtkGroupDic(BattleStageDataModel& stage) {
    const Engine::Ptr<const EnemyMasterModel> master = EnemyMaster();
    if (!master) return;
    for (const auto& row : master->EnemyAtkGroupMasters)
        ForEachId(stage, &CoreManager::Character::CharacterMainMasterModel::AtkGroupId, [&](int32_t id) {
            if (id == row.AtkGroupId) stage.EnemyAtkGroupDic[id].emplace_back(master, &row);
        });
}

} // namespace Gui::Battle
