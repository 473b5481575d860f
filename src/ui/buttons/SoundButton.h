#pragma once

#include "framework/sound/SeType.h"
#include "ui/buttons/SingleClickButton.h"

namespace Gui {

// Sounds at every tap, also at one that does nothing.
class SoundButton : public SingleClickButton {
    COMPONENT(SoundButton)
public:
    void OnClick(const Engine::Pointer& pointer) override;

private:
    Core::SeType m_seType = Core::SeType::Click;
};

} // namespace Gui
