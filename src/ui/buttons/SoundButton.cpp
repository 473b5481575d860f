#include "ui/buttons/SoundButton.h"

#include "framework/sound/SoundManager.h"

namespace Gui {

COMPONENT_TYPE(SoundButton, SingleClickButton, FIELD("sound", m_seType));

void SoundButton::OnClick(const Engine::Pointer& pointer) {
    const Core::SeType sound = m_seType; // a copy: the tap may destroy this button
    SingleClickButton::OnClick(pointer);
    if (const auto sounds = Core::Sound::SoundManager::Instance()) sounds->PlaySe(sound);
}

} // namespace Gui
