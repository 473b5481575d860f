#include "battle/flow/BattleStorage.h"

#include "battle/records/BattleDataModel.h"
#include "features/enemy/EnemyManager.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "framework/LibraryManager.h"

namespace Gui::Battle {

using CoreManager::Character::CharacterMainMasterModel;
using CoreManager::Enemy::EnemyManager;
using CoreManager::Enemy::EnemyMasterModel;

namespace {

Engine::Ptr<const EnemyMasterModel> EnemyMaster() {
    const Engine::Ref<EnemyManager> manager = Core::Library<EnemyManager>();
    return manager ? manager->EnemyMaster : nullptr;
}

std::vector<const CharacterMainMasterModel*> MastersOfEnemies(const BattleStageDataModel& stage) {
    std::vector<const CharacterMainMasterModel*> masters;
    for (const auto& wave : stage.WavesDeck)
        for (const auto& enemy : wave->Enemies)
            if (enemy && enemy->MainMaster) masters.push_back(enemy->MainMaster.Get());
    return masters;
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

    int32_t slot = 0; // also counts members without a character
    for (const BattleDeckMemberModel& member : startModel.battleSupDeck->deckMembers()) {
        if (member.character)
            deck->SupCharacters.push_back(Engine::MakePtr<BattleUserCharacterModel>(BattleUserCharacterModel{
                .playerName = member.playerName, .posIndex = slot, .CharaModel = member.character}));
        ++slot;
    }
    return deck;
}

BattleUserCharacters BattleStorage::CreateBattleDeck(const Engine::Ptr<BattleDeckModel>& deckModel) {
    constexpr int32_t SlotCount = 5;
    BattleUserCharacters characters;
    if (!deckModel) return characters;
    int32_t index = 0; // also counts members without a character
    for (const BattleDeckMemberModel& member : deckModel->deckMembers()) {
        if (member.character)
            characters.push_back(Engine::MakePtr<BattleUserCharacterModel>(
                BattleUserCharacterModel{.playerName = member.playerName,
                                         .posIndex = index % SlotCount,
                                         .DeckPosition = member.deckMemberId,
                                         .CharaModel = member.character}));
        ++index;
    }
    return characters;
}

// The entries of both maps point into the master data and keep it alive.
void BattleStorage::GetEnemySpecialDic(BattleStageDataModel& stage) {
    const Engine::Ptr<const EnemyMasterModel> master = EnemyMaster();
    if (!master) return;
    const auto enemies = MastersOfEnemies(stage);
    for (const auto& row : master->EnemySpTriggerMasters)
        for (const CharacterMainMasterModel* enemy : enemies)
            for (const int32_t id : enemy->SpecialTriggerId)
                if (id == row.SpecialTriggerId) stage.EnemyAtkSpecialDic.try_emplace(id, master, &row);
}

void BattleStorage::GetEnemyAtkGroupDic(BattleStageDataModel& stage) {
    const Engine::Ptr<const EnemyMasterModel> master = EnemyMaster();
    if (!master) return;
    const auto enemies = MastersOfEnemies(stage);
    for (const auto& row : master->EnemyAtkGroupMasters)
        for (const CharacterMainMasterModel* enemy : enemies)
            for (const int32_t id : enemy->AtkGroupId)
                // Enemies that share a group each add all of its rows, so the weights stay in proportion.
                if (id == row.AtkGroupId) stage.EnemyAtkGroupDic[id].emplace_back(master, &row);
}

} // namespace Gui::Battle
