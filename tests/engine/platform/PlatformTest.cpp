#include "engine/platform/Platform.h"

#include "engine/Log.h"
#include "engine/ProgramWide.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace PlatformTests {

using namespace Engine;

class Recorder : public Platform {
public:
    std::vector<std::string> Launched, Shown;

protected:
    bool Launch(const std::string& address) override {
        Launched.push_back(address);
        return true;
    }
    void ShowNotification(const std::string& text) override { Shown.push_back(text); }
    void HideNotifications() override { Shown.clear(); }
};

TEST(PlatformTest, OpensOnlyWebMailAndStoreAddresses) {
    const auto recorder = std::make_shared<Recorder>();
    Platform::SetCurrent(recorder);
    const std::vector<std::string> good = {"https://example.com/a?b=c&d", "HTTP://example.com/",
                                           "mailto:help@example.com?subject=%E5%95%8F",
                                           "market://details?id=a.b"};
    for (const std::string& address : good) EXPECT_TRUE(Platform::Current().OpenAddress(address));
    for (const std::string address :
         {"", "file:///etc/passwd", "javascript:alert(1)", "/usr/bin/true", "--help", "-x:https://a",
          "smb://a/b", "https://a b", "https://a\n", " https://a", "example.com"})
        EXPECT_FALSE(Platform::Current().OpenAddress(address)) << address;
    EXPECT_EQ(recorder->Launched, good);
    EndProgram();
}

TEST(PlatformTest, ShowsDueNoticesOnce) {
    Recorder device;
    device.ScheduleNotification("cancelled", 1000);
    device.CancelNotifications();
    device.ScheduleNotification("first", 2000);
    device.ScheduleNotification("over when the machine wakes up", 2500, 9000);
    device.ScheduleNotification("second", 3000);
    device.ShowDueNotifications(1999);
    EXPECT_TRUE(device.Shown.empty());
    for (const int64_t now : {2000, 2001, 9000}) device.ShowDueNotifications(now);
    EXPECT_EQ(device.Shown, (std::vector<std::string>{"first", "second"}));
    device.CancelNotifications(); // the player is back and has read them
    EXPECT_TRUE(device.Shown.empty());
}

class Desktop : public Platform {
protected:
    bool HasDesktop() const override { return true; }
};

// Replaces the program that shows desktop notifications with a script of the same name, in a folder of its
// own.
class DesktopTest : public testing::Test {
protected:
    DesktopTest() {
        std::filesystem::remove_all(m_folder);
        std::filesystem::create_directories(m_folder);
        setenv("PATH", m_folder.c_str(), 1);
    }
    ~DesktopTest() override {
        setenv("PATH", m_path.c_str(), 1);
        std::filesystem::remove_all(m_folder);
    }
    // The script keeps a file while its notification is visible and, like the real program, runs until it is
    // interrupted. Returns false if programs can't be run in the folder for temporary files.
    bool Install() const {
        const std::filesystem::path program = m_folder / "notify-send";
        std::ofstream(program) << "#!/bin/sh\ncd " << m_folder
                               << "\ntrap '/bin/rm notice; exit' INT\n: > notice\n"
                                  "while :; do /bin/sleep 0.01; done\n";
        std::filesystem::permissions(program, std::filesystem::perms::owner_all);
        return access(program.c_str(), X_OK) == 0;
    }
    bool Waits(bool isShown) const {
        for (int left = 1000; left > 0; --left) {
            if (std::filesystem::exists(m_folder / "notice") == isShown) return true;
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
        return false;
    }

    static void Show(Platform& desktop) {
        desktop.ScheduleNotification("体力が全回復しました", 0);
        desktop.ShowDueNotifications(1);
    }

private:
    const std::filesystem::path m_folder = std::filesystem::path(testing::TempDir()) / "desktop";
    const std::string m_path = getenv("PATH");
};

TEST_F(DesktopTest, NoticesCloseOnReturnAndWhenTheGameIsKilled) {
    if (!Install()) GTEST_SKIP() << "programs can't be run in " << testing::TempDir();
    Desktop desktop;
    Show(desktop);
    EXPECT_TRUE(Waits(true));
    desktop.CancelNotifications();
    EXPECT_TRUE(Waits(false));

    const pid_t game = fork();
    if (game == 0) {
        Show(desktop);
        pause();
    }
    EXPECT_TRUE(Waits(true));
    kill(game, SIGKILL);
    EXPECT_TRUE(Waits(false));
    waitpid(game, nullptr, 0);
}

TEST_F(DesktopTest, LogsThatTheNotificationProgramIsMissing) {
    std::string heard;
    Log::SetListener([](LogLevel, std::string_view message,
                        void* context) { static_cast<std::string*>(context)->assign(message); },
                     &heard);
    Desktop desktop;
    // A notification cancelled before its program starts logs nothing, so each attempt waits longer.
    for (int wait = 10; heard.empty() && wait < 10'000; wait *= 2) {
        Show(desktop);
        std::this_thread::sleep_for(std::chrono::milliseconds(wait));
        desktop.CancelNotifications();
    }
    Log::SetListener(nullptr, nullptr);
    EXPECT_EQ(heard, "can't show notifications: notify-send is missing");
}

} // namespace PlatformTests
