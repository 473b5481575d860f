#include "startup/title/TitleView.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/AssetbundleHelper.h"
#include "bundles/ImageResourcesPathConstants.h"
#include "engine/Random.h"
#include "engine/assets/Resources.h"
#include "engine/audio/AudioClip.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "features/notification/LocalNotificationHelper.h"
#include "features/settings/widgets/InquiryPopup.h"
#include "features/shop/store/IAPManager.h"
#include "features/tutorial/TutorialManager.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/FirebaseUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "network/settings/UserBuildSettingConst.h"
#include "scenes/LoadingViewManager.h"
#include "startup/maintenance/MaintenanceCheckManager.h"
#include "startup/title/AppVersionCheckManager.h"
#include "startup/title/TermsOfServiceView.h"
#include "startup/title/TitleAccountIntegratePopup.h"
#include "startup/title/TitleContext.h"
#include "startup/title/TitleMotionBaseView.h"
#include "startup/title/TitleSupportWindowPopup.h"
#include "startup/title/TitleUserTakeOverPopup.h"
#include "texts/AccountMessages.h"
#include "texts/CommonMessages.h"
#include "texts/ShopMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

using Core::BgmType;
using Core::SeType;
using Core::Sound::SoundManager;
using CoreManager::Tutorial::TutorialManager;
using CoreManager::User::UserManager;
using Engine::Ease;

COMPONENT_TYPE(TitleView, Core::GameBaseView, FIELD("ui", m_titleUICanvas), FIELD("mask", m_maskCanvas),
               FIELD("start", m_startButton), FIELD("startGroup", m_startButtonCG),
               FIELD("support", m_supportButton), FIELD("appInfo", m_appInfoCanvasCG),
               FIELD("version", m_version), FIELD("userId", m_userId), FIELD("popups", popupCanvas),
               FIELD("terms", termsOfServiceView), FIELD("supportWindow", titleSupportPopup),
               FIELD("takeOver", titleUserTakeOverPopup), FIELD("inquiry", inquiryPopup),
               FIELD("integrate", accountIntegratePopup), OPERATION(OpenTitleUiCanvas),
               OPERATION(ActiveUserDisplayId), OPERATION(ResetMask));

void TitleView::SetVersionInfo() {
    const std::string version = Core::Network::UserBuildSettingConst::Instance().Version();
    m_version->SetText("VER." + version + "-" + EnvironmentName);
    Core::FirebaseUtils::Instance().CrashlyticsCustomKey("version", version);
    Core::FirebaseUtils::Instance().CrashlyticsCustomKey("environment", EnvironmentName);
}

void TitleView::SetUserId(const std::string& displayId) {
    m_userId->SetText("ID：" + displayId);
    m_appInfoCanvasCG->FadeTo(1, 0.3f);
}

void TitleView::ActiveUserDisplayId(bool isShown) {
    m_userId->Host().SetActive(isShown);
}

void TitleView::ResetMask() {
    m_maskCanvas->Host().SetActive(true);
    m_maskCanvas->SetAlpha(1);
}

// Covers the screen until the background has been loaded.
void TitleView::FadeOutMask(const Callback& next) {
    ResetMask();
    ResetUI();
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    next();
}

void TitleView::ResetUI() {
    SoundManager& sound = *SoundManager::Instance();
    sound.InitVolumeParams();
    sound.LoadVolumeParams();
    sound.PlayBgm(BgmType::Title);
    m_titleUICanvas->SetAlpha(0);
    m_titleUICanvas->Host().SetActive(false);
}

// The title can't start without its background, so the player can only retry after a failure.
void TitleView::LoadTitleBackgroundMotionCanvas(Callback next) {
    constexpr auto& Name = AssetBundleNameConst::AssetName_TitleBackgroundMotionCanvas;
    const auto retry = IfAlive([this, next] { LoadTitleBackgroundMotionCanvas(next); });
    const auto offerRetry = IfAlive([retry] {
        AlertPopupManager::Show(AssetbundleHelper::DescribeFailure(),
                                {.Button = MessageConstants::Button_Retry, .Then = retry});
    });
    const auto show = IfAlive([this, next, offerRetry](const auto& background) {
        if (background) return ShowBackground(*background, next);
        AssetbundleHelper::Instance()->Forget(Name); // the bundle is incomplete, so download it again
        offerRetry();
    });
    AssetbundleHelper::Instance()->GetLargeAsset<Engine::ObjectTemplate>(Name, Name, show, offerRetry);
}

void TitleView::ShowBackground(const Engine::ObjectTemplate& background, const Callback& next) {
    m_titleMotionView = background.Make(Host()).GetComponent<TitleMotionBaseView>();
    m_titleMotionView->Host().SetAsFirstSibling();
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    m_maskCanvas->FadeTo(0, 0.5f).SetEase(Ease::Linear).OnComplete(this, [this] {
        m_maskCanvas->Host().SetActive(false);
    });
    next();
}

void TitleView::InitiallizeFromService() {
    Engine::Clock::SetTimeScale(1);
    m_startButton->Clicked.RemoveAll();
    m_supportButton->Clicked.RemoveAll();
    Core::Library<UserManager>()->SetEquipmentAndProficiencyToCharacters();

    // A random delay keeps all phones from requesting the next day's bonus in the same second.
    constexpr int32_t LongestDelay = 900; // seconds
    Core::DataManager& blackboard = Core::DataManager::Instance();
    blackboard.SetData(Core::DataTransferKeys::RegistKeyForAcrossDaysRandSec,
                       Engine::Random::Integer(0, LongestDelay));
    blackboard.RemoveData(Core::DataTransferKeys::RegistKeyTargetEventAreaGroupId);
    blackboard.RemoveData(Core::DataTransferKeys::RegistKeyForLoginBonus); // the account may have changed
    blackboard.SetData(Core::DataTransferKeys::DailyDataLoaded,
                       Core::ServerTimer::Instance()->GetServerTimeNow().Date());
    LocalNotification::LocalNotificationHelper::Initialize();

    const auto store = CoreManager::Shop::IAPManager::Instance();
    const bool hasUncreditedPurchase = store && !store->GetPaidProducts().empty();
    if (!hasUncreditedPurchase) return OpenTitle();
    AlertPopupManager::Show(MessageConstants::IAPContinueAlart, {.Button = MessageConstants::Button_Confirm,
                                                                 .Then = IfAlive([this] { OpenTitle(); }),
                                                                 .ByButtonOnly = true});
}

void TitleView::OpenTitle() {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    m_titleMotionView->OpenTitleVideo([this] { OpenTitleMotion(); });
}

void TitleView::OpenTitleMotion() {
    StartRoutine(AppreWisp());
    constexpr int32_t VoiceCount = 6; // their numbers begin with 1
    const std::string voice = Engine::Format(ImageResourcesPathConstants::TitleVoice_Path,
                                             Engine::Random::Integer(1, VoiceCount + 1));
    SoundManager::Instance()->PlayCurrentVoice(Engine::Resources::Load<Engine::AudioClip>(voice));
}

Engine::Routine TitleView::AppreWisp() {
    co_await Engine::NextFrame();
    m_titleMotionView->OpenWisp();
}

void TitleView::OpenTitleUiCanvas() {
    m_titleUICanvas->FadeTo(1, 0.5f)
        .SetEase(Ease::Linear)
        .OnStart([this] { m_titleUICanvas->Host().SetActive(true); })
        .OnComplete(this, [this] {
            m_titleMotionView->WaitingMotionStart();
            StartButtonBlink();
        });
}

void TitleView::StartButtonBlink() {
    m_startButtonTweener.Kill();
    ListenToButtons();
    Engine::Tween appear = m_startButtonCG->FadeTo(1, 1.5f).SetEase(Ease::InOutQuint);
    Engine::Tween vanish = m_startButtonCG->FadeTo(0, 0.5f).SetEase(Ease::InOutQuint);
    m_startButtonTweener =
        Engine::Sequence(this).Append(appear).Append(vanish).SetEndless(Engine::Repeat::Restart);
}

void TitleView::ListenToButtons() {
    Listen(m_startButton, SeType::None, [this] { OnClickGameStart(); });
    Listen(m_supportButton, [this] { OnClickSupport(); });
}

void TitleView::NotifyDestroy() {
    const Engine::Ref<AssetbundleHelper> bundles = AssetbundleHelper::Instance();
    if (!bundles) return; // the program is ending
    bundles->StopAllAssetLoadRoutine();
    bundles->UnloadAssetWithIgnoreAsset();
    bundles->UnloadUnusedAssets();
}

void TitleView::ShowPopups(bool isShown) {
    popupCanvas->SetActive(isShown);
}

void TitleView::OpenSupportWindow() {
    titleSupportPopup->OpenSupportWindow();
}

void TitleView::OpenUserTakeOverPopup() {
    titleUserTakeOverPopup->OpenSupportWindow();
}

void TitleView::OpenInquiryPopup() {
    inquiryPopup->OpenWindow(
        [](Core::InquiryType type) {
            const auto& info = *CoreManager::User::Player().UserInfo;
            Core::InquiryUtils::MailToInquiry(info.UserName, info.DisplayId, type);
        },
        [this] { OpenSupportWindow(); });
}

void TitleView::OpenAccountIntegratePopup() {
    AlertPopupManager::Ask(
        MessageConstants::AccountIntegrationMessage,
        {.Title = MessageConstants::AccountIntegration,
         .Yes = MessageConstants::AccountIntegration,
         .Then = IfAlive([this] { accountIntegratePopup->Open({}, [this] { OpenSupportWindow(); }); }),
         .Otherwise = IfAlive([this] { OpenSupportWindow(); })});
}

void TitleView::OnClickGameStart() {
    if (!Core::Library<UserManager>()->IsRequireAgreement()) return ConfirmAssetDownload();
    ShowPopups(true);
    SoundManager::Instance()->PlaySe(SeType::Popup);
    termsOfServiceView->OpenWindow([this] { AgreementTerms(); }, [this] { ShowPopups(false); });
}

void TitleView::AgreementTerms() {
    ShowPopups(false); // close now: the callback below doesn't run if the server refuses
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::ApiRequestLoading, IfAlive([this] {
            Core::Library<UserManager>()->AgreementTermsOfService(
                IfAlive([this](int32_t status) { ResponseAgreementTerms(status); }));
        }));
}

void TitleView::ResponseAgreementTerms(int32_t status) {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    if (status == Core::Network::ServiceResultStatus::Success) ConfirmAssetDownload();
}

void TitleView::ConfirmAssetDownload() {
    MaintenanceCheckManager::Instance()->RegistMaintenanceCheckTask();
    AppVersionCheckManager::Instance()->RegistVersionCheckTask();
    StartRoutine(GameStart());
}

Engine::Routine TitleView::GameStart() {
    SoundManager::Instance()->StopBgm();
    SoundManager::Instance()->PlaySe(SeType::Gamestart);
    Engine::Tweens::KillAll();
    m_startButtonCG->SetAlpha(1); // its blinking may have been stopped while it was invisible
    LoadingViewManager& loading = *LoadingViewManager::Instance();
    loading.ResetLoadGauge();
    loading.ActiveGauge(false);
    loading.ActiveLoadingWindow(LoadingWindowType::DataLoading);
    co_await Engine::Seconds(0.5f);

    const auto tutorialStep = Core::Library<UserManager>()->GetTutorialMaster();
    const bool hasStoryOrBattle =
        tutorialStep && (tutorialStep->AdventureId != 0 || tutorialStep->QuestId != 0);
    // These steps of the tutorial use the bundles that come with the program.
    Core::Library<TutorialManager>()->IsInternalBundleState = hasStoryOrBattle;
    TitleContext::Instance()->GameStart(Core::Library<UserManager>()->GetUserType());
}

void TitleView::OnClickSupport() {
    titleSupportPopup->OpenSupportWindow();
    if (!Core::FirebaseUtils::Instance().IsAvailableFirebase()) Core::FirebaseUtils::Instance().Initialize();
}

} // namespace Gui
