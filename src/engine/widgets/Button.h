#pragma once

#include "engine/Event.h"
#include "engine/stage/BoundCall.h"
#include "engine/widgets/Selectable.h"

namespace Engine {

class Button : public Selectable, public ClickListener {
    COMPONENT(Button)
public:
    // A tap while the button reacts; what the scene file binds comes first.
    Event<> Clicked;

    // As if it were tapped, whether it reacts or not.
    void Press();

    void OnClick(const Pointer&) override {
        if (Reacts()) Press();
    }

private:
    std::vector<BoundCall> m_clicks;
};

} // namespace Engine
