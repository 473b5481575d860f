#pragma once

#include "ui/PopupWindowBase.h"

namespace Engine {
class InputField;
class Label;
} // namespace Engine

namespace Gui {

class FriendView;

// Finds another player by their id.
class FriendSearchView : public PopupWindowBase {
    COMPONENT(FriendSearchView)
public:
    void InitializeEvents() override;

private:
    Core::SeType CloseSound() const override { return Core::SeType::None; }
    void OnSearch();

    Engine::Ref<FriendView> m_view;
    Engine::Ref<Engine::Label> m_displayId;
    Engine::Ref<Engine::InputField> m_inputField;
    Engine::Ref<Engine::Button> m_yesButton;
};

} // namespace Gui
