#pragma once

#include "engine/stage/SceneObject.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui::Battle {

// A window of the battle result. A tap on it, beside it or on its button leads to the next one.
class ResultPopup : public Core::BaseBehaviour {
    COMPONENT(ResultPopup)
public:
    void WhenClosed(const Callback& next);
    void Hide();                 // the next window appears in its place
    void Close(Callback closed); // the same, with a sound and an animation

protected:
    // Fill in the window first, and start its animations in `opened`. The window appears at once, unless the
    // scene file makes it pop up. An empty title keeps the one from the scene file.
    void Open(const std::string& title, Callback opened = {});

private:
    Engine::Ref<Engine::SceneObject> m_frame;
    Engine::Ref<Engine::Label> m_title;
    std::vector<Engine::Ref<Engine::Button>> m_closers;
    bool m_popsUp = false;
};

} // namespace Gui::Battle
