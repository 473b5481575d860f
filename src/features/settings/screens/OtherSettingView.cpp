#include "features/settings/screens/OtherSettingView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "features/adventure/screens/ScenarioListContext.h"
#include "features/loginBonus/screens/LoginBonusBoardContext.h"
#include "features/profile/screens/LoadInformationContext.h"
#include "features/quest/QuestManager.h"
#include "features/settings/screens/AccountDeleteRequestView.h"
#include "features/settings/screens/AccountMoveCodeView.h"
#include "features/settings/widgets/InquiryPopup.h"
#include "framework/LibraryManager.h"
#include "player/InquiryUtils.h"
#include "player/OpenUrlUtils.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/SettingMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/PopupWindowBase.h"

namespace Gui::OtherSetting {

COMPONENT_TYPE(OtherSettingView, Core::GameBaseView, FIELD("header", m_commonHeaderView),
               FIELD("entry", m_otherSettingContent), FIELD("exit", m_exit), FIELD("volume", m_volumeSetting),
               FIELD("notices", m_notificationSettingsView), FIELD("ads", m_adSettingView),
               FIELD("takeOver", m_userTakeOverOutputView), FIELD("integrate", m_integrateView),
               FIELD("deletion", m_accountDeleteRequestView), FIELD("inquiry", m_inquiryPopup),
               FIELD("inquiryShade", m_inquiryShade), FIELD("loginBonus", m_loginBonusButton));

namespace Texts = MessageConstants;

const std::array<OtherSettingView::Entry, 11> OtherSettingView::Entries{{
    {Texts::OtherSettingLoadInformationLabel, &OtherSettingView::OnClickLoadInformation},
    {Texts::OtherSettingVolumeSettingLabel, &OtherSettingView::OnClickVolumeSetting},
    {Texts::OtherSettingPushNotificationLabel, &OtherSettingView::OnClickLocalNotification},
    {Texts::OtherSettingAdSettingLabel, &OtherSettingView::OnClickAdSettings},
    {Texts::OtherSettingScenerioListLabel, &OtherSettingView::OnClickScenarioList},
    {Texts::OtherSettingInheritCodeLabel, &OtherSettingView::OnClickInheritSetting},
    {Texts::OtherSettingAccountIntegrateLabel, &OtherSettingView::OnClickAccountIntegration},
    {Texts::OtherSettingInquiryLabel, &OtherSettingView::OnClickInquirySetting},
    {Texts::OtherSettingHelpLabel, &OtherSettingView::OnClickHelp},
    {Texts::OtherSettingAccountDeleteRequestLabel, &OtherSettingView::OnClickAccountDeleteRequest,
     /*IsShown=*/false},
    {Texts::OtherSettingToTitleLabel, &OtherSettingView::OnClickToTitle},
}};

void OtherSettingView::InitiallizeFromService() {
    m_commonHeaderView->InitHeader(LoadSceneConst::OTHERSETTING, Texts::OtherSettingTitleLabel);
    BuildOtherSettingList();
    Listen(m_loginBonusButton, [] { Loginbonus::LoginBonusBoardContext::Open(); });
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void OtherSettingView::BuildOtherSettingList() {
    for (const Entry& entry : Entries) {
        const bool isExit = entry.Action == &OtherSettingView::OnClickToTitle;
        const Engine::SceneObject& pattern = (isExit ? m_exit : m_otherSettingContent)->Host();
        Engine::SceneObject& line = pattern.Copy(pattern.Parent());
        line.SetActive(entry.IsShown);
        line.GetComponentBelow<Engine::Label>(/*withHidden=*/true)->SetText(entry.Title);
        Listen(line.GetComponent<Engine::Button>(), [this, action = entry.Action] { (this->*action)(); });
    }
}

void OtherSettingView::OnClickLoadInformation() {
    LoadInformationContext::Open(MoveScenePoint::OtherSetting);
}
void OtherSettingView::OnClickVolumeSetting() {
    m_volumeSetting->Open();
}
void OtherSettingView::OnClickLocalNotification() {
    m_notificationSettingsView->Open();
}
void OtherSettingView::OnClickAdSettings() {
    m_adSettingView->Open();
}

void OtherSettingView::OnClickScenarioList() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Core::Library<CoreManager::Quest::QuestManager>()->RequestUserPlayedQuestData(
        IfAlive([this](int32_t status) {
            LoadingViewManager::Instance()->CloseLoadingWindow();
            if (status == Core::Network::ServiceResultStatus::Success)
                return ScenarioList::ScenarioListContext::Open(MoveScenePoint::OtherSetting);
            AlertPopupManager::Show(Texts::ErrMsg_ConnectError, {.Button = Texts::Button_Close});
        }));
}

void OtherSettingView::OnClickInheritSetting() {
    m_userTakeOverOutputView->OpenSupportWindow();
}
void OtherSettingView::OnClickAccountIntegration() {
    m_integrateView->OpenSupportWindow();
}

void OtherSettingView::OnClickInquirySetting() {
    m_inquiryShade->SetActive(true);
    m_inquiryPopup->OpenWindow(
        [](Core::InquiryType type) {
            const auto& user = *CoreManager::User::Player().UserInfo;
            Core::InquiryUtils::MailToInquiry(user.UserName, user.DisplayId, type);
        },
        [this] { m_inquiryShade->SetActive(false); });
}

void OtherSettingView::OnClickHelp() {
    Core::OpenUrlUtils::OpenURL(Core::UserUrlSettingType::HELP);
}

void OtherSettingView::OnClickAccountDeleteRequest() {
    m_accountDeleteRequestView->OpenWindow();
}

void OtherSettingView::OnClickToTitle() {
    AlertPopupManager::Ask(Texts::OtherSettingToTitlePopUp,
                           {.Then = [] { LoadSceneHelper::ReturnToTitle(); }});
}

} // namespace Gui::OtherSetting
