#pragma once

#include "engine/data/Json.h"

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

namespace LocalNotification {

// The kinds of notifications that the device can show while the game doesn't run. One bit each.
enum class LocalNotificationType : int32_t {
    None = 0,
    StaminaMax = 1,
    BPMax = 2, // battle points
    CPMax = 4, // raid points
    EquipmentCreate = 8,
    ExpeditionFinish = 16,
    LimitedQuestStart = 32,
    Comeback = 64,
    RPMax = 128, // points of ranked battles
    CollectGoldMax = 256,
    Default = 511,
};

// Parts of the day. One bit each.
enum class LocalNotificationTime : int32_t {
    None = 0,
    Morning = 1,   // 08:00 to 12:00
    Afternoon = 2, // to 18:00
    Evening = 4,   // to 23:00
    Midnight = 8,  // to 08:00
    Default = 7,
    All = 15,
};

std::string NameOf(LocalNotificationType type);

// Which notifications the player wants, and when.
class NotificationSettingsModel {
public:
    using Type = LocalNotificationType;
    using Time = LocalNotificationTime;

    NotificationSettingsModel();                                // the defaults
    explicit NotificationSettingsModel(std::string_view saved); // the defaults if it can't be read
    std::string ToJson() const;

    // The settings on this device.
    static NotificationSettingsModel GetSettings();
    void SaveSettings() const;

    void On(Type type) { Set(type, true); }
    void Off(Type type) { Set(type, false); }
    void Set(Type type, bool isOn);
    void Set(Type type, Time time, bool isOn);
    bool IsOn(Type type) const;
    bool IsOn(Type type, Time time) const; // whether both the type and the time are on

    friend bool operator==(const NotificationSettingsModel&, const NotificationSettingsModel&) = default;

private:
    int32_t notificationFlags = 0;
    std::map<Type, int32_t> timeMap;
};

} // namespace LocalNotification
