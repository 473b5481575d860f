#include "ui/buttons/SingleClickButton.h"

namespace Gui {

COMPONENT_TYPE(SingleClickButton, Engine::Button);

void SingleClickButton::OnClick(const Engine::Pointer& pointer) {
    if (pointer.Id <= 0) Button::OnClick(pointer);
}

} // namespace Gui
