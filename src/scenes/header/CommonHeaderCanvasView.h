#pragma once

#include "framework/BaseBehaviour.h"

#include <string>
#include <vector>

namespace Engine {
class Button;
class Image;
class Label;
} // namespace Engine

namespace Gui {

// The bar along the upper edge of all screens that open over the home screen: where one is, a button back,
// and one that leads home. It also knows the way home, with all that has been opened since:
//
//     m_header->InitHeader(LoadSceneConst::MISSION, "ミッション", [this] { Leave(); });
//     m_header->DeactiveHomeContext(); // the screen stands, home can hide
//     ...
//     m_header->ActiveHomeContext([this] { UnloadScene(); });
class CommonHeaderCanvasView : public Core::BaseBehaviour {
    COMPONENT(CommonHeaderCanvasView)
public:
    // Each screen begins with this: nothing of the last one's is kept. Without an action, the button back
    // leads to where the player came from.
    void InitHeader(const std::string& sceneName, const std::string& title, Callback action = {});
    // Another title fades the last picture over the next page, but for below a window. One that has just closed
    // lets a frame pass first (CallLater(0, ...)), or it is seen there once more.
    void SetTitle(const std::string& title);
    void SetReturnAction(Callback action);
    void SetActiveBackToHomeButton(bool isActive); // whether it reacts
    void SetHeaderButtonsActive(bool isActive);    // whether they are there
    void SetActiveTitleBg(bool isActive);

    // The button home opens the menu bar, or does this instead.
    virtual void OnClickBackToHome();
    void AddListenerToBackHome(Callback actionToBeforeUnloadScene);

    // The way home: below the loading window, home comes back or is loaded anew, and the callback runs. Home
    // closes the window and gives the input back. Both tell whether a home screen was there.
    bool ActiveHomeContext(Callback callback = {});
    bool DeactiveHomeContext(Callback callback = {}); // hides it; the callback runs at once

    // The way home for a screen with others behind it, which all go.
    void AddUnloadScene(const std::string& additiveSceneName);
    void UnloadCurrentScene();

    // Back to a screen that has waited: what the callback does stays unseen.
    void BackToLastScene(Callback callback);

    void SetAssetBackBtnImage(const std::string& bundleName, const std::string& assetName);
    void SetAssetReturnBtnImage(const std::string& bundleName, const std::string& assetName);
    void SetAssetTitleBg(const std::string& bundleName, const std::string& assetName);

    void OnCreated() override;
    void OnStart() override; // fetches the pictures

private:
    using SceneNames = std::vector<std::string>;

    Engine::Ref<Engine::Button> m_returnButton, m_backToHomeButton;
    Engine::Ref<Engine::Label> m_title;
    Engine::Ref<Engine::Image> m_BackBtnImage;   // of the button back,
    Engine::Ref<Engine::Image> m_ReturnBtnImage; // and of the one that leads home
    Engine::Ref<Engine::Image> m_TitleBg;
    SceneNames m_sceneNames;
    Callback m_actionToBeforeUnloadScene;
};

} // namespace Gui
