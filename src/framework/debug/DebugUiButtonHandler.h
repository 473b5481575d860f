#pragma once

#include "engine/input/Pointer.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class OpacityGroup;
}

namespace Core {

// For developers: a button that floats over the game. It can be dragged. Holding it for a second hides it; a
// short tap shows it again and calls SwitchPanel on its ancestors.
class DebugUiButtonHandler : public BaseBehaviour,
                             public Engine::PressListener,
                             public Engine::ClickListener,
                             public Engine::DragListener {
    COMPONENT(DebugUiButtonHandler)
public:
    void Show();
    void Hide();

    void OnPress(const Engine::Pointer& pointer) override;
    void OnRelease(const Engine::Pointer& pointer) override;
    void OnClick(const Engine::Pointer& pointer) override;
    void OnDragBegin(const Engine::Pointer&) override {}
    void OnDrag(const Engine::Pointer& pointer) override;
    void OnDragEnd(const Engine::Pointer&) override {}

private:
    Engine::Routine TimeForPointerDown();

    Engine::Ref<Engine::SceneObject> m_buttonTransform;
    Engine::Ref<Engine::OpacityGroup> m_canvasGroup;
    Engine::RoutineHandle m_holdRoutine;
    bool m_isPointerHolding = false;
    double m_downStartTime = 0; // in real time, which goes on while the game is paused
};

} // namespace Core
