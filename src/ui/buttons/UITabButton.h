#pragma once

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"

namespace Gui {

// Shows a tab as selected or not.
class UITabButton : public Engine::Component {
    COMPONENT(UITabButton)
public:
    void SetOnImage(bool on);
    void SetText(const std::string& text);

private:
    Engine::Ref<Engine::Image> m_onImage, m_offImage;
    Engine::Ref<Engine::Label> m_textLabel;
};

} // namespace Gui
