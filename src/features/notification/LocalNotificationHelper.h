#pragma once

#include "features/notification/NotificationSettingsModel.h"

#include <limits>
#include <string>
#include <vector>

namespace LocalNotification {

// A notice that is due at some time of the device's clock.
struct LocalNotificationModel {
    LocalNotificationType Type{};
    std::string Id; // what it tells of: a piece of equipment, an expedition, or all that is of its kind
    std::string Message;
    int64_t FireTime = 0;                                  // milliseconds of Unix time
    int64_t EndTime = std::numeric_limits<int64_t>::max(); // from then on it is no longer true

    std::string ToString() const; // for the log
};

// What the device tells the player while the game is put away. It is worked out from the player's data in
// that moment, and taken back when the game returns: nobody is told of what is in front of their eyes.
struct LocalNotificationHelper {
    static void Initialize(); // from here on the player is known
    static void RegisterAll();
    static void UnregisterAll();

    // All that the player's data promise, wanted or not.
    static std::vector<LocalNotificationModel> GetReservations();
    // By the settings. Who has stayed away for long is always called back.
    static bool IsWanted(const LocalNotificationModel& notice);
    static LocalNotificationTime GetNotificationTime(int64_t fireTime);

    static NotificationSettingsModel GetSettings();
    static void SaveSettings(const NotificationSettingsModel& settings);
    static void SaveSettings(LocalNotificationType type, bool isOn);
};

} // namespace LocalNotification
