#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
}

namespace Gui::Town {

// A window over the town. The close button closes it, and so does the left button, if there is one.
class TownWindow : public Core::BaseBehaviour {
    COMPONENT(TownWindow)
public:
    void OnCreated() override;
    void Close();

protected:
    // The callback runs when the player has closed the window, to enable input again.
    void Open(Callback closed = {});
    void Leave(Callback then); // closes without running m_callback

    Callback m_callback;

private:
    void Hide();

    Engine::Ref<Engine::Button> m_closeButton, m_leftButton;
};

} // namespace Gui::Town
