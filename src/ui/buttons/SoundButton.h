#pragma once

// The game does not use this file yet.

#include "framework/sound/SeType.h"
#include "ui/buttons/SingleClickButton.h"

namespace Gui {

// Plays a sound on every tap, even if the tap has no other effect.
class SoundButton : public SingleClickButton {
    COMPONENT(SoundButton)
public:
    void OnClick(const Engine::Pointer& pointer) override;

private:
    Core::SeType m_seType = Core::SeType::Click;
};

} // namespace Gui
