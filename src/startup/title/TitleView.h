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

class TermsOfServiceView;
class TitleMotionBaseView;
class TitleSupportWindowPopup;

// All that the player sees and touches in the title.
class TitleView : public Core::GameBaseView {
    COMPONENT(TitleView)
public:
    // The start-up, in this order.
    void SetVersionInfo();
    void SetUserId(const std::string& displayId);
    void FadeOutMask(const Callback& next); // covers the screen again
    void LoadTitleBackgroundMotionCanvas(Callback next);
    void InitiallizeFromService(); // the player's data is there

    // The background calls this when its entry is over.
    void OpenTitleUiCanvas();

    void ShowPopups(bool isShown);

private:
    static constexpr char EnvironmentName[] = "PROD";

    Engine::Routine LoadBackground(Callback next);
    void ShowBackground(const Engine::ObjectTemplate& background, const Callback& next);
    void ResetUI();
    void OpenTitle();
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
    Engine::Ref<TitleMotionBaseView> m_titleMotionView;
    Engine::Tween m_startButtonTweener;
};

} // namespace Gui
