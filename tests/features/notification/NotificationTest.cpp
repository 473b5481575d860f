#include "engine/text/DateTime.h"
#include "features/notification/LocalNotificationHelper.h"

#include <gtest/gtest.h>

namespace LocalNotification {
namespace {

using Model = NotificationSettingsModel;
using Type = LocalNotificationType;
using Time = LocalNotificationTime;

TEST(NotificationSettings, AreSavedByName) {
    EXPECT_EQ(
        Model().ToJson(),
        R"({"BPMax":"Default","CollectGoldMax":"All","Comeback":"All","CPMax":"All","Default":"All",)"
        R"("EquipmentCreate":"All","ExpeditionFinish":"All","flags":"Default","LimitedQuestStart":"All",)"
        R"("None":"All","RPMax":"Default","StaminaMax":"All"})");
    Model settings;
    settings.Off(Type::StaminaMax);
    settings.Set(Type::CPMax, Time::Default, false);
    EXPECT_EQ(Model(settings.ToJson()), settings);
    EXPECT_EQ(Model("nonsense"), Model());
}

TEST(NotificationSettings, AreReadFromOlderSaves) {
    const Model settings(
        R"({"flags": "StaminaMax, CPMax", "StaminaMax": "Morning,,Evening, Soon", "CPMax": "12"})");
    EXPECT_TRUE(settings.IsOn(Type::StaminaMax, Time::Morning));
    EXPECT_FALSE(settings.IsOn(Type::StaminaMax, Time::Afternoon));
    EXPECT_TRUE(settings.IsOn(Type::CPMax, Time::Midnight));
    EXPECT_FALSE(settings.IsOn(Type::BPMax));
    EXPECT_TRUE(settings.IsOn(Type::CollectGoldMax, Time::All)); // didn't exist at that time
}

TEST(LocalNotification, MapsTimesToPartsOfTheDay) {
    const auto at = [](const char* time) {
        const auto wanted = Engine::DateTime::Parse(time, "HH:mm:ss").TimeOfDay();
        const auto midnight = Engine::DateTime::DeviceTimeOfUnix(1'800'000'000).TimeOfDay();
        return (1'800'000'000 + static_cast<int64_t>((wanted - midnight).TotalSeconds())) * 1000;
    };
    EXPECT_EQ(LocalNotificationHelper::GetNotificationTime(at("07:59:59")), Time::Midnight);
    EXPECT_EQ(LocalNotificationHelper::GetNotificationTime(at("08:00:00")), Time::Morning);
    EXPECT_EQ(LocalNotificationHelper::GetNotificationTime(at("12:00:00")), Time::Afternoon);
    EXPECT_EQ(LocalNotificationHelper::GetNotificationTime(at("22:59:59")), Time::Evening);
    EXPECT_EQ(LocalNotificationHelper::GetNotificationTime(at("23:00:00")), Time::Midnight);
}

} // namespace
} // namespace LocalNotification
