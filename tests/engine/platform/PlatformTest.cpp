#include "engine/platform/Platform.h"

#include "engine/ProgramWide.h"

#include <gtest/gtest.h>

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
    void ShowNotice(const std::string& text) override { Shown.push_back(text); }
    void HideNotices() override { Shown.clear(); }
};

TEST(PlatformTest, OpensPagesMailsAndTheStoreAlone) {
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

TEST(PlatformTest, NoticesComeOnceWhenTheyAreDue) {
    Recorder device;
    device.PlanNotice("cancelled", 1000);
    device.CancelNotices();
    device.PlanNotice("first", 2000);
    device.PlanNotice("second", 3000);
    device.ShowDueNotices(1999);
    EXPECT_TRUE(device.Shown.empty());
    for (const int64_t now : {2000, 2001, 9000}) device.ShowDueNotices(now);
    EXPECT_EQ(device.Shown, (std::vector<std::string>{"first", "second"}));
    device.CancelNotices(); // the player is back: they have been read
    EXPECT_TRUE(device.Shown.empty());
}

} // namespace PlatformTests
