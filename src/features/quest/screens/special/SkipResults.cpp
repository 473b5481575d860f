#include "features/quest/screens/special/SkipResults.h"

#include "battle/result/CharaOneLevelPopUpView.h"
#include "battle/result/LevelPanel.h"
#include "battle/session/BattleManager.h"
#include "engine/Log.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/ScrollView.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/quest/QuestDropBoostTypeExtention.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/confirm/StageConfirm.h"
#include "features/quest/screens/special/DailyQuestView.h"
#include "features/quest/widgets/QuestMaskView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/QuestMessages.h"
#include "ui/lists/ScrollHelper.h"

namespace Gui::Quest {

COMPONENT_TYPE(SkipResultUserPopupView, Battle::ResultPopup, FIELD("level", m_level),
               FIELD("confirm", m_confirm));
COMPONENT_TYPE(SkipResultItemListPopUpView, Battle::ItemListPopUpView, FIELD("scroll", m_scroll),
               FIELD("round", m_round), FIELD("items", m_items), FIELD("nothing", m_itemEmptyRC),
               FIELD("confirm", m_confirm));
COMPONENT_TYPE(SkipResults, Core::BaseBehaviour, FIELD("shade", m_shade), FIELD("player", m_user),
               FIELD("drops", m_items), FIELD("characters", m_characters));

using CoreManager::Battle::BattleResultModel;
using CoreManager::User::Player;

void SkipResultUserPopupView::Open(Level before, const BattleResultModel& result,
                                   const std::string& titleName) {
    m_level->Show(*Player().UserInfo, result);
    m_level->Gauge()->SetFill(before.Amount); // UpExp fills it from here
    m_confirm->SetActive(false);
    ResultPopup::Open(titleName, [this, before] { m_filling = StartRoutine(UpExp(this, before)); });
}

Engine::Routine SkipResultUserPopupView::UpExp(Engine::Ref<SkipResultUserPopupView> self, Level before) {
    co_await Battle::BattleUserAnimation::PlayerUserExpUp(self->m_level->Gauge(), before);
    self->m_confirm->SetActive(true);
}

Engine::SceneObject& SkipResultItemListPopUpView::Add(const Engine::Ref<Engine::SceneObject>& rowTemplate) {
    Engine::SceneObject& row = rowTemplate->Copy(m_itemList);
    row.SetActive(true);
    m_tmpTransform.emplace_back(row);
    return row;
}

void SkipResultItemListPopUpView::Open(int32_t skipCount, const BattleResultModel& result,
                                       const std::string& titleName) {
    for (const auto& drop : result.DropRewards)
        if (drop->PlayCount < 1 || drop->PlayCount > skipCount)
            Engine::Log::Warning("a drop belongs to clear " + std::to_string(drop->PlayCount) + " of " +
                                 std::to_string(skipCount) + " and isn't shown");
    for (int32_t number = 1; number <= skipCount; ++number) AddRound(number, result);
    m_overLimitMessage->SetActive(result.IsOverLimitGetGoldResource > 0);
    m_confirm->SetActive(false);
    ScrollHelper::SetScrollVerticalNormalizedPosition(*m_scroll, ScrollVerticalNormalizedPosition::Top);
    ResultPopup::Open(titleName, [this] { m_revealing = StartRoutine(Reveal(this)); });
}

// Adds the rows for one clear: its number, and the items that it has brought.
void SkipResultItemListPopUpView::AddRound(int32_t number, const BattleResultModel& result) {
    Engine::SceneObject& heading = Add(m_round);
    heading.GetComponentBelow<Engine::Label>(/*withHidden=*/true)
        ->SetText(Engine::Format(MessageConstants::SkipRound, number));
    Round round;
    Engine::Ref<Engine::SceneObject> itemRow; // null until there is an item
    for (const auto& drop : result.DropRewards) {
        if (drop->PlayCount != number) continue;
        if (!itemRow) itemRow = Add(m_items);
        Engine::SceneObject& item = m_template->Host().Copy(itemRow);
        item.SetActive(true);
        round.push_back(item.GetComponent<Battle::ItemResModel>());
        round.back()->SetReward(*drop);
    }
    if (round.empty()) Add(m_itemEmptyRC);
    m_rounds.push_back(std::move(round));
}

// Opens the boxes clear by clear, while a long list scrolls to its end.
Engine::Routine SkipResultItemListPopUpView::Reveal(Engine::Ref<SkipResultItemListPopUpView> self) {
    constexpr float ScrollDelay = 1, ScrollUnitsPerSecond = 450;
    constexpr float PauseBeforeRound = 0.3f, BoxDelay = 0.25f, ReadingTime = 1;
    const float hiddenHeight = self->MeasureList();
    if (hiddenHeight > 0)
        Engine::Tweens::MoveLocalY(*self->m_itemList, self->m_itemList->LocalPosition().Y + hiddenHeight,
                                   hiddenHeight / ScrollUnitsPerSecond)
            .SetDelay(ScrollDelay)
            .SetEase(Engine::Ease::Linear);
    Engine::Tween lastOpening;
    for (const Round& round : self->m_rounds) {
        co_await Engine::Seconds(PauseBeforeRound);
        if (!round.empty()) Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::BattleResultReward);
        for (const auto& item : round) lastOpening = item->Open(BoxDelay);
    }
    // Give the player time to read that a clear has brought nothing.
    if (std::ranges::any_of(self->m_rounds, &Round::empty)) co_await Engine::Seconds(ReadingTime);
    while (lastOpening.IsPlaying()) co_await Engine::NextFrame();
    self->m_confirm->SetActive(true);
}

void SkipResultItemListPopUpView::Clear() {
    m_revealing.Stop();
    m_rounds.clear();
    for (const auto& row : std::exchange(m_tmpTransform, {})) row->Destroy();
}

// Each window leads to the next one. The first two ignore taps until their animations have ended.
void SkipResults::OnCreated() {
    m_user->WhenClosed([this] {
        if (!m_user->IsOver()) return;
        m_user->Close([this] {
            m_items->SetQuestBoost(QuestBoostOfDeck());
            m_items->Open(m_skipCount, m_result, m_quest->Mst_QuestData->QuestName);
        });
    });
    m_items->WhenClosed([this] {
        if (!m_items->IsOver()) return;
        m_items->Close([this] {
            m_items->Clear();
            m_characters->OnViewShow(m_result, m_quest->Mst_QuestData->QuestName);
        });
    });
    m_characters->WhenClosed([this] { m_characters->Close([this] { Finish(); }); });
}

void SkipResults::CleanOutBattle(const Quest& quest, int32_t deckId, int32_t skipCount) {
    m_quest = quest;
    m_skipCount = skipCount;
    m_before = SkipResultUserPopupView::Level::Of(*Player().UserInfo);
    using CoreManager::Battle::BattleManager;
    const auto finished =
        IfAlive([this](const BattleManager::Result& result) { CleanOutBattleFinished(*result); });
    const auto skip = IfAlive([this, deckId, finished] {
        Core::Library<BattleManager>()->BattleSkip(Core::BattleResultStatus::SKIP, m_quest->QuestId, deckId,
                                                   m_skipCount, /*reinforcementUserCds=*/{}, finished);
    });
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::SceneLoading, skip);
}

void SkipResults::CleanOutBattleFinished(const BattleResultModel& result) {
    m_result = result;
    LoadingViewManager::Instance()->CloseLoadingWindow();
    m_shade->OpenMask();
    m_user->Open(m_before, m_result, m_quest->Mst_QuestData->QuestName);
}

int32_t SkipResults::QuestBoostOfDeck() const {
    using CoreManager::Quest::QuestDropBoostTypeExtention;
    auto boost = CoreManager::Quest::QuestDropBoostType::NONE;
    for (const auto& character : m_result.BeforeCharacters)
        boost = QuestDropBoostTypeExtention::Combine(
            boost, QuestDropBoostTypeExtention::GetType(m_quest, character->MasterId));
    return static_cast<int32_t>(boost);
}

void SkipResults::Finish() {
    m_shade->CloseMask();
    QuestView& view = QuestContext::View();
    if (m_quest->Mst_QuestAreaData->Category == Core::QuestCategory::Normal)
        return view.Confirm().RefreshQuestConfirm(m_quest->QuestId);
    // Keeps the quest selected in the refreshed list.
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyTargetQuestId, m_quest->QuestId);
    view.SpecialList().RefreshList();
}

} // namespace Gui::Quest
