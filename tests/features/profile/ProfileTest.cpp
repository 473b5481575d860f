#include "engine/draw/Label.h"
#include "engine/input/InputDispatcher.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "features/profile/widgets/ProfileTextView.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

class ProfileTest : public testing::Test {
protected:
    ProfileTest() {
        Player.ComeHome();
        Open();
    }

    void Open() {
        Player.Tap("Home/Player");
        Player.WaitFor("ChangeLeader");
        Player.Wait(0.5f);
    }
    void Write(const std::string& field, const std::string& text) {
        Player.Tap(field);
        for (int i = 0; i < 30; ++i)
            Engine::InputDispatcher::Instance().PressKey(Engine::InputDispatcher::TextKey::Erase);
        Player.Type(text);
        Player.Wait(0.1f);
    }
    std::string Written(const std::string& field) {
        return Player.Find(field)->GetComponent<Engine::InputField>()->Text();
    }
    void ExpectRefusal(const std::string& words) {
        Player.WaitFor(words);
        Player.Tap("Alert/Canvas/Window/Buttons/No");
        Player.WaitUntilGone(words);
    }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(ProfileTest, RefusesForbiddenWords) {
    Player.Tap("ChangeName");
    Write("Name/Field", " 　 ");
    EXPECT_FALSE(Player.Find("Name/Ok")->GetComponent<Engine::Button>()->IsInteractable());
    Write("Name/Field", "公式ミナト");
    Player.Tap("Name/Ok");
    ExpectRefusal("不正な単語が使用されています");
    EXPECT_EQ(Written("Name/Field"), "");
    int closed = 0;
    Player.Find("Popups/Name")->GetComponent<Gui::ChangeNameView>()->CloseCallback = [&] { ++closed; };
    Player.Tap("Name/Back");
    Player.WaitUntilGone("Name/Back");
    EXPECT_EQ(closed, 1);

    Player.Tap("EditMessage");
    Write("Message/Field", "島の 公式です");
    Player.Tap("Message/Ok");
    ExpectRefusal("不正な単語が使用されています");
    EXPECT_EQ(Written("Message/Field"), "島の公式です");
    Write("Message/Field", "");
    Player.Tap("Message/Ok"); // an empty message is allowed
    Player.WaitUntilGone("Message/Ok");
    EXPECT_EQ(Player.Find("Panel/Message/Text")->GetComponent<Engine::Label>()->Text(), "");
}

TEST_F(ProfileTest, ARefusedNameIsNotShown) {
    const auto shown = [&] { return Player.Find("Top/Panel/Name")->GetComponent<Engine::Label>()->Text(); };
    const std::string before = shown();
    Server.Faults().Next("user/updateConfig", Server::Fault::Status(10));
    Player.Tap("ChangeName");
    Write("Name/Field", "ナギ");
    Player.Tap("Name/Ok");
    Player.Wait(1);
    EXPECT_EQ(shown(), before);
}

TEST_F(ProfileTest, MenuLeadsHomeFromLeaderSelection) {
    Player.Tap("ChangeLeader");
    Player.WaitFor("Info/Change");
    Player.Wait(0.5f);
    EXPECT_FALSE(Player.Find("Info/Change")->GetComponent<Engine::Button>()->IsInteractable());
    Player.Tap("Header/Home");
    Player.Tap("ToHome");
    Player.WaitFor("Home/Player");
    Player.WaitUntilGone("Info/Change");
    Open();
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

} // namespace Play
