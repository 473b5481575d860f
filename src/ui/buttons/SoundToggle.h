#pragma once

#include "engine/widgets/Toggle.h"
#include "framework/sound/SeType.h"

namespace Gui {

class SoundToggle : public Engine::Toggle {
    COMPONENT(SoundToggle)
public:
    void OnClick(const Engine::Pointer& pointer) override;

private:
    Core::SeType m_onSe = Core::SeType::Click;
    Core::SeType m_offSe = Core::SeType::None;
};

} // namespace Gui
