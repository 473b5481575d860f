#include "ui/buttons/SoundToggle.h"

#include "framework/sound/SoundManager.h"

namespace Gui {

COMPONENT_TYPE(SoundToggle, Engine::Toggle, FIELD("onSound", m_onSe), FIELD("offSound", m_offSe));

void SoundToggle::OnClick(const Engine::Pointer& pointer) {
    const Engine::Ref<SoundToggle> self(this);
    Toggle::OnClick(pointer);
    const auto sounds = Core::Sound::SoundManager::Instance();
    if (self && sounds) sounds->PlaySe(IsOn() ? m_onSe : m_offSe); // the tap may have destroyed this toggle
}

} // namespace Gui
