#pragma once

#include "framework/SimpleSingleTone.h"
#include "startup/LoadSceneHelper.h"

#include <functional>
#include <string>
#include <vector>

namespace Engine {
class Button;
class Image;
class OpacityGroup;
} // namespace Engine

namespace Gui {

// The menu bar, and the way from one of its screens to the next. Over the home screen it stands open; over
// any other it opens when asked, with a shade behind it and two more buttons: close, and back home.
class MoveSceneHelper : public Core::SimpleSingleTone<MoveSceneHelper> {
    COMPONENT(MoveSceneHelper)
public:
    // Over the home screen. The first time it fetches the buttons' pictures, and only then goes on.
    void Initialize(Callback next = {});
    void Uninitialize(); // lets go of the pictures

    void Open(bool activeMask);
    void Close();
    void SetActiveCloseButton(bool isActive);
    void SetButttonLock(bool isLock); // leaves only what the tutorial needs

    // Each screen that opens says what it does when the player leaves it for the named scene.
    using LeaveAction = std::function<void(const std::string& sceneName)>;
    void SetMoveSceneAction(LeaveAction onGotoScene) { m_OnGotoOtherScene = std::move(onGotoScene); }

    void MoveToScene(const std::string& sceneName);
    void MoveToSceneWithoutLoading(const std::string& sceneName);
    void MoveToHomeScene(const std::string& sceneName);

    static std::vector<std::string> GetUnloadSceneNames(); // what a move leaves behind
    static SceneLoadModel GetLoadSceneMode();              // beside the home screen while that is there

private:
    LeaveAction m_OnGotoOtherScene;
    Engine::Ref<Engine::SceneObject> m_canvas;
    Engine::Ref<Engine::OpacityGroup> m_offsetCanvasGroup;
    bool m_initialized = false;
};

} // namespace Gui
