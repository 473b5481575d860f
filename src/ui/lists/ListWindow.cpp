#include "ui/lists/ListWindow.h"

#include "engine/stage/SceneObject.h"

#include <algorithm>

namespace Gui {

COMPONENT_TYPE(ListWindow, Engine::Component, FIELD("rows", m_rows));

void ListWindow::OnLateUpdate() {
    constexpr float Words = 100;
    const Engine::Vector2 size = Host().Size();
    m_maxHeight = std::max(m_maxHeight, size.Y);
    const float besides = size.Y - m_rows->Parent()->Size().Y;
    const float height = std::min(besides + std::max(m_rows->Size().Y, Words), m_maxHeight);
    if (height != size.Y) Host().SetSize({size.X, height});
}

} // namespace Gui
