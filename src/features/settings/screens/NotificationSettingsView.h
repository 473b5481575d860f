#pragma once

#include "features/notification/records/NotificationSettingsModel.h"
#include "ui/PopupWindowBase.h"

#include <array>

namespace Gui {
class TogglePair;
}

namespace Gui::OtherSetting {

// Settings for notifications while the game isn't running. Saved when the window closes.
class NotificationSettingsView : public PopupWindowBase {
    COMPONENT(NotificationSettingsView)
public:
    void OnCreated() override;

protected:
    void OnOpen() override;
    void OnClose() override;
    Core::SeType CloseSound() const override { return Core::SeType::None; }

private:
    void Initialize();
    std::array<Engine::Ref<TogglePair>, 5> Toggles() const;

    Engine::Ref<TogglePair> staminaToggle, equipDevelopToggle, expeditionToggle, limitQuestToggle,
        goldCollectToggle;
    LocalNotification::NotificationSettingsModel settings;
};

// Turns videos with rewards on or off. Saved at once.
class AdSettingView : public PopupWindowBase {
    COMPONENT(AdSettingView)
public:
    void OnCreated() override;

private:
    Core::SeType CloseSound() const override { return Core::SeType::None; }

    Engine::Ref<TogglePair> _adEnableToggle;
};

} // namespace Gui::OtherSetting
