#pragma once

// The game does not use this file yet.

#include "engine/stage/Component.h"

namespace Gui {

// Moves the caret of its object's input field to a fixed height whenever the field is selected.
class InputFieldCaretAdjustment : public Engine::Component {
    COMPONENT(InputFieldCaretAdjustment)
public:
    void OnStart() override;

private:
    void MoveCaret();

    float m_baseCaretY = 0; // height of the text
    float m_addCaretY = 0;
};

} // namespace Gui
