#include "ui/buttons/SingleClickButton.h"

namespace Gui {

COMPONENT_TYPE(SingleClickButton, Engine::Button);

void SingleClickButton::OnClick(const Engine::Pointer& pointer) {
    const bool isMouseOrFirstFinger = pointer.Id <= 0;
    if (isMouseOrFirstFinger) Button::OnClick(pointer);
}

} // namespace Gui
