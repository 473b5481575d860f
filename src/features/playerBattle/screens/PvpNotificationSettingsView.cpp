#include "features/playerBattle/screens/PvpNotificationSettingsView.h"

#include "ui/buttons/TogglePair.h"

namespace Gui::Pvp {

COMPONENT_TYPE(PvpNotificationSettingsView, PopupWindowBase, FIELD("morning", morning),
               FIELD("afternoon", afternoon), FIELD("evening", evening), FIELD("midnight", midnight));

using Kind = LocalNotification::LocalNotificationType;
using Time = LocalNotification::LocalNotificationTime;

std::array<PvpNotificationSettingsView::Switch, 4> PvpNotificationSettingsView::Switches() const {
    return {{{morning, Time::Morning},
             {afternoon, Time::Afternoon},
             {evening, Time::Evening},
             {midnight, Time::Midnight}}};
}

void PvpNotificationSettingsView::OnCreated() {
    Initialize();
    for (const auto& [toggle, time] : Switches())
        toggle->AddListener(this, [this, time = time](bool isOn) { // for both kinds of battle points
            settings.Set(Kind::BPMax, time, isOn);
            settings.Set(Kind::RPMax, time, isOn);
        });
}

void PvpNotificationSettingsView::Initialize() {
    const auto saved = LocalNotification::NotificationSettingsModel::GetSettings();
    for (const auto& [toggle, time] : Switches()) toggle->SetIsOn(saved.IsOn(Kind::BPMax, time));
    settings = saved; // the toggles' callbacks have just changed it
}

void PvpNotificationSettingsView::OnOpen() {
    PopupWindowBase::OnOpen();
    Initialize();
}

void PvpNotificationSettingsView::OnClose() {
    PopupWindowBase::OnClose();
    settings.SaveSettings();
}

} // namespace Gui::Pvp
