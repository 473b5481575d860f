#pragma once

#include "framework/GameBaseView.h"

#include <string>

namespace Engine {
class BundleRequest;
class Button;
class Label;
class OpacityGroup;
class ObjectTemplate;
} // namespace Engine

namespace Gui {

class InquiryPopup;
class TermsOfServiceView;
class TitleAccountIntegratePopup;
class TitleMotionBaseView;
class TitleSupportWindowPopup;
class TitleUserTakeOverPopup;

// Everything that the player sees and taps on the title screen.
class TitleView : public Core::GameBaseView {
    COMPONENT(TitleView)
public:
    // The start-up calls these in this order.
    void SetVersionInfo();
    void SetUserId(const std::string& displayId);
    void FadeOutMask(const Callback& next); // covers the screen, despite the name
    void LoadTitleBackgroundMotionCanvas(Callback next);
    void InitiallizeFromService(); // runs once the player's data is loaded

    // The background calls this at the end of its opening animation.
    void OpenTitleUiCanvas();

    // For the buttons and animations of the scene file. Has no caller there yet.
    void ActiveUserDisplayId(bool isShown);
    void ResetMask(); // covers the screen at once

    // The support windows use these to open each other.
    void ShowPopups(bool isShown);
    void OpenSupportWindow();
    void OpenUserTakeOverPopup();
    void OpenInquiryPopup();
    void OpenAccountIntegratePopup(); // after a warning

    void NotifyDestroy() override;

private:
    static constexpr char EnvironmentName[] = "PROD";

    void ShowBackground(const Engine::ObjectTemplate& background, const Callback& next);
    void ResetUI();
    void OpenTitle();
    void OpenTitleMotion();
    Engine::Routine AppreWisp();
    void StartButtonBlink();
    void ListenToButtons();

    void OnClickGameStart();
    void AgreementTerms();
    void ResponseAgreementTerms(int32_t status);
    void ConfirmAssetDownload();
    Engine::Routine GameStart();
    void OnClickSupport();

    Engine::Ref<Engine::OpacityGroup> m_titleUICanvas, m_maskCanvas, m_startButtonCG, m_appInfoCanvasCG;
    Engine::Ref<Engine::SceneObject> popupCanvas;
    Engine::Ref<Engine::Button> m_startButton, m_supportButton;
    Engine::Ref<Engine::Label> m_version, m_userId;
    Engine::Ref<TermsOfServiceView> termsOfServiceView;
    Engine::Ref<TitleSupportWindowPopup> titleSupportPopup;
    Engine::Ref<TitleUserTakeOverPopup> titleUserTakeOverPopup;
    Engine::Ref<InquiryPopup> inquiryPopup;
    Engine::Ref<TitleAccountIntegratePopup> accountIntegratePopup;
    Engine::Ref<TitleMotionBaseView> m_titleMotionView;
    Engine::Tween m_startButtonTweener;
};

} // namespace Gui
