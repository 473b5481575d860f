#include "features/settings/screens/VolumeView.h"

#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "ui/buttons/TogglePair.h"

namespace Gui::OtherSetting {

COMPONENT_TYPE(VolumeView, PopupWindowBase, FIELD("music", m_volumeSettingBgmSlider),
               FIELD("effects", m_volumeSettingSeSlider), FIELD("voices", m_volumeSettingVoiceSlider),
               FIELD("mute", m_muteButton), FIELD("reset", m_initButton));

using Core::SeType;
using Core::Sound::SoundManager;

namespace {

SoundManager& Sound() {
    return *SoundManager::Instance();
}

} // namespace

void VolumeView::OnCreated() {
    Sound().SaveVolumeParams(); // restored by a tap beside the window
    ShowVolumes();
    m_volumeSettingBgmSlider->Changed.Add(this, [](float volume) { Sound().SetBgmVolume(volume); });
    m_volumeSettingSeSlider->Changed.Add(this, [](float volume) { Sound().SetSeVolume(volume); });
    m_volumeSettingVoiceSlider->Changed.Add(this, [](float volume) { Sound().SetVoiceVolume(volume); });
    m_muteButton->AddListener(this, [](bool isMute) {
        if (Sound().IsMute() == isMute) return; // set by ShowVolumes, not by the player
        Sound().PlaySe(SeType::MenuSelect);
        if (isMute)
            Sound().MuteOn();
        else
            Sound().MuteOff();
    });
    Listen(m_initButton, [this] { OnInitButton(); });
}

void VolumeView::InitializeEvents() {
    ShowVolumes();
    Listen(closeButton, [this] {
        Sound().SaveVolumeParams();
        Close();
    });
    Listen(backMaskButton, SeType::Cancel, [this] { Close(); }); // undoes unsaved changes
}

void VolumeView::Close() {
    Sound().LoadVolumeParams(); // first, so that the window's closing sound has the saved volume
    PopupWindowBase::Close();
}

void VolumeView::ShowVolumes() {
    m_volumeSettingBgmSlider->SetValue(Sound().BgmVolume());
    m_volumeSettingSeSlider->SetValue(Sound().SeVolume());
    m_volumeSettingVoiceSlider->SetValue(Sound().VoiceVolume());
    m_muteButton->SetIsOn(Sound().IsMute());
}

void VolumeView::OnInitButton() {
    Sound().InitVolumeParams();
    ShowVolumes();
}

} // namespace Gui::OtherSetting
