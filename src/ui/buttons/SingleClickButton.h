#pragma once

// The game does not use this file yet.

#include "engine/widgets/Button.h"

namespace Gui {

// A button that ignores taps of a second finger.
class SingleClickButton : public Engine::Button {
    COMPONENT(SingleClickButton)
public:
    void OnClick(const Engine::Pointer& pointer) override;
};

} // namespace Gui
