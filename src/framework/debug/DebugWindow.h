#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Core {

// For developers: the end of the DebugLog on a label, through all scenes, with a button that empties it and
// one that chooses the level.
class DebugWindow : public BaseBehaviour {
    COMPONENT(DebugWindow)
public:
    void OnCreated() override;
    void OnUpdate() override;

private:
    size_t m_lineCount = 20;
    Engine::Ref<Engine::Label> m_lines, m_level;
    Engine::Ref<Engine::Button> m_reset, m_nextLevel;
};

} // namespace Core
