#pragma once

#include "engine/stage/SceneObject.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui::Battle {

// A window of the result. They come one after the other: a tap on one, beside it or on its button leads on.
class ResultPopup : public Core::BaseBehaviour {
    COMPONENT(ResultPopup)
public:
    void WhenClosed(const Callback& next);
    void Hide();                 // the next one appears in its place
    void Close(Callback closed); // the same, heard and with a movement

protected:
    // What is to be seen must stand in it by now; what moves begins once it is open. It is just there, unless
    // the scene file has it pop up. Without a title it has that of the scene file.
    void Open(const std::string& title, Callback opened = {});

private:
    Engine::Ref<Engine::SceneObject> m_frame;
    Engine::Ref<Engine::Label> m_title;
    std::vector<Engine::Ref<Engine::Button>> m_closers;
    bool m_popsUp = false;
};

} // namespace Gui::Battle
