#pragma once

// The game does not use this file yet.

#include "framework/BaseBehaviour.h"
#include "scenes/MoveScenePoint.h"

#include <string>

namespace Gui {

class CommonHeaderCanvasView;

// A view with the common header. It knows which screen opened it, so that the buttons can lead back there.
class CommonHeaderSceneView : public Core::BaseBehaviour {
    COMPONENT(CommonHeaderSceneView)
public:
    virtual std::string sceneName() const { return m_sceneName; }
    virtual void SetSceneName(const std::string& sceneName) { m_sceneName = sceneName; }

    // The back button runs the callback, or BackToFromScene if there is none.
    void SetHeaderInfo(const std::string& title, Callback callback = {});
    void AddBackToHomeEvent(Callback actionToBeforeUnloadScene);
    void AddUnloadSceneByReturnToHome(const std::string& sceneName);

    void BackToHome(Callback callback = {});
    void BackToHomeThroughOtherScene(); // closes the screens in between
    virtual void BackToFromScene();

protected:
    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    MoveScenePoint m_fromScene = MoveScenePoint::None; // None: home

private:
    std::string m_sceneName;
};

} // namespace Gui
