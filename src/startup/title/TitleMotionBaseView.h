#pragma once

#include "engine/stage/SceneObject.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class OpacityGroup;
}

namespace Gui {

// What moves behind the title. The server decides which background there is; each brings a view of its own
// kind. It comes in its first state: logo, marks and the small companion are still unseen.
class TitleMotionBaseView : public Core::BaseBehaviour {
    COMPONENT(TitleMotionBaseView)
public:
    void OpenTitleVideo(const Callback& next); // goes on at once without one
    // Ends by sending OpenTitleUiCanvas upwards.
    virtual void OpenWisp() {}
    virtual void WaitingMotionStart() {}
    // Back to how it came. The background's own animations may call this.
    virtual void ResetMotion() {}

protected:
    void ResetLogo();
    void ResetInc();
    void LogoAppear();
    void OpenInc();
    // A part of the way towards the place that the tilt asks for, in each frame.
    static void Follow(Engine::SceneObject& layer, Engine::Vector2 target, float part);

    Engine::Ref<Engine::SceneObject> m_logo;
    Engine::Ref<Engine::OpacityGroup> m_incCG; // the makers' line
};

} // namespace Gui
