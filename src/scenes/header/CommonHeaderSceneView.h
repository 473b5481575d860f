#pragma once

#include "framework/BaseBehaviour.h"
#include "scenes/MoveScenePoint.h"

#include <string>

namespace Gui {

class CommonHeaderCanvasView;

// A screen's view with the common header. It knows where the player came from, and so where the header's
// buttons lead.
class CommonHeaderSceneView : public Core::BaseBehaviour {
    COMPONENT(CommonHeaderSceneView)
public:
    virtual std::string sceneName() const { return m_sceneName; }
    virtual void SetSceneName(const std::string& sceneName) { m_sceneName = sceneName; }

    // The button back calls this, or else BackToFromScene.
    void SetHeaderInfo(const std::string& title, Callback callback = {});
    void AddBackToHomeEvent(Callback actionToBeforeUnloadScene);
    void AddUnloadSceneByReturnToHome(const std::string& sceneName);

    void BackToHome(Callback callback = {});
    void BackToHomeThroughOtherScene(); // with the screens in between
    virtual void BackToFromScene();

protected:
    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    MoveScenePoint m_fromScene = MoveScenePoint::None; // home

private:
    std::string m_sceneName;
};

} // namespace Gui
