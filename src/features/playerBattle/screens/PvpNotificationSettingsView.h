#pragma once

#include "features/notification/records/NotificationSettingsModel.h"
#include "ui/PopupWindowBase.h"

#include <array>
#include <utility>

namespace Gui {
class TogglePair;
}

namespace Gui::Pvp {

// Sets the times of day for notifications that battle points are full. Saved when the window closes.
class PvpNotificationSettingsView : public PopupWindowBase {
    COMPONENT(PvpNotificationSettingsView)
public:
    void OnCreated() override;

protected:
    void OnOpen() override;
    void OnClose() override;

private:
    using Switch = std::pair<Engine::Ref<TogglePair>, LocalNotification::LocalNotificationTime>;

    std::array<Switch, 4> Switches() const;
    void Initialize();

    Engine::Ref<TogglePair> morning, afternoon, evening, midnight;
    LocalNotification::NotificationSettingsModel settings;
};

} // namespace Gui::Pvp
