#include "features/quest/screens/QuestView.h"

#include "battle/records/BattleSessionModel.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/character/widgets/GachaBannerCharacterDetailPopup.h"
#include "features/deck/DeckModel.h"
#include "features/quest/records/QuestPlayRegistModel.h"
#include "features/quest/screens/QuestBackgroundController.h"
#include "features/quest/screens/QuestCommand.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestSceneOpener.h"
#include "features/quest/screens/QuestService.h"
#include "features/quest/screens/QuestStories.h"
#include "features/quest/screens/confirm/StageConfirm.h"
#include "features/quest/screens/confirm/StageDeckFormation.h"
#include "features/quest/screens/event/EventMultiDeckFormationView.h"
#include "features/quest/screens/event/QuestBossDetailView.h"
#include "features/quest/screens/event/QuestBossRankingView.h"
#include "features/quest/screens/event/QuestBossTrendView.h"
#include "features/quest/screens/event/QuestDropBonusInfoPopUpView.h"
#include "features/quest/screens/map/NormalStageView.h"
#include "features/quest/screens/special/DailyQuestView.h"
#include "features/quest/screens/special/SkipResults.h"
#include "features/quest/screens/top/QuestTopView.h"
#include "features/quest/widgets/QuestMaskView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/QuestMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Quest {

COMPONENT_TYPE(QuestView, Core::GameBaseView, FIELD("header", commonHeaderView),
               FIELD("background", questBackgroundController), FIELD("top", questTopView),
               FIELD("map", normalStageView), FIELD("confirm", questStageConfirm),
               FIELD("deck", questDeckFormation), FIELD("mask", questMaskView),
               FIELD("special", dailyQuestView), FIELD("skipResults", skipResults),
               FIELD("dropBonus", questDropBonusInfoPopUpView), FIELD("bossDetail", bossQuestDetailView),
               FIELD("bossRanking", bossQuestRankingView), FIELD("bossDecks", multiDeckFormationView),
               FIELD("bossTrend", bossQuestTrendView),
               FIELD("characterDetail", gachaBannerCharacterDetailPopup));

using Core::Sound::SoundManager;

void QuestView::InitiallizeFromService() {
    Engine::Clock::SetTimeScale(1); // the last battle may have run faster
    commonHeaderView->DeactiveHomeContext();
    const bool isTutorial = !CoreManager::User::Player().IsFinishedTutorial();
    // Set first, so that the player can leave if the request is refused.
    SetHeaderInfo(MessageConstants::QuestTitle,
                  isTutorial ? [] { LoadSceneHelper::ReturnToTitle(); } : Callback());
    Manager().RequestUserQuestData(
        IfAlive([this, isTutorial, startValues = QuestSceneOpener::StartValues::Take()] {
            if (isTutorial) HideButtonsForTutorial();
            QuestSceneOpener(*this).Begin(startValues);
        }));
}

void QuestView::OnEnabled() {
    if (isReady) SoundManager::Instance()->PlayBgm(Core::BgmType::Quest);
}

// On the last window before the battle, only its start button and the deck's characters stay.
void QuestView::HideButtonsForTutorial() {
    commonHeaderView->SetHeaderButtonsActive(false);
    for (const auto& button :
         questDeckFormation->Host().GetComponentsBelow<Engine::Button>(/*withHidden=*/true)) {
        const bool isStart = button->Host().Name() == "NextStepButton";
        const bool isCharacter =
            button->Host().GetComponentInParents<CommonCharacterIconHandler>() != nullptr;
        if (!isStart && !isCharacter) button->Host().SetActive(false);
    }
}

void QuestView::OpenQuestTop() {
    normalStageView->Host().SetActive(false);
    dailyQuestView->Host().SetActive(false);
    questTopView->OpenQuestTop();
}

void QuestView::OpenNormalAreaMap() {
    LoadAreas(questDifficulty);
    SetLastAreaNormalQuestData();
    if (!GetCurrentNormalQuest()) return;
    OpenNormalAreaMap(GetCurrentNormalQuest()->Mst_QuestData->AreaId);
}

void QuestView::OpenNormalAreaMap(int32_t areaId) {
    questTopView->Host().SetActive(false);
    normalStageView->Host().SetActive(true);
    normalStageView->InitNormalArea(areaId);
}

void QuestView::SetNormalQuestDifficulty(QuestDifficulty difficulty) {
    if (LoadAreas(difficulty)) OpenNormalAreaMap();
}

void QuestView::OpenSpecialQuest(Core::QuestCategory category) {
    const auto open = IfAlive([this, category](int32_t eventAreaGroupId) {
        questTopView->Host().SetActive(false);
        dailyQuestView->OpenDailyQuest(category, eventAreaGroupId);
    });
    if (category != Core::QuestCategory::Event) return open(/*eventAreaGroupId=*/0);
    const int32_t chosenGroupId = Core::DataManager::Instance()
                                      .GetData(Core::DataTransferKeys::RegistKeyTargetEventAreaGroupId)
                                      .value_or(0);
    SetUserSpecialQuestData(); // updates the list that GetUserEventQuestData filters
    QuestService::CheckAndGetEventBossStatus(GetUserEventQuestData(chosenGroupId),
                                             [open, chosenGroupId] { open(chosenGroupId); });
}

void QuestView::OpenCharacterDetail(int32_t characterId) const {
    gachaBannerCharacterDetailPopup->Open(characterId, QuestContext::AddUnloadList);
}

void QuestView::OpenMultiDeckFormation(const Engine::Ptr<UserQuestModel>& quest) {
    multiDeckFormationView->Open(quest);
}

void QuestView::SetHeaderInfo(const std::string& title, Callback returnAction) {
    commonHeaderView->InitHeader(LoadSceneConst::QUEST, title, std::move(returnAction));
}

bool QuestView::HasScreenToReturnTo() {
    return Screens::BackStack(MoveScenePoint::Quest).size() > 1; // one is this screen itself
}

void QuestView::Leave() {
    if (!HasScreenToReturnTo()) return OpenQuestTop();
    QuestContext::Return([] { SoundManager::Instance()->PlayBgm(Core::BgmType::Home); });
}

void QuestView::CallStartBattle(const Engine::Ptr<CoreManager::Deck::DeckModel>& deck) {
    const auto fight = IfAlive([this](const QuestService::Session& session) {
        session->IsFirstPlay = GetCurrentNormalQuest()->IsNew();
        RegistQuestInfo();
        QuestStories::PlayStart(*GetCurrentNormalQuest(), &QuestCommand::GotoBattle);
    });
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::SceneLoading, IfAlive([this, fight, deckId = deck->DeckId] {
            QuestService::StartBattle(*GetCurrentNormalQuest(), deckId, fight);
        }));
}

void QuestView::RegistQuestInfo() const {
    const UserQuestModel& quest = *GetCurrentNormalQuest();
    const CoreManager::Quest::QuestAreaModel& area = *quest.Mst_QuestAreaData;
    const auto played = Engine::MakePtr<CoreManager::Quest::QuestPlayRegistModel>();
    played->questId = quest.QuestId;
    played->questAreaId = area.AreaId;
    played->questDifficulty = area.Difficulty;
    played->questCategory = area.Category;
    played->questPrevWinCount = quest.ClearCount;
    // After the last quest of the last area reached, the map goes on to the next area.
    if (area.Category == Core::QuestCategory::Normal) {
        const auto reachedAreas = Manager().GetUserQuestAreaModelList(area.Category, questDifficulty);
        const auto questsInArea = Manager().GetQuestMasterDataList(area.AreaId);
        const bool isLastArea = reachedAreas.back()->AreaId == area.AreaId;
        played->isJumpToNextNormalQuest = isLastArea && questsInArea.back()->QuestId == quest.QuestId;
    }
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyForPrevQuestData, played);
}

void QuestView::LoadOutGameSound() {
    SoundManager::Instance()->LoadOutGameSoundData(
        IfAlive([] { SoundManager::Instance()->PlayBgm(Core::BgmType::Quest); }));
}

} // namespace Gui::Quest
