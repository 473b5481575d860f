#include "features/home/tutorial/HomeTutorialView.h"

#include "engine/Math.h"
#include "engine/draw/Label.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/screens/HomeView.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "features/tips/widgets/TutorialTips.h"
#include "features/town/records/UserTownModel.h"
#include "features/town/widgets/map/MapCharacterManager.h"
#include "features/town/widgets/map/MapItemCollectView.h"
#include "features/town/widgets/map/TownMap.h"
#include "features/tutorial/TutorialManager.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/EventSystemUtils.h"
#include "framework/Finished.h"
#include "framework/LibraryManager.h"
#include "player/AdjustTrackingUtils.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"

namespace Gui {

COMPONENT_TYPE(HomeTutorialView, Core::BaseBehaviour, FIELD("advice", m_instruction));

using Core::EasySaveKeyConst;
using CoreManager::Town::TownUnitActionType;
using CoreManager::Tutorial::TutorialManager;
using CoreManager::User::UserManager;

namespace {

using Names = std::vector<std::string>;

Names NamesWith(const std::string& tipsNames, std::string_view keyword) {
    Names names = Tutorial::TutorialTips::GetSpriteArray(tipsNames);
    std::erase_if(names, [&](const std::string& name) { return name.find(keyword) == std::string::npos; });
    return names;
}

bool IsAboutTown(const std::string& tipsNames) {
    return tipsNames.find("heart") != std::string::npos;
}

// The tips that another screen shows on the first visit: their key in the save, and a word in their names.
struct FirstVisit {
    EasySaveKeyConst::Key Key;
    std::string_view Keyword;
};
constexpr FirstVisit FirstVisits[] = {
    {EasySaveKeyConst::ES_First_CharaDetail, "charadetail"},
    {EasySaveKeyConst::ES_First_CharaDeck, "charadeck"},
    {EasySaveKeyConst::ES_First_CharaLvUp, "charalvup"},
    {EasySaveKeyConst::ES_First_CharaEvol, "charaevol"},
    {EasySaveKeyConst::ES_First_Blacksmith, "blacksmith"},
    {EasySaveKeyConst::ES_First_BlackDev, "blackdev"},
    {EasySaveKeyConst::ES_First_BlackLvUp, "blacklvup"},
};

constexpr char TapHeart[] = "ハートの吹き出しをタップしてみましょう";
constexpr char TapLight[] = "電球の吹き出しをタップしてみましょう";

} // namespace

std::string HomeTutorialView::TipsNames() {
    const auto step = Core::Library<UserManager>()->GetTutorialMaster();
    return step ? step->Tips : "";
}
// Goes by the tutorial's steps, not by the number of buildings: an accepted idea may have enlarged one
// instead of adding another.
bool HomeTutorialView::HasLaterTownStep() {
    const auto users = Core::Library<UserManager>();
    return std::ranges::any_of(users->UserMaster->UserTutorialMasters,
                               [current = users->GetPlayer().UserInfo->TutorialStep](const auto& step) {
                                   return step.Step > current && IsAboutTown(step.Tips);
                               });
}
bool HomeTutorialView::IsHeartTapped() const {
    return m_isHeartExplained || CoreManager::User::Player().UserTown->Population > DEFAULT_POPULATION;
}
bool HomeTutorialView::IsLightTapped() const {
    return m_isLightExplained || std::ssize(CoreManager::User::Player().UserFacilities) > DEFAULT_FACILITIES;
}

void HomeTutorialView::OnStart() {
    StartRoutine(Play());
}

void HomeTutorialView::OnDisabled() {
    if (m_lift != 0) LiftGachaButton(0); // the menu outlives home
}

Engine::Routine HomeTutorialView::Play() {
    HomeContext::View()->SetButtonLock(true);
    while (LoadingViewManager::Instance()->IsLoadingActived() || HomeContext::View()->IsAskingForName())
        co_await Engine::NextFrame();

    // Each of these calls completes the current step. In the last step about the town, the player taps a
    // heart and a light bulb; those before it only show texts.
    while (HasLaterTownStep()) co_await FirstTips(TipsNames());
    if (IsAboutTown(TipsNames())) co_await HeartAndLight(TipsNames()); // both may have been tapped already

    HomeContext::View()->SetTutorialOverLoginBonus();
    const auto step = Core::Library<UserManager>()->GetTutorialMaster();
    const bool hasScouted = step && step->NextStep == 0; // the game was closed right after scouting
    if (hasScouted)
        ShowLoadingUntilEnd();
    else
        co_await LootBoxTips(TipsNames());

    SaveOtherTutorialTips();
    HomeContext::Service()->MarkNoticesAsSeen();
    co_await CompleteStep();
    m_isOver = true;
    LoadingViewManager::Instance()->CloseLoadingWindow();

    // Home is hidden while the player is still scouting.
    while (!HomeContext::View() || !HomeContext::View()->Host().IsActive()) co_await Engine::NextFrame();
    HomeContext::View()->SetButtonLock(false);
    MoveSceneHelper::Instance()->Refresh();
}

Engine::Wait HomeTutorialView::CompleteStep() {
    return Core::Finished([](auto done) { Core::Library<TutorialManager>()->UpdateStep(done); });
}

Engine::Routine HomeTutorialView::FirstTips(std::string tipsNames) {
    co_await Core::Finished([&](auto done) { FreeTipsUtility::Open(tipsNames, done); });
    const InputLock untilTheNext = InputLock::Take(); // taps before the next step would go unexplained
    co_await CompleteStep();
}

Engine::Routine HomeTutorialView::HeartAndLight(std::string tipsNames) {
    const auto town = HomeContext::View()->GetTownMap();
    while (!town->mapCharacterManager->IsCharacterLoadComplete()) co_await Engine::NextFrame();
    town->mapCharacterManager->ButtonInterrupt = [this, tipsNames](TownUnitActionType offer, Callback goOn) {
        const bool isHeart = offer == TownUnitActionType::FEALTY_UP_SELF;
        ExplainBubble(isHeart, tipsNames, std::move(goOn));
    };
    const auto isBusy = [town] {
        return town->mapItemCollectView->isConnecting() || HomeContext::View()->IsShowingFacility();
    };

    if (!IsHeartTapped()) ShowInstruction(TapHeart);
    while (!IsHeartTapped() || isBusy()) co_await Engine::NextFrame();

    ShowInstruction(IsLightTapped() ? "" : TapLight);
    while (!IsLightTapped()) co_await Engine::NextFrame();
    ShowInstruction("");
    while (isBusy()) co_await Engine::NextFrame();

    town->mapCharacterManager->ButtonInterrupt = {};
    const InputLock untilTheNext = InputLock::Take(); // the next step opens scouting
    co_await CompleteStep();
}

void HomeTutorialView::ExplainBubble(bool isHeart, const std::string& tipsNames, Callback goOn) {
    const bool isKnown = isHeart ? IsHeartTapped() : IsLightTapped();
    if (isKnown) return goOn();
    const auto explained = IfAlive([this, isHeart, goOn = std::move(goOn)] {
        if (isHeart)
            m_isHeartExplained = true;
        else
            m_isLightExplained = true;
        goOn();
    });
    FreeTipsUtility::Open(NamesWith(tipsNames, isHeart ? "heart" : "light"), explained);
}

Engine::Routine HomeTutorialView::LootBoxTips(std::string tipsNames) {
    LoadSceneHelper& scenes = *LoadSceneHelper::Instance();
    if (scenes.Exists(LoadSceneConst::GACHA)) {
        MoveSceneHelper::Instance()->GachaButton().SetInteractable(true);
        ShowInstruction("スカウトで新しい仲間を迎えましょう");
        constexpr float AppealDelay = 1.5f;
        co_await Engine::Seconds(AppealDelay);
        Engine::RoutineHandle appeal = StartRoutine(AppealAnimation());
        while (!scenes.IsValidScene(LoadSceneConst::GACHA)) co_await Engine::NextFrame();
        appeal.Stop();
        LiftGachaButton(0);
        ShowInstruction("");
        while (LoadingViewManager::Instance()->IsLoadingActived()) co_await Engine::NextFrame();
    }
    // The step is completed while the player is still reading.
    FreeTipsUtility::Open(tipsNames, IfAlive([this] { ShowLoadingUntilEnd(); }));
    Core::AdjustTrackingUtils::TrackEvent(Core::ADJUST_TRACKING_LTV_ID::TUTORIAL_COMPLETE);
    co_await CompleteStep();
}

// The last step reloads the whole game, so requests sent just before it would get no reply.
void HomeTutorialView::ShowLoadingUntilEnd() {
    if (!m_isOver) LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
}

void HomeTutorialView::ShowInstruction(const std::string& whatToDo) {
    m_instruction->SetText(whatToDo);
    m_instruction->Host().Parent()->SetActive(!whatToDo.empty());
    if (!whatToDo.empty()) MoveSceneHelper::Instance()->SetLockHint(whatToDo);
}

// The row's layout fixes the button's position, so its contents hop instead.
void HomeTutorialView::LiftGachaButton(float height) {
    Engine::SceneObject& button = MoveSceneHelper::Instance()->GachaButton().Host();
    for (const char* part : {"Face", "Text"}) {
        const auto picture = button.Find(part);
        Engine::Vector3 place = picture->LocalPosition();
        place.Y += height - m_lift;
        picture->SetLocalPosition(place);
    }
    m_lift = height;
}

Engine::Routine HomeTutorialView::AppealAnimation() {
    constexpr float Height = 32;
    // Two hops a second.
    for (float time = 0;; time += Engine::Clock::GameStep()) {
        LiftGachaButton(Height * std::abs(std::sin(2 * std::numbers::pi_v<float> * time)));
        co_await Engine::NextFrame();
    }
}

void HomeTutorialView::SaveOtherTutorialTips() {
    const std::string tipsNames = TipsNames();
    // Each of these screens shows its own tips when it is first visited.
    for (const FirstVisit& visit : FirstVisits) {
        std::string names;
        for (const std::string& name : NamesWith(tipsNames, visit.Keyword))
            names += (names.empty() ? "" : ",") + name;
        Core::EasySaveUtils::SaveData(names, visit.Key);
    }
}

} // namespace Gui
