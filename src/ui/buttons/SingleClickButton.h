#pragma once

#include "engine/widgets/Button.h"

namespace Gui {

// A button for one finger: taps of a second one do nothing.
class SingleClickButton : public Engine::Button {
    COMPONENT(SingleClickButton)
public:
    void OnClick(const Engine::Pointer& pointer) override;
};

} // namespace Gui
