#pragma once

#include "features/notification/NotificationSettingsModel.h"
#include "ui/PopupWindowBase.h"

#include <vector>

namespace Gui {
class TogglePair;
}

namespace Gui::OtherSetting {

// Of what the device tells the player while the game doesn't run. Kept when the window closes.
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

    Engine::Ref<TogglePair> staminaToggle, equipDevelopToggle, expeditionToggle, limitQuestToggle,
        goldCollectToggle;
    LocalNotification::NotificationSettingsModel settings;
};

// Whether videos are offered for rewards. Kept at once.
class AdSettingView : public PopupWindowBase {
    COMPONENT(AdSettingView)
public:
    void OnCreated() override;

private:
    Core::SeType CloseSound() const override { return Core::SeType::None; }

    Engine::Ref<TogglePair> _adEnableToggle;
};

} // namespace Gui::OtherSetting
