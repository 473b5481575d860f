#pragma once

#include "features/equipment/widgets/BlacksmithEquipmentParameterHandler.h"

namespace Engine {
class Button;
}
namespace Gui {
class StandingCharacter;
}

namespace Gui::Blacksmith {

// Shows the crafted or enhanced piece, and a pleased blacksmith beside it. A tap closes it.
class DevelopResultView : public BlacksmithEquipmentParameterHandler {
    COMPONENT(DevelopResultView)
public:
    void OpenPopup(const UserEquipment& equipment, bool isCrafted);

private:
    void CloseMotionView();

    Engine::Ref<Engine::SceneObject> m_naviChar, m_window, m_picture;
    Engine::Ref<StandingCharacter> m_figure;
    Engine::Ref<Engine::Button> m_bgTapEvent;
};

} // namespace Gui::Blacksmith
