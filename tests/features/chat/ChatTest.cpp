#include "engine/draw/Label.h"
#include "engine/input/InputDispatcher.h"
#include "engine/widgets/ScrollView.h"
#include "features/home/screens/HomeContext.h"
#include "features/home/screens/HomeView.h"
#include "features/town/widgets/map/TownMap.h"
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

// Says hello, waits for an answer and opens the settings.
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

TEST_F(ChatTest, HiddenPlayersCanBeShownAgain) {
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

TEST_F(ChatTest, LatestMessageStaysInView) {
    const auto seesLast = [this] {
        Player.Wait(0.5f);
        const auto text = Player.Find("message 12");
        if (!text) return false;
        const Engine::Ref<Engine::SceneObject> list = Player.Find("Messages/List");
        return text->WorldPosition().Y > list->WorldPosition().Y - list->Size().Y / 2;
    };
    for (int number = 1; number <= 12; ++number) {
        Player.Tap("Messages/Field");
        Player.Type("message " + std::to_string(number));
        Player.Tap("送信");
        Player.Wait(0.3f);
    }
    EXPECT_TRUE(seesLast());
    Player.Tap("Chat/Panel/Toggle");
    Player.WaitUntilGone("Messages/Field");
    Player.Tap("Chat/Panel/Toggle");
    EXPECT_TRUE(seesLast());
    Player.Tap("Side/Mission"); // the chat stays open on the way back
    Player.WaitFor("まとめて受取");
    Player.Wait(1);
    Player.Tap("Header/Return");
    Player.WaitFor("Messages/Field");
    EXPECT_TRUE(seesLast());
    Player.SavePicture("ChatLong");
}

TEST_F(ChatTest, SeveralMessagesCanBeSentWithTheEnterKey) {
    auto& input = Engine::InputDispatcher::Instance();
    Player.Tap("Messages/Field");
    for (const char* const message : {"おはよう", "いい風ですね"}) {
        Player.Type(message);
        input.PressKey(Engine::InputDispatcher::TextKey::Submit);
        Player.WaitFor(message);
    }
    input.PressKey(Engine::InputDispatcher::TextKey::Submit); // nothing to send: ends the input
    EXPECT_FALSE(input.HasFocus());
}

TEST_F(ChatTest, NewMessagesDoNotScrollWhileReadingOlderOnes) {
    const auto say = [this](int number) {
        Player.Tap("Messages/Field");
        Player.Type("message " + std::to_string(number));
        Player.Tap("送信");
        Player.Wait(0.4f);
    };
    for (int number = 1; number <= 32; ++number) say(number); // more than there is room for
    auto& list = *Player.Find("Messages/List")->GetComponent<Engine::ScrollView>();
    list.SetVerticalPosition(0.5f);
    Player.Wait(0.2f);
    std::string seen;
    for (int number = 32; seen.empty() && number > 0; --number)
        if (Player.Find("message " + std::to_string(number))) seen = "message " + std::to_string(number);
    const float place = Player.Find(seen)->WorldPosition().Y;
    say(33);
    EXPECT_NEAR(Player.Find(seen)->WorldPosition().Y, place, 1);

    list.SetVerticalPosition(0.1f); // nearly at the end
    say(34);
    Player.Wait(0.5f);
    EXPECT_EQ(list.VerticalPosition(), 0);
}

TEST_F(ChatTest, ExplainsPersonalRoomAndDisconnectedState) {
    Player.WaitFor("Item/Other");
    Player.Tap("個人");
    Player.WaitFor("あなた専用のメモです\nほかの人には見えません");
    Say(Player, "将軍には木");
    Player.Tap("全体");
    Player.Tap("Messages/Settings");
    Player.Tap("Connect/Off");
    Player.Tap("閉じる");
    Player.WaitFor("チャットの接続がOFFになっています\n歯車からONにできます");
    EXPECT_FALSE(Player.Sees("Item/Other"));
    Player.Tap("Messages/Settings");
    Player.Tap("Connect/On");
    Player.Tap("閉じる");
    Player.WaitFor("Item/Other");
}

TEST_F(ChatTest, TownMapCannotBeDraggedWhilePanelIsOpen) {
    const auto& map = *Gui::HomeContext::View()->GetTownMap()->mapCameraTouchController;
    Gui::HomeContext::View()->GetTownMap()->mapCameraTouchController->ZoomInTween({}, {});
    Player.Wait(2);
    const auto drag = [&] {
        const Engine::Vector2 before = map.GetCameraPosition();
        Player.Drag({820, 300}, {740, 380});
        Player.Wait(0.5f);
        return map.GetCameraPosition() != before;
    };
    EXPECT_FALSE(drag());
    Player.Tap("Chat/Panel/Toggle");
    Player.Wait(1);
    EXPECT_TRUE(drag());
}

TEST_F(ChatTest, FailedMessagesCanBeSentAgain) {
    Server.Faults().Next("chat/send", Server::Fault::Status(10001));
    Player.Tap("Messages/Field");
    Player.Type("おはよう");
    Player.Tap("送信");
    Player.WaitFor("通信失敗");
    Player.Tap("Alert/Canvas/Window/Buttons/No");
    Player.Tap("送信");
    Player.WaitFor("Item/Own");
    EXPECT_EQ(Player.Find("Item/Own/Bubble/Text")->GetComponent<Engine::Label>()->Text(), "おはよう");
}

} // namespace Play
