#include "features/jumps/Jumps.h"

#include "tests/play/NewPlayerChange.h"
#include "tests/play/Tour.h"

#include <gtest/gtest.h>

namespace Play {

using Gui::MoveScenePoint;
using enum Core::BannerMoveType;

class JumpsTest : public testing::Test {
protected:
    using Place = Core::BannerMoveType;

    JumpsTest() { Player.ComeHome(); }
    void TearDown() override { EXPECT_EQ(Player.TakeErrors(), std::vector<std::string>{}); }

    void Go(Place place, int32_t id, const Gui::ScreenName& from, const std::string& room) {
        Gui::Jumps::Go(place, id, from);
        Player.WaitFor(room, 20);
        Player.Wait(1.2f);
        while (Player.Sees("Tips/Canvas/Viewer/Window/Close")) { // on the first visit
            Player.Tap("Tips/Canvas/Viewer/Window/Close");
            Player.Wait(0.6f);
        }
    }
    void Return() {
        Player.Tap("Header/Return");
        Player.Wait(1.5f);
    }

    // The smithy and the arena are already built.
    LocalServer Server{ContentWith({{"facilities.json", R"({"objectCd": "@bakery")", R"(
        {"objectCd": "@smithy", "facilityId": 3, "x": 5, "y": 14, "level": 1, "exp": 0, "lastReceiveDate": "@now"},
        {"objectCd": "@arena", "facilityId": 4, "x": 13, "y": 14, "level": 1, "exp": 0, "lastReceiveDate": "@now"},
        {"objectCd": "@bakery")"},
                                    {"user.json", R"("userName": "")", R"("userName": "ミナト")"}})};
    Tourist Player{Server, Engine::Window::Formats[0]};
};

TEST_F(JumpsTest, EachTargetOpensItsScreenAndLeadsBack) {
    struct Door {
        Place To;
        int32_t Id;
        const char* Room;
    };
    constexpr Door Doors[] = {{QUEST_TOP, 0, "Window/Main"},
                              {MAIN_QUEST_TOP, 0, "風見の港"},
                              {DAILY_QUEST_TOP, 0, "曜日クエスト"},
                              {LIMITED_QUEST_TOP, 0, "時間限定エリア"},
                              {EVENT_QUEST_TOP, 0, "嵐のねぐら"},
                              {FRIEND_TOP, 0, "まとめて祝福"},
                              {RAID_TOP, 0, "RaidTop/Header/Return"},
                              {CHARACTER_GROWTH, 0, "一括鍛錬"},
                              {CHARACTER_RANK_UP, 0, "昇級/覚醒へ"},
                              {EQUIPMENT_DEVELOP, 0, "Blacksmith/Header/Return"},
                              {EQUIPMENT_GROWTH, 0, "Blacksmith/Header/Return"},
                              {GACHA, 103, "Points/Multi"},
                              {LIMITED_GACHA, 107, "1回限定"},
                              {EVENT_CAMPAIGN, 0, "イベント＆キャンペーン一覧"},
                              {SHOP, 0, "Top/Window/Buy"},
                              {SHOP_PURCHASE, 0, "蒼輝晶購入"},
                              {SHOP_USE, 0, "蒼輝晶使用"},
                              {OTHER, 0, "シナリオリスト"}};
    for (const Door& door : Doors) {
        SCOPED_TRACE(door.Room);
        Go(door.To, door.Id, MoveScenePoint::Home, door.Room);
        for (int page = 0; page < 3 && !Player.Sees("Home/Player"); ++page) Return();
        Player.WaitFor("Home/Player");
        Player.Wait(0.5f);
    }
    Gui::Jumps::Go(ARENA_TOP, 0, MoveScenePoint::Home); // opens a window over the current screen
    Player.WaitFor("ArenaSelector/Window");
}

// A banner on the quest map leads to other quests. Returning from there skips the map.
TEST_F(JumpsTest, ReturningFromALinkedPageSkipsTheMap) {
    Go(EVENT_CAMPAIGN, 0, MoveScenePoint::Home, "イベント＆キャンペーン一覧");
    Player.Tap("Content/0/Card");
    Player.Wait(0.5f);
    Player.Tap("移動");
    Player.WaitFor("まつりの準備", 20);
    Player.Wait(1.2f);
    EXPECT_FALSE(Player.Sees("嵐のねぐら")); // belongs to another event
    Return();
    Go(MAIN_QUEST_TOP, 0, MoveScenePoint::Campaign, "風見の港");
    Go(DAILY_QUEST_TOP, 0, MoveScenePoint::Quest, "曜日クエスト");
    Return();
    Player.WaitFor("イベント＆キャンペーン一覧");
    Return();
    Player.WaitFor("Home/Player");
}

} // namespace Play
