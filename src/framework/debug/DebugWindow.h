#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Label;
class ScrollView;
} // namespace Engine

namespace Core {

// For developers: shows the DebugLog at the top left of the screen in all scenes, with buttons to clear it
// and to choose the level. New lines scroll into view.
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
