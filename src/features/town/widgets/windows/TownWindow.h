#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
}

namespace Gui::Town {

// A window over the town. Its cross closes it, and so does the button on the left, where there is one.
class TownWindow : public Core::BaseBehaviour {
    COMPONENT(TownWindow)
public:
    void OnCreated() override;
    void Close();

protected:
    // The callback runs when the player has closed it, and gives the touches back.
    void Open(Callback closed = {});
    void Leave(Callback then); // for somewhere else: nobody hears that it has closed

    Callback m_callback;

private:
    void Hide();

    Engine::Ref<Engine::Button> m_closeButton, m_leftButton;
};

} // namespace Gui::Town
