#pragma once

#include "features/notification/records/NotificationSettingsModel.h"

#include <limits>
#include <string>
#include <vector>

namespace LocalNotification {

// A notification, scheduled by the device's clock.
struct LocalNotificationModel {
    LocalNotificationType Type{};
    std::string Id; // what it is about, such as an expedition; by default the name of its type
    std::string Message;
    int64_t FireTime = 0;                                  // milliseconds of Unix time
    int64_t EndTime = std::numeric_limits<int64_t>::max(); // outdated from then on

    std::string ToString() const; // for the log
};

// The notifications that the device shows while the game is paused. They are scheduled from the player's data
// when it pauses, and cancelled when it resumes, since the player then sees everything in the game.
struct LocalNotificationHelper {
    static void Initialize(); // once the player's data is loaded
    static void RegisterAll();
    static void UnregisterAll();

    // All notifications that follow from the player's data, wanted or not.
    static std::vector<LocalNotificationModel> GetReservations();
    // Whether the settings allow it. The reminder after a long absence is always sent.
    static bool IsWanted(const LocalNotificationModel& notice);
    static LocalNotificationTime GetNotificationTime(int64_t fireTime);
};

} // namespace LocalNotification
