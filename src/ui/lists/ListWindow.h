#pragma once

#include "engine/stage/Component.h"

namespace Gui {

// Makes a window as tall as the list in it, up to its original height. Everything in the window must be
// anchored to its edges, and the list's view stretched between them. An empty list leaves room for the
// message that is shown instead.
//
//     with: {ListWindow: {rows: List/View/Content}}
class ListWindow : public Engine::Component {
    COMPONENT(ListWindow)
public:
    void OnLateUpdate() override;

private:
    Engine::Ref<Engine::SceneObject> m_rows;
    float m_maxHeight = 0; // its original height
};

} // namespace Gui
