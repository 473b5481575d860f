#pragma once

#include "features/expedition/screens/ExpeditionMembers.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class OpacityGroup;
} // namespace Engine

namespace Gui::Expedition {

class ExpeditionCharacterStatusHandler;

// Shows how the five members have grown on an expedition. After a short while, a tap continues.
class ExpeditionCharacterStatusView : public Core::BaseBehaviour {
    COMPONENT(ExpeditionCharacterStatusView)
public:
    void OpenCharacterStatusView(const ExpeditionMembers& before, const ExpeditionMembers& after,
                                 Callback closed);

private:
    void OpenFinished();
    void OnClickScreenMask();

    Engine::Ref<Engine::SceneObject> m_Window;
    std::vector<Engine::Ref<ExpeditionCharacterStatusHandler>> m_ExpeditionCharacterStatusHandlers;
    Engine::Ref<Engine::Button> m_screenMask;
    Engine::Ref<Engine::OpacityGroup> m_TapMessageCG;
    Callback m_callback;
};

} // namespace Gui::Expedition
