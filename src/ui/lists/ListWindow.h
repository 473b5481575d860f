#pragma once

#include "engine/stage/Component.h"

namespace Gui {

// A window that is as tall as the list on it, up to the height that it was made with. What it bears hangs on
// its edges, and the list's view between them. An empty list leaves room for the words that stand there
// instead.
//
//     with: {ListWindow: {rows: List/View/Content}}
class ListWindow : public Engine::Component {
    COMPONENT(ListWindow)
public:
    void OnLateUpdate() override;

private:
    Engine::Ref<Engine::SceneObject> m_rows;
    float m_most = 0; // its height with a list that fills it
};

} // namespace Gui
