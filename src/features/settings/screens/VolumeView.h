#pragma once

#include "ui/PopupWindowBase.h"

namespace Engine {
class Slider;
}

namespace Gui {
class TogglePair;
}

namespace Gui::OtherSetting {

// How loud the game is. All is heard at once; only the close button keeps it, a touch beside the window takes
// it back.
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
