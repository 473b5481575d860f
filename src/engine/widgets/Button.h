#pragma once

#include "engine/Event.h"
#include "engine/stage/BoundCall.h"
#include "engine/widgets/Selectable.h"

namespace Engine {

class Button : public Selectable, public ClickListener {
    COMPONENT(Button)
public:
    // Fired by a tap, after the calls that the scene file binds.
    Event<> Clicked;

    // Acts as if tapped, even while the button doesn't react to taps.
    void Press();

    void OnClick(const Pointer&) override {
        if (Reacts()) Press();
    }

private:
    std::vector<BoundCall> m_clicks;
};

} // namespace Engine
