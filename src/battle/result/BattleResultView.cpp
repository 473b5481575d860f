#include "battle/result/BattleResultView.h"

#include "battle/records/BattleSessionModel.h"
#include "battle/records/BossBattleRecords.h"
#include "battle/result/BattleResultRoot.h"
#include "battle/result/CharaOneLevelPopUpView.h"
#include "battle/result/FriendApplyPopUpView.h"
#include "battle/result/ItemListPopUpView.h"
#include "battle/result/PvpResultPopups.h"
#include "battle/result/UserPopupView.h"
#include "battle/session/BattleManager.h"
#include "battle/session/BossBattleManager.h"
#include "battle/session/PlayManageSingleton.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/playerBattle/records/PlayerBattleStartModel.h"
#include "features/quest/QuestManager.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadSceneConst.h"

#include <algorithm>

namespace Gui::Battle {

COMPONENT_TYPE(BattleResultViewBase, Core::BaseBehaviour);
COMPONENT_TYPE(BattleResultView, BattleResultViewBase, FIELD("player", m_userView), FIELD("lose", m_loseView),
               FIELD("firstClear", m_firstClearItemView), FIELD("drops", m_itemListView),
               FIELD("characters", m_characterView), FIELD("friends", m_friendView),
               FIELD("bossPoints", m_bossPointView));
COMPONENT_TYPE(PvpBattleResultView, BattleResultViewBase, FIELD("title", m_titleView),
               FIELD("points", m_pointView), FIELD("deck", m_deckView));
COMPONENT_TYPE(DungeonBattleResultView, BattleResultViewBase, FIELD("drops", m_itemListView),
               FIELD("characters", m_characterView), FIELD("lose", m_loseView));

using Core::BattleResultStatus;
using CoreManager::Battle::BattleResultModel;
using CoreManager::Battle::BattleSessionModel;

namespace {

PlayManageSingleton& Battle() {
    return PlayManageSingleton::Instance();
}

void PlayClick() {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
}

Engine::Ptr<BattleSessionModel> SessionOfBattle() {
    return Battle().IsEventBossBattle()
               ? Core::Library<CoreManager::BossBattle::BossBattleManager>()->BattleSessionData
               : Core::Library<CoreManager::Battle::BattleManager>()->BattleSessionData;
}

// Best boxes first; drops of the same type keep their order.
void SortDrops(BattleResultModel& result) {
    std::ranges::stable_sort(result.DropRewards, std::greater(),
                             [](const auto& drop) { return drop->DropType; });
}

// Puts the characters in deck order.
void SortCharacters(BattleResultModel& result) {
    const auto before = result.BeforeCharacters, after = result.AfterCharacters;
    const size_t count = std::min(before.size(), after.size());
    size_t newIndex = 0;
    for (const auto& member : Battle().BattleDataModelInfo->battleMainDeck->deckMembers()) {
        const auto found = std::ranges::find(before, member.character->ObjectCd,
                                             [](const auto& character) { return character->ObjectCd; });
        const auto oldIndex = static_cast<size_t>(found - before.begin());
        if (newIndex < count && oldIndex < count) {
            result.BeforeCharacters[newIndex] = before[oldIndex];
            result.AfterCharacters[newIndex] = after[oldIndex];
        }
        ++newIndex;
    }
}

} // namespace

bool BattleResultView::IsBossBattle() const {
    return m_resultModel->BattleType == Core::BattleTypeState::BossBattle;
}

void BattleResultView::OnViewShow(BattleResultRoot& root) {
    m_root = root;
    m_resultModel = Battle().BattleResultInfo;
    m_bossResultModel = Battle().BossBattleResultInfo;
    SortDrops(*m_resultModel);
    SortCharacters(*m_resultModel);
    const auto session = SessionOfBattle();
    m_titleName = session ? session->QuestTitle() : std::string();

    m_userView->WhenClosed([this] { OnFacilityButton(); });
    m_firstClearItemView->WhenClosed([this] { OnFristClearItemButton(); });
    m_itemListView->WhenClosed([this] { OnItemListButton(); });
    m_characterView->WhenClosed([this] { OnCharaExpButton(); });
    m_friendView->WhenClosed([this] { OnClickBattleEnd(); });
    m_loseView->WhenClosed([this] { OnLoseButton(); });
    m_bossPointView->WhenClosed([this] { OnClickBattleEnd(); });
    m_itemListView->SetQuestBoost(QuestBoostOfDeck());

    if (Battle().BattleResultStatus == BattleResultStatus::WIN)
        m_userView->OnViewShow(*m_resultModel, m_titleName);
    else
        m_loseView->OnViewShow(*m_resultModel, m_titleName);
}

// The window with the player's level was closed.
void BattleResultView::OnFacilityButton() {
    m_userView->Hide();
    if (!m_resultModel->ClearRewards.empty())
        return m_firstClearItemView->OnViewShow(*m_resultModel, m_titleName);
    if (!m_resultModel->DropRewards.empty()) m_itemListView->ShowOverLimitMessage(*m_resultModel);
    ShowDropsOr(IsBossBattle() ? &BattleResultView::LeaveAfterPoints : &BattleResultView::ShowCharacters);
}

void BattleResultView::OnFristClearItemButton() {
    m_firstClearItemView->Hide();
    ShowDropsOr(&BattleResultView::ShowCharacters);
}

void BattleResultView::OnItemListButton() {
    if (m_itemListView->IsTweenAnimation()) return;
    PlayClick();
    m_itemListView->Hide();
    IsBossBattle() ? LeaveAfterPoints() : ShowCharacters();
}

void BattleResultView::OnCharaExpButton() {
    m_characterView->Hide();
    if (IsBossBattle()) return LeaveAfterPoints();
    const auto& helpers = Battle().BattleDataModelInfo->FriendList;
    helpers.empty() ? OnClickBattleEnd() : m_friendView->OnViewShow(helpers);
}

void BattleResultView::OnLoseButton() {
    m_loseView->Hide();
    IsBossBattle() ? ShowDropsOr(&BattleResultView::LeaveAfterPoints) : OnClickBattleEnd();
}

void BattleResultView::ShowDropsOr(void (BattleResultView::*next)()) {
    if (m_resultModel->DropRewards.empty()) return (this->*next)();
    m_itemListView->OnViewShow(*m_resultModel, m_titleName);
}

void BattleResultView::ShowCharacters() {
    m_characterView->OnViewShow(*m_resultModel, m_titleName);
}

void BattleResultView::LeaveAfterPoints() {
    if (!m_bossResultModel || m_bossResultModel->DamagePoint <= 0) return OnClickBattleEnd();
    m_bossPointView->OnViewShow(m_titleName, m_bossResultModel->GivenDamage, m_bossResultModel->DamagePoint,
                                m_bossResultModel->TotalPoint);
}

void BattleResultView::OnClickBattleEnd() {
    m_root->Leave(LoadSceneConst::QUEST);
}

// Returns the kind of drop boost that the deck's characters give on this quest. If they give different kinds,
// it's the one for both more and larger drops.
int32_t BattleResultView::QuestBoostOfDeck() const {
    using CoreManager::Quest::QuestDropBoostType;
    const auto session = SessionOfBattle();
    if (!session || !session->QuestMaster) return 0;
    const auto quest =
        Core::Library<CoreManager::Quest::QuestManager>()->GetUserQuestData(session->QuestMaster->QuestId);
    if (!quest) return 0;
    auto kind = QuestDropBoostType::NONE;
    for (const auto& character : m_resultModel->BeforeCharacters) {
        const auto boost = quest->QuestDropBoostDic.find(character->MasterId);
        if (boost == quest->QuestDropBoostDic.end()) continue;
        kind = kind == QuestDropBoostType::NONE || kind == boost->second
                   ? boost->second
                   : QuestDropBoostType::DROP_ITEM_AND_COUNT_RATE;
    }
    return static_cast<int32_t>(kind);
}

void PvpBattleResultView::OnViewShow(BattleResultRoot& root) {
    // A tap on a window only calls what WhenClosed() sets; the window stays until Hide() or Close().
    m_titleView->WhenClosed([this] { OnPVPTitleButton(); });
    m_pointView->WhenClosed([this] { m_pointView->Close([this] { ShowOpponent(); }); });
    m_deckView->WhenClosed([root = Engine::Ref(root)] {
        PlayClick();
        root->Leave(Battle().IsMockBattle() ? LoadSceneConst::FRIEND : LoadSceneConst::PVP);
    });
    if (Battle().IsMockBattle()) return ShowOpponent();
    m_titleView->OnViewShow(*Battle().BattlePVPResultInfo);
}

void PvpBattleResultView::OnPVPTitleButton() {
    m_titleView->Hide();
    const BattleDataModel& battle = *Battle().BattleDataModelInfo;
    m_pointView->OnViewShow(*Battle().BattlePVPResultInfo, battle.questId, battle.PlayerBattleRuleType);
}

void PvpBattleResultView::ShowOpponent() {
    m_deckView->OnViewShow(Core::Library<CoreManager::PlayerBattle::PlayerBattleManager>()
                               ->BattleSessionData->PlayerBattleStartData->EnemyPlayerUser);
}

void DungeonBattleResultView::OnViewShow(BattleResultRoot& root) {
    m_resultModel = Battle().DungeonBattleResultInfo;
    SortDrops(*m_resultModel);
    m_itemListView->WhenClosed([this] {
        if (m_itemListView->IsTweenAnimation()) return;
        PlayClick();
        m_itemListView->Hide();
        ShowCharacters();
    });
    const auto leave = [root = Engine::Ref(root)] { root->Leave(LoadSceneConst::DUNGEON); };
    m_characterView->WhenClosed(leave);
    m_loseView->WhenClosed(leave);
    if (m_resultModel->DropRewards.empty()) return ShowCharacters();
    m_itemListView->ShowOverLimitMessage(*m_resultModel);
    m_itemListView->OnViewShow(*m_resultModel, /*titleName=*/{});
}

void DungeonBattleResultView::ShowCharacters() {
    m_characterView->OnViewShow(*m_resultModel);
}

void DungeonBattleResultView::ShowDefeat() {
    m_loseView->OnViewShow(*m_resultModel, /*titleName=*/{});
}

} // namespace Gui::Battle
