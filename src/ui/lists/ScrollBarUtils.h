#pragma once

// The game does not use this file yet.

#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"

namespace Gui {

// A scroll bar with buttons that move it by a fifth. Its object must contain "Scrollbar", and may contain
// "Buttons/ScrollUpButton" and "Buttons/ScrollDownButton".
class ScrollBarUtils : public Engine::Component {
    COMPONENT(ScrollBarUtils)
public:
    void ScrollbarValueReset() { SetScrollValue(1); }
    void ScrollbarButtonSizeAutoAdjust(bool isScrollValueReset);
    void UpdateScrollbarButtonSize();
    void OnUpdateScrollRect() { UpdateScrollbarButtonSize(); }
    void SetScrollValue(float value);

    void OnScrollUp() { Step(0.2f); }
    void OnScrollDown() { Step(-0.2f); }

    void OnStart() override { Init(); }
    // If the scroll bar was hidden during a step, its controls are still disabled.
    void OnEnabled() override { SetControls(true); }

private:
    void Init();
    void Step(float by);
    void SetControls(bool areInteractable);
    static Engine::Routine Move(Engine::Ref<ScrollBarUtils> self, float target, float end);

    Engine::Ref<Engine::ScrollBar> m_scrollbar;
    Engine::Ref<Engine::Button> m_scrollUpButton, m_scrollDownButton;
};

} // namespace Gui
