#include "engine/draw/Label.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {
namespace {

void Say(Tourist& tourist, const std::string& text) {
    tourist.Tap("Messages/Field");
    tourist.Type(text);
    tourist.Tap("送信");
    tourist.WaitFor("Item/Own");
}

// Says hello, is answered, and looks at who it was.
const TourStop chat([](Tourist& tourist) {
    tourist.Tap("Chat/Panel/Toggle");
    tourist.WaitFor("Messages/Field");
    tourist.Wait(0.5f);
    Say(tourist, "こんにちは　風はいかが");
    tourist.Wait(31);
    tourist.Look("Chat");
    tourist.Tap("Messages/Settings");
    tourist.WaitFor("非表示リスト");
    tourist.Wait(0.5f);
    tourist.Look("ChatSettings");
    tourist.Tap("閉じる");
    tourist.WaitUntilGone("非表示リスト");
    tourist.Tap("Chat/Panel/Toggle");
    tourist.Wait(1);
});

} // namespace

class ChatTest : public testing::Test {
protected:
    ChatTest() {
        Player.ComeHome();
        Player.Tap("Chat/Panel/Toggle");
        Player.WaitFor("Messages/Field");
        Player.Wait(0.5f);
    }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(ChatTest, SomebodyIsHiddenAndComesBack) {
    Say(Player, "おはよう");
    Player.WaitFor("Item/Other", 40);
    const std::string name = Player.Find("Item/Other/Name")->GetComponent<Engine::Label>()->Text();
    Player.Tap("Item/Other/Bubble");
    Player.WaitFor("非表示にする");
    Player.Wait(0.5f);
    Player.Look("ChatInfo");
    Player.Tap("非表示にする");
    Player.Tap("はい");
    Player.WaitUntilGone(name);
    Player.Tap("Messages/Settings");
    Player.Tap("非表示リスト");
    Player.WaitFor("Hidden/Close");
    Player.Wait(0.5f);
    Player.Look("ChatHidden");
    Player.Tap("Hidden/List/View/Content/0/Card");
    Player.Tap("はい");
    Player.Wait(0.5f);
    Player.Tap("Hidden/Close");
    Player.WaitFor(name);
}

} // namespace Play
