#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Label;
class ScrollView;
} // namespace Engine

namespace Core {

// For developers: the DebugLog in the upper left part of the screen, through all scenes, with a button that
// empties it and one that chooses the level. A new line brings the end into view.
class DebugWindow : public BaseBehaviour {
    COMPONENT(DebugWindow)
public:
    void OnCreated() override;
    void OnUpdate() override;

private:
    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Button> m_reset, m_nextLevel;
    Engine::Ref<Engine::Label> m_level;
    Engine::Ref<Engine::ScrollView> m_scroll;
    Engine::Ref<Engine::Label> m_lines; // the content of the scroll view
    int64_t m_shownChanges = -1;
};

} // namespace Core
