#pragma once

#include "engine/input/Pointer.h"
#include "engine/stage/Component.h"

#include <string>

namespace Gui {

// Belongs on a button's object. While the button is disabled, a tap shows how to unlock it.
class LockedHint : public Engine::Component, public Engine::ClickListener {
    COMPONENT(LockedHint)
public:
    void OnClick(const Engine::Pointer&) override;
    void SetText(std::string text) { m_text = std::move(text); }

private:
    std::string m_text;
};

} // namespace Gui
