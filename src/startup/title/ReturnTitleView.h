#pragma once

#include "framework/GameBaseView.h"

namespace Gui {

// The game always enters the title through this scene. It clears the player's data and unloads all assets,
// then loads the title.
class ReturnTitleView : public Core::GameBaseView {
    COMPONENT(ReturnTitleView)
public:
    void StartView() override;

private:
    Engine::Routine LoadTitle();
};

} // namespace Gui
