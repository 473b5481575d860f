#include "ui/lists/ScrollBarUtils.h"

#include "engine/stage/SceneObject.h"
#include "framework/ComponentUtils.h"
#include "framework/EventSystemUtils.h"

namespace Gui {
namespace {

constexpr float ScrollLeapTime = 0.5f;  // fraction of the remaining distance covered per frame
constexpr float ScrollSizeValue = 0.2f; // minimum length of the handle
constexpr float Near = 0.001f;          // counts as arrived

} // namespace

COMPONENT_TYPE(ScrollBarUtils, Engine::Component, CHILD_PATH("Scrollbar"),
               CHILD_PATH("Buttons/ScrollUpButton"), CHILD_PATH("Buttons/ScrollDownButton"),
               OPERATION(OnUpdateScrollRect));

void ScrollBarUtils::Init() {
    const auto find = [this](const char* path) {
        return Core::ComponentUtils::SafeGetComponent<Engine::Button>(Host().Find(path));
    };
    m_scrollbar = Host().Find("Scrollbar")->GetComponent<Engine::ScrollBar>();
    m_scrollUpButton = find("Buttons/ScrollUpButton");
    m_scrollDownButton = find("Buttons/ScrollDownButton");
    const auto listen = [this](const Engine::Ref<Engine::Button>& button, void (ScrollBarUtils::*step)()) {
        if (!button) return;
        button->Clicked.RemoveAll();
        UiEventExtensions::AddListenerCheckEventSystem(button->Clicked, this,
                                                       [this, step] { (this->*step)(); });
    };
    listen(m_scrollUpButton, &ScrollBarUtils::OnScrollUp);
    listen(m_scrollDownButton, &ScrollBarUtils::OnScrollDown);
}

void ScrollBarUtils::SetScrollValue(float value) {
    if (!m_scrollbar) Init();
    m_scrollbar->SetValue(value);
}

void ScrollBarUtils::ScrollbarButtonSizeAutoAdjust(bool isScrollValueReset) {
    if (isScrollValueReset) ScrollbarValueReset();
    UpdateScrollbarButtonSize();
}

void ScrollBarUtils::UpdateScrollbarButtonSize() {
    if (!m_scrollbar) Init();
    m_scrollbar->SetHandleSize(std::clamp(m_scrollbar->HandleSize(), ScrollSizeValue, 1.0f));
}

void ScrollBarUtils::SetControls(bool areInteractable) {
    if (m_scrollbar) m_scrollbar->SetInteractable(areInteractable);
    if (m_scrollUpButton) m_scrollUpButton->SetInteractable(areInteractable);
    if (m_scrollDownButton) m_scrollDownButton->SetInteractable(areInteractable);
}

void ScrollBarUtils::Step(float by) {
    if (!m_scrollbar) return;
    SetControls(false);
    const float endOfBar = by > 0 ? 1 : 0;
    StartRoutine(Move(this, m_scrollbar->Value() + by, endOfBar));
}

Engine::Routine ScrollBarUtils::Move(Engine::Ref<ScrollBarUtils> self, float target, float end) {
    const Engine::Ref<Engine::ScrollBar> bar = self->m_scrollbar;
    // A target beyond the end can't be reached.
    while (std::abs(bar->Value() - target) > Near && bar->Value() != end) {
        co_await Engine::EndOfFrame();
        bar->SetValue(bar->Value() + (target - bar->Value()) * ScrollLeapTime);
    }
    self->SetControls(true);
}

} // namespace Gui
