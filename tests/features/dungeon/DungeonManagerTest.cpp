#include "features/dungeon/DungeonManager.h"

#include "features/deck/DeckManager.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "features/item/ItemManager.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "tests/network/OnlineWorld.h"

#include <gtest/gtest.h>

namespace CoreManager::BattleContents {
namespace {

using Core::BattleResultStatus;
using Core::DataTransferKeys;

class DungeonManagerTest : public testing::Test {
protected:
    DungeonManagerTest() {
        World.StartGame();
        Ask([&](auto answer) { Dungeons().GetOpenData([=] { answer(1000); }); });
    }

    static DungeonManager& Dungeons() { return *Core::Library<DungeonManager>(); }
    static const UserDungeonModel& Run() { return *Dungeons().GetDungeonData()->UserDungeon; }

    int32_t Ask(const std::function<void(DungeonManager::StatusCallback answer)>& request) {
        int32_t status = 0;
        request([&](int32_t answer) { status = answer; });
        World.WaitUntil([&] { return status != 0 || !World.Failures->Shown.empty(); });
        return status;
    }

    // Takes the first way to the next square and wins the battle there.
    void WinNextSquare() {
        const auto square = Run().SelectableSquares.front();
        ASSERT_EQ(Ask([&](auto answer) {
                      Dungeons().SelectSquare(1, square->SquareNum, square->Position, answer);
                  }),
                  1000);
        const auto deck = Core::Library<Deck::DeckManager>()->GetMainDeck();
        ASSERT_EQ(Ask([&](auto answer) { Dungeons().StartBattle(1, square->SquareNum, deck, answer); }),
                  1000);
        ASSERT_EQ(Ask([&](auto answer) {
                      Dungeons().EndBattle(1, square->SquareNum, BattleResultStatus::WIN,
                                           deck->CharacterCds(), {1, 1, 1, 1, 1}, {"1:1:0"},
                                           [=](int32_t status, const auto&) { answer(status); });
                  }),
                  1000);
    }

    static bool Take(DataTransferKeys::Key<bool> key) {
        return Core::DataManager::Instance().GetDataOnce(key).value_or(false);
    }

    NetworkTests::OnlineWorld World;
};

TEST_F(DungeonManagerTest, FloorsFollowEachOtherUntilAllAreCleared) {
    ASSERT_EQ(Ask([](auto answer) { Dungeons().Enter(1, 1, answer); }), 1000);
    const int32_t floors = Dungeons().GetDungeonData()->MaxFloor;
    for (int32_t floor = 1; floor <= floors; ++floor)
        for (int step = 1; step <= 4; ++step) {
            EXPECT_EQ(Run().Floor, floor);
            EXPECT_EQ(static_cast<int>(Run().Squares.size()), step);
            WinNextSquare();
            ASSERT_FALSE(HasFatalFailure());
            const bool isEnd = step == 4;
            EXPECT_EQ(Take(DataTransferKeys::RegistDungeonFloorClearKey), isEnd && floor < floors);
            EXPECT_EQ(Take(DataTransferKeys::RegistDungeonClearKey), isEnd && floor == floors);
        }
    EXPECT_EQ(Run().Status, DungeonPlayStatus::ALL_CLEAR);
    EXPECT_TRUE(Run().SelectableSquares.empty());
    EXPECT_EQ(Ask([](auto answer) { Dungeons().Retire(1, answer); }), 1000);
    EXPECT_EQ(Run().DeepestFloor, floors);

    // The first floor's guardian has already given its medals this week.
    const auto medals = [] { return Core::Library<Item::ItemManager>()->GetUserItemPossession(7000002); };
    const int32_t won = medals();
    EXPECT_GT(won, 0);
    ASSERT_EQ(Ask([](auto answer) { Dungeons().Enter(1, 1, answer); }), 1000);
    for (int step = 1; step <= 4 && !HasFatalFailure(); ++step) WinNextSquare();
    EXPECT_EQ(medals(), won);
}

TEST_F(DungeonManagerTest, ANewLabyrinthOpensOnMonday) {
    ASSERT_EQ(Ask([](auto answer) { Dungeons().Enter(1, 1, answer); }), 1000);
    constexpr int64_t Week = 7 * 24 * 3600;
    World.Server.Clock().Advance(Week);
    EXPECT_EQ(Ask([](auto answer) { Dungeons().SelectSquare(1, 1, 1, answer); }), 15006);
    EXPECT_EQ(Ask([](auto answer) { Dungeons().GetOpenData([=] { answer(1000); }); }), 1000);
    EXPECT_EQ(Run().Floor, 0);
    EXPECT_EQ(Ask([](auto answer) { Dungeons().Enter(1, 1, answer); }), 1000);
}

} // namespace
} // namespace CoreManager::BattleContents
