#pragma once

#include "engine/input/Pointer.h"
#include "engine/stage/Component.h"

#include <string>

namespace Gui {

// Beside a button: a tap tells what opens it, as long as it is closed.
class LockedHint : public Engine::Component, public Engine::ClickListener {
    COMPONENT(LockedHint)
public:
    void OnClick(const Engine::Pointer&) override;
    void SetText(std::string text) { m_text = std::move(text); }

private:
    std::string m_text;
};

} // namespace Gui
