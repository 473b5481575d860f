#include "ui/lists/ListWindow.h"

#include "engine/stage/SceneObject.h"

#include <algorithm>

namespace Gui {

COMPONENT_TYPE(ListWindow, Engine::Component, FIELD("rows", m_rows));

void ListWindow::OnLateUpdate() {
    constexpr float MinListHeight = 100; // room for the message in place of an empty list
    const Engine::Vector2 size = Host().Size();
    m_maxHeight = std::max(m_maxHeight, size.Y); // the original height, as the window only shrinks from there
    const float heightAroundList = size.Y - m_rows->Parent()->Size().Y;
    const float height = std::min(heightAroundList + std::max(m_rows->Size().Y, MinListHeight), m_maxHeight);
    if (height != size.Y) Host().SetSize({size.X, height});
}

} // namespace Gui
