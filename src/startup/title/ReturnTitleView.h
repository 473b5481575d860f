#pragma once

#include "framework/GameBaseView.h"

namespace Gui {

// Every way to the title leads through here: the game forgets the player and all that is loaded, then the
// title begins anew.
class ReturnTitleView : public Core::GameBaseView {
    COMPONENT(ReturnTitleView)
public:
    void StartView() override;

private:
    Engine::Routine LoadTitle();
};

} // namespace Gui
