#pragma once

#include "ui/PopupWindowBase.h"

namespace Engine {
class Slider;
}

namespace Gui {
class TogglePair;
}

namespace Gui::OtherSetting {

// The volume settings. Changes are heard at once, but only the close button saves them; a tap beside the
// window undoes them.
class VolumeView : public PopupWindowBase {
    COMPONENT(VolumeView)
public:
    void OnCreated() override;
    void InitializeEvents() override;
    void Close() override;

private:
    void ShowVolumes();
    void OnInitButton();

    Engine::Ref<Engine::Slider> m_volumeSettingBgmSlider, m_volumeSettingSeSlider, m_volumeSettingVoiceSlider;
    Engine::Ref<TogglePair> m_muteButton;
    Engine::Ref<Engine::Button> m_initButton;
};

} // namespace Gui::OtherSetting
