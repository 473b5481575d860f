#pragma once

#include "engine/stage/SceneObject.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class OpacityGroup;
}

namespace Gui {

// The base of the animated title backgrounds. Each background has its own subclass, and the server decides
// which background is used. At first, the logo, the marks and the wisp are hidden.
class TitleMotionBaseView : public Core::BaseBehaviour {
    COMPONENT(TitleMotionBaseView)
public:
    void OpenTitleVideo(const Callback& next); // calls `next` at once if there is no video
    // Must end with SendUpwards("OpenTitleUiCanvas"), which makes TitleView show its buttons.
    virtual void OpenWisp() {}
    virtual void WaitingMotionStart() {}
    // Returns to the initial state. The background's own animations may also call this.
    virtual void ResetMotion() {}

protected:
    void ResetLogo();
    void ResetInc();
    void LogoAppear();
    void OpenInc();
    // Moves a layer by a fraction of the way towards its target. Called in every frame, for smooth motion.
    static void Follow(Engine::SceneObject& layer, Engine::Vector2 target, float part);

    Engine::Ref<Engine::SceneObject> m_logo;
    Engine::Ref<Engine::OpacityGroup> m_incCG; // the copyright line
};

} // namespace Gui
