#include "engine/stage/Stage.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/InputField.h"
#include "features/friend/FriendSort.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "tests/play/Tour.h"
#include "ui/windows/SortTypeModel.h"

#include <gtest/gtest.h>

namespace Play {

class FriendScreenTest : public testing::Test {
protected:
    FriendScreenTest() {
        Player.ComeHome();
        Player.TapInSideMenu("盟友");
        Player.WaitFor("まとめて祝福");
        Player.Wait(0.5f);
    }
    bool CanTap(const std::string& button) {
        return Player.Find(button)->GetComponent<Engine::Button>()->IsInteractable();
    }
    void ExpectMessage(const std::string& words, const std::string& button) {
        Player.WaitFor(words);
        Player.Tap(button);
        Player.WaitUntilGone(words);
    }

    LocalServer Server;
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(FriendScreenTest, GreetsAndRejectsAllAtOnce) {
    Server.Faults().Next("friend/greet", Server::Fault::Status(10043)); // fails without a message
    Player.Tap("All/Greet");
    Player.Wait(1);
    Player.Tap("All/Greet");
    ExpectMessage("2人へ祝福を送りました\n銀貨200枚獲得\n盟友Pt20獲得", "確認");
    EXPECT_FALSE(CanTap("All/Greet"));
    EXPECT_EQ(Core::DataManager::Instance().GetData(Core::DataTransferKeys::RegistKeyForMissionCheck), true);
    Player.Tap("All/Receive");
    Player.Tap("はい");
    ExpectMessage("1件分の祝福を受け取りました\nプレゼントボックスよりご確認ください", "確認");
    EXPECT_FALSE(CanTap("All/Receive"));

    Player.Tap("Tabs/Unapproved");
    Player.Tap("All/Reject");
    Player.Tap("いいえ");
    Player.WaitUntilGone("いいえ");
    Server.Faults().Next("friend/reject", Server::Fault::Status(10004));
    Player.Tap("All/Reject");
    ExpectMessage("未承認の申請を全て拒否しますか？", "はい");
    ExpectMessage("処理の実行中にエラーが発生しました\n時間をおいてから再度お試しください", "戻る");
    Player.Tap("All/Reject");
    Player.Tap("はい");
    ExpectMessage("全ての未承認を申請を拒否しました", "確認");
    Player.WaitFor("まだだれもいません");
    EXPECT_FALSE(Player.Sees("Unapproved/Badge"));
}

TEST_F(FriendScreenTest, MarkupInNamesIsShownLiterally) {
    Core::LibraryManager::Instance()
        .GetLibrary<CoreManager::Friend::FriendManager>()
        ->ApprovedFriends.at(0)
        ->UserName = "<size=99>";
    Player.Tap("Tabs/Unapproved");
    Player.Tap("Tabs/Friends");
    Player.Tap("<size=99>");
    Player.Tap("祝福する");
    ExpectMessage("<\u2060size=99>さんへ祝福を送りました\n銀貨100枚獲得\n盟友Pt10獲得", "確認");
}

TEST_F(FriendScreenTest, SearchFindsOnlyOtherPlayers) {
    Player.Tap("All/Search");
    Player.Tap("Search/Search");
    ExpectMessage("IDを入力してください", "Alert/Canvas/Window/Buttons/No");
    Player.Tap("Search/Field");
    Player.Type("100000001");
    Player.Tap("Search/Search");
    ExpectMessage("これはあなたのIDです\n探すIDを入力してください", "Alert/Canvas/Window/Buttons/No");
    Player.Tap("Search/Field");
    Player.Type("9");
    Player.Tap("Search/Search");
    ExpectMessage("対象IDのユーザは見つかりませんでした", "Alert/Canvas/Window/Buttons/No");
    EXPECT_EQ(Player.Find("Search/Field")->GetComponent<Engine::InputField>()->Text(), "1000000019");
    Player.Tap("Search/Back");
    Player.WaitUntilGone("Search/Back");
    EXPECT_TRUE(CanTap("All/Search"));
}

TEST_F(FriendScreenTest, MenuLeadsHomeFromAFriendsProfile) {
    Player.Tap("カナデ");
    Server.Faults().Next("friend/getProfile", Server::Fault::Status(10016));
    Player.Tap("町を訪ねる");
    ExpectMessage("町情報の取得に失敗しました\n時間をおいてから再度お試しください",
                  "Alert/Canvas/Window/Buttons/No");
    Player.Tap("町を訪ねる");
    Player.Tap("FriendTown/Profile");
    Player.WaitFor("盟友解除");
    Player.Wait(0.5f);
    Player.Tap("Header/Home");
    Player.Tap("ToHome");
    Player.WaitFor("Home/Player");
    Player.Wait(1);
    const std::vector<std::string> scenes = Engine::Stage::Current().GetScenes().LoadedNames();
    EXPECT_EQ(scenes, std::vector<std::string>{"Home"});
    Player.Tap("Home/Player"); // shows the player's own profile again
    Player.WaitFor("ChangeLeader");
    EXPECT_FALSE(Player.Sees("盟友解除"));
    EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{});
}

TEST_F(FriendScreenTest, CanBeLeftWhenTheListsFailToLoad) {
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
    Server.Faults().Next("friend/getFriendData", Server::Fault::Status(18901));
    Player.TapInSideMenu("盟友");
    ExpectMessage("現在、この機能は利用できません", "Alert/Canvas/Window/Buttons/No");
    Player.Tap("Header/Return");
    Player.WaitFor("Home/Player");
}

TEST(FriendSortTest, DescendingPutsOldDatesAndHighLevelsFirst) {
    using CoreManager::Friend::FriendModel;
    CoreManager::Friend::FriendManager::FriendList friends;
    for (const auto& [name, date, rank] :
         {std::tuple("a", "2026", 5), std::tuple("b", "", 9), std::tuple("c", "2025", 5)})
        friends.push_back(Engine::MakePtr<FriendModel>(
            FriendModel{.UserRank = rank, .UserName = name, .ApplyDate = "", .ApproveDate = date}));
    const struct {
        Gui::SortTypeModel Sort;
        bool AreRequests;
        const char* Order;
    } cases[] = {{{0, true}, false, "bca"}, {{0, false}, false, "acb"}, {{0, true}, true, "abc"},
                 {{2, true}, false, "bac"}, {{2, false}, false, "acb"}, {{7, true}, false, "abc"}};
    for (const auto& [sort, areRequests, order] : cases) {
        std::string names;
        for (const auto& other : SortFriends(friends, sort, areRequests)) names += other->UserName;
        EXPECT_EQ(names, order) << sort.SortIndex << sort.Descend;
    }
}

} // namespace Play
