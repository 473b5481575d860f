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

// The header of all screens that open from the home screen, with a title, a back button and a home button. It
// can also take the player home and close the screens opened since:
//
//     m_header->InitHeader(LoadSceneConst::MISSION, "ミッション", [this] { Leave(); });
//     m_header->DeactiveHomeContext(); // the screen is ready, home can hide
//     ...
//     m_header->ActiveHomeContext([this] { UnloadScene(); });
class CommonHeaderCanvasView : public Core::BaseBehaviour {
    COMPONENT(CommonHeaderCanvasView)
public:
    // Each screen must call this first; it replaces all earlier settings. Without an action, the back button
    // returns to the screen that opened this one.
    void InitHeader(const std::string& sceneName, const std::string& title, Callback action = {});
    // A new title means a new page, so this also fades out the last frame, unless a window is open. If one
    // has just closed, call this a frame later (CallLater(0, ...)), or the fade still shows it.
    void SetTitle(const std::string& title);
    void SetReturnAction(Callback action);
    void SetActiveBackToHomeButton(bool isActive); // enables or disables it
    void SetHeaderButtonsActive(bool isActive);    // shows or hides them
    void SetActiveTitleBg(bool isActive);

    // Despite its name, the home button opens the menu bar, or runs the listener if there is one.
    virtual void OnClickBackToHome();
    void AddListenerToBackHome(Callback actionToBeforeUnloadScene);

    // Goes home behind the loading window, which closes by itself. The callback runs once home is shown. If
    // home had to be loaded, this screen is closed, too; otherwise the callback must close it. Both functions
    // return whether home was already loaded.
    bool ActiveHomeContext(Callback callback = {});
    bool DeactiveHomeContext(Callback callback = {}); // hides it; the callback runs at once

    // UnloadCurrentScene goes home and closes this screen, those behind it and those added here.
    void AddUnloadScene(const std::string& additiveSceneName);
    void UnloadCurrentScene();

    // Runs the callback behind the loading window. The callback must go back to the previous screen.
    void BackToLastScene(Callback callback);

    void SetAssetBackBtnImage(const std::string& bundleName, const std::string& assetName);
    void SetAssetReturnBtnImage(const std::string& bundleName, const std::string& assetName);
    void SetAssetTitleBg(const std::string& bundleName, const std::string& assetName);

    void OnCreated() override;
    void OnStart() override; // loads the pictures

private:
    using SceneNames = std::vector<std::string>;

    Engine::Ref<Engine::Button> m_returnButton, m_backToHomeButton;
    Engine::Ref<Engine::Label> m_title;
    Engine::Ref<Engine::Image> m_BackBtnImage;   // of the back button
    Engine::Ref<Engine::Image> m_ReturnBtnImage; // of the home button
    Engine::Ref<Engine::Image> m_TitleBg;
    SceneNames m_sceneNames;
    Callback m_actionToBeforeUnloadScene;
};

} // namespace Gui
