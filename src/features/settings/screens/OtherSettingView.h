#pragma once

#include "framework/GameBaseView.h"

namespace Engine {
class Button;
}
namespace Gui {
class CommonHeaderCanvasView;
class InquiryPopup;
class PopupWindowBase;
} // namespace Gui

namespace Gui::OtherSetting {

class AccountDeleteRequestView;
class AccountIntegrationView;
class UserTakeOverOutputView;

// The list of settings. Each entry opens a window over the list, another screen, or a page outside the game.
class OtherSettingView : public Core::GameBaseView {
    COMPONENT(OtherSettingView)
public:
    void InitiallizeFromService();

private:
    struct Entry {
        const char* Title;
        void (OtherSettingView::*Action)();
        bool IsShown = true;
    };
    static const std::array<Entry, 11> Entries;

    void BuildOtherSettingList();

    void OnClickLoadInformation();
    void OnClickVolumeSetting();
    void OnClickLocalNotification();
    void OnClickAdSettings();
    void OnClickScenarioList();
    void OnClickInheritSetting();
    void OnClickAccountIntegration();
    void OnClickInquirySetting();
    void OnClickHelp();
    void OnClickAccountDeleteRequest();
    void OnClickToTitle();

    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    Engine::Ref<Engine::Button> m_otherSettingContent; // copied for each entry
    Engine::Ref<Engine::Button> m_exit;                // copied for the entry that returns to the title
    Engine::Ref<PopupWindowBase> m_volumeSetting, m_notificationSettingsView, m_adSettingView;
    Engine::Ref<UserTakeOverOutputView> m_userTakeOverOutputView;
    Engine::Ref<AccountIntegrationView> m_integrateView;
    Engine::Ref<AccountDeleteRequestView> m_accountDeleteRequestView;
    Engine::Ref<InquiryPopup> m_inquiryPopup;
    Engine::Ref<Engine::SceneObject> m_inquiryShade;
    Engine::Ref<Engine::Button> m_loginBonusButton; // opens this month's login bonuses
};

} // namespace Gui::OtherSetting
