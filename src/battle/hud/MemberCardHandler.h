#pragma once

#include "engine/stage/SceneObject.h"

namespace Engine {
class LayoutEntry;
}

namespace Gui::Battle {

// Enlarges a card while its skill is ready; the others make room.
class MemberCardHandler : public Engine::Component {
    COMPONENT(MemberCardHandler)
public:
    void ChoiceMember() { SetScale(m_selectedScaleSize); }
    void ResetChoiceMemeber() { SetScale(1); }
    void OnCreated() override { ResetChoiceMemeber(); }

private:
    void SetScale(float scale);

    static constexpr Engine::Vector2 m_defaultSize{199, 119};
    static constexpr float m_selectedScaleSize = 1.2f;
    Engine::Ref<Engine::SceneObject> m_childOffset;
    Engine::Ref<Engine::LayoutEntry> m_memberLayoutElement;
};

} // namespace Gui::Battle
