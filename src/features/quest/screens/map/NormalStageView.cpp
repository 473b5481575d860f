#include "features/quest/screens/map/NormalStageView.h"

#include "bundles/BeforeLoadAssetUtils.h"
#include "bundles/ImageResourcesPathConstants.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Image.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/banner/widgets/BannerView.h"
#include "features/quest/screens/QuestBackgroundController.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/QuestView.h"
#include "features/quest/screens/confirm/StageConfirm.h"
#include "features/quest/screens/map/NormalQuestDifficultyPopup.h"
#include "features/quest/screens/map/SelectAreaPopup.h"
#include "features/quest/screens/map/StageController.h"
#include "features/quest/screens/map/StageListController.h"
#include "features/quest/screens/map/StageNaviCharaController.h"
#include "features/quest/screens/map/StagePointHandler.h"
#include "features/quest/widgets/QuestMaskView.h"
#include "features/quest/widgets/TargetpointController.h"
#include "framework/EventSystemUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "texts/QuestMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Quest {

COMPONENT_TYPE(NormalStageView, Core::BaseBehaviour, FIELD("banners", m_bannerView),
               FIELD("areas", stageListController), FIELD("marker", targetPointController),
               FIELD("navigator", naviCharaController), FIELD("difficultyPopup", normalQuestDifficultyPopup),
               FIELD("areaPopup", selectAreaPopup), FIELD("left", m_leftSlideButton),
               FIELD("right", m_rightSlideButton), FIELD("difficulty", m_difficultyButton),
               FIELD("area", m_areaButton), FIELD("difficultyIcon", m_difficultyIcon));

using Core::QuestDifficulty;
using Core::Sound::SoundManager;

namespace {

const char* NameOf(QuestDifficulty difficulty) {
    switch (difficulty) {
    case QuestDifficulty::Hard:
        return "Hard";
    case QuestDifficulty::VeryHard:
        return "VeryHard";
    case QuestDifficulty::Extra:
        return "Extra";
    default:
        return "Normal";
    }
}

// Whether the tutorial wants the player to choose another quest.
bool IsBlockedByTutorial(const StagePointHandler& point) {
    auto& users = *Core::Library<CoreManager::User::UserManager>();
    if (users.GetPlayer().IsFinishedTutorial()) return false;
    const auto step = users.GetTutorialMaster();
    return step && step->QuestId != point.UserQuest()->QuestId;
}

// During the tutorial, plays the guide's voice line for the current step.
void PlayTutorialVoice() {
    const auto& player = CoreManager::User::Player();
    if (player.IsFinishedTutorial()) return;
    const int32_t line = player.UserInfo->TutorialStep + 1; // each line's number is one above its step's
    SoundManager::Instance()->LoadVoiceData(Core::VoiceType::Cast4, [line] {
        SoundManager::Instance()->PlayVoice(Core::VoiceType::Cast4, line);
    });
}

} // namespace

void NormalStageView::OnCreated() {
    const auto listen = [this](const Engine::Ref<Engine::Button>& button, Callback clicked) {
        UiEventExtensions::AddListenerCheckEventSystem(button->Clicked, this, std::move(clicked));
    };
    listen(m_leftSlideButton, [this] { Slide(-1); });
    listen(m_rightSlideButton, [this] { Slide(1); });
    const auto whenClosed = [this] { ShowNavigator(); };
    listen(m_difficultyButton, [this, whenClosed] {
        PrepareForPopup();
        normalQuestDifficultyPopup->OpenDifficultyPopup(whenClosed);
    });
    listen(m_areaButton, [this, whenClosed] {
        PrepareForPopup();
        selectAreaPopup->OpenSelectAreaPopup(QuestContext::View().questDifficulty, whenClosed);
    });
}

// The popups may still be open if the player leaves by the header.
void NormalStageView::OnDisabled() {
    normalQuestDifficultyPopup->Host().SetActive(false);
    selectAreaPopup->Host().SetActive(false);
}

void NormalStageView::InitNormalArea(int32_t areaId) {
    const auto area = QuestLists::Manager().GetQuestAreaMasterData(areaId);
    if (!area) return;
    HideNavigator();
    ShowArea(*area);
    CheckSlideButtonStatus();
    ShowDifficulty(area->Difficulty);
    if (CoreManager::User::Player().IsFinishedTutorial())
        m_bannerView->LoadBanner(BannerView::BannerType::Quest);
    else
        m_bannerView->CloseBanner();
    LoadPoints(*area);
}

void NormalStageView::ShowDifficulty(QuestDifficulty difficulty) {
    const bool hasOtherDifficulties = QuestLists::HaveQuestOtherNormalLevel(QuestDifficulty::Hard) ||
                                      QuestLists::HaveQuestOtherNormalLevel(QuestDifficulty::VeryHard) ||
                                      QuestLists::HaveQuestOtherNormalLevel(QuestDifficulty::Extra);
    m_difficultyButton->Host().SetActive(hasOtherDifficulties);
    m_areaButton->Host().SetActive(hasOtherDifficulties);

    constexpr float PopUpDuration = 0.3f;
    m_difficultyIcon->SetSprite(Engine::Resources::Load<Engine::Picture>(
        Engine::Format(ImageResourcesPathConstants::NormalStageIconDifficulty, NameOf(difficulty))));
    m_difficultyIcon->SetNativeSize();
    m_difficultyIcon->Host().SetLocalScale(0);
    Engine::Tweens::Scale(m_difficultyIcon->Host(), 1, PopUpDuration).SetEase(Engine::Ease::OutBounce);
}

// Shows the area's points once their pictures are loaded. Input is off until then.
void NormalStageView::LoadPoints(const QuestAreaModel& area) {
    stageListController->Host().SetActive(false); // it still shows another area
    std::vector<int32_t> pointTypes{area.PointType};
    for (const auto& quest : QuestContext::View().totalNormalQuestDataInArea)
        pointTypes.push_back(quest->PointType);
    BeforeLoadAssetUtils::LoadLandMarkAssetBundleFromQuestDataModels(
        pointTypes, [self = Engine::Ref(this), areaId = area.AreaId, input = InputLock::Take()] {
            if (!self || self->m_currentAreaId != areaId) return;
            self->stageListController->Host().SetActive(true);
            FadeInAgain(*self->stageListController->Host().GetComponent<Engine::OpacityGroup>());
            self->stageListController->InitNormalAreaList();
            self->SetTargetPoint();
        });
}

void NormalStageView::ShowArea(const QuestAreaModel& area) {
    m_currentAreaId = area.AreaId;
    m_currentAreaIndex = QuestContext::View().GetAreaListIndex(area.AreaId);
    QuestContext::View().Background().SetQuestBackground(area.Background);
    ShowHeader();
}

void NormalStageView::ShowHeader() {
    const auto area = QuestLists::Manager().GetQuestAreaMasterData(m_currentAreaId);
    QuestContext::View().SetHeaderInfo(area ? area->AreaName : "", [] { QuestContext::View().Leave(); });
}

void NormalStageView::CheckSlideButtonStatus() {
    const auto& areas = QuestContext::View().totalUserNormalQuestAreaData;
    const bool hasPrevious = m_currentAreaIndex > 0 && m_currentAreaIndex < areas.size();
    const bool hasNext = m_currentAreaIndex + 1 < areas.size();
    m_leftSlideButton->Host().SetActive(hasPrevious);
    m_rightSlideButton->Host().SetActive(hasNext && areas[m_currentAreaIndex]->IsClear);
}

void NormalStageView::SetTargetPoint() {
    QuestView& view = QuestContext::View();
    StageController& stages = stageListController->GetCurrentStageController();
    const auto played = view.GetLastPlaiedUserQuestOnce();
    naviCharaController->OpenNaviChara(stages.GetNaviCharaStagePointHandler(played));
    const auto& quest = view.GetCurrentNormalQuest();
    if (!quest || quest->IsClear()) return targetPointController->CloseTargetPoint();
    // Also the index of its point: orders start at 1, and point 0 is the starting point.
    const int32_t order = quest->Mst_QuestData->QuestOrder;
    StagePointHandler& target = stages.GetHandler(order);
    const bool isJustUnlocked = played && played->ClearCount == 1 && quest->IsNew();
    if (isJustUnlocked) target.StartRoutine(target.AnimateUnlock(stages.GetHandler(order - 1)));
    targetPointController->OpenTargetPoint(target.Host().WorldPosition());
    target.SetTargetPoint();
}

void NormalStageView::ShowNavigator() {
    naviCharaController->AppearChara();
}

void NormalStageView::HideNavigator() {
    naviCharaController->CloseCharacter();
    targetPointController->CloseTargetPoint();
}

void NormalStageView::GoTo(const StagePointHandler& point) {
    if (IsBlockedByTutorial(point)) return AlertPopupManager::Show(MessageConstants::QuestTutorialGuard);
    StageController& stages = stageListController->GetCurrentStageController();
    stages.SetAllStageButtonsEnable(false);
    // The navigator appears at once at a cleared quest, but walks the whole way to a new one.
    const int32_t from = naviCharaController->GetQuestIndex(), to = point.GetHandlerIndex();
    const int32_t step = from < to ? 1 : -1;
    std::vector<Engine::Ref<StagePointHandler>> path;
    if (point.IsClear())
        path.push_back(stages.GetHandler(to));
    else
        for (int32_t index = from; index != to; index += step)
            path.push_back(stages.GetHandler(index + step));
    // The navigator drops the callback if the scene closes meanwhile, so `stages` still exists when it runs.
    const auto arrived = [&stages, quest = point.UserQuest()] {
        QuestContext::View().SetCurrentNormalQuest(quest);
        QuestContext::View().Confirm().OpenQuestConfirm(quest);
        PlayTutorialVoice();
        stages.SetAllStageButtonsEnable(true);
    };
    naviCharaController->MoveNaviCharacter(path, /*isHurried=*/point.IsClear(), arrived);
}

void NormalStageView::Slide(int direction) {
    HideNavigator();
    SoundManager::Instance()->PlaySe(Core::SeType::Swipe);
    // The callbacks hold the lock, so input is off until the slide has ended.
    QuestContext::View().Mask().OpenMask([this, direction, input = InputLock::Take()] {
        QuestView& view = QuestContext::View();
        const auto& areas = view.totalUserNormalQuestAreaData;
        const size_t index = (m_currentAreaIndex + areas.size() + direction) % areas.size();
        const auto& area = areas[index];
        view.SetLastNormalQuestInCurrentArea(area->AreaId);
        ShowArea(*area);
        stageListController->Slide(direction, [this, input] {
            SetTargetPoint();
            QuestContext::View().Mask().CloseMask();
        });
        CheckSlideButtonStatus();
    });
}

void NormalStageView::PrepareForPopup() {
    SoundManager::Instance()->PlaySe(Core::SeType::Click);
    naviCharaController->DisappearChara();
}

} // namespace Gui::Quest
