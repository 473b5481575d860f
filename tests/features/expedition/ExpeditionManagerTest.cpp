#include "features/expedition/ExpeditionManager.h"

#include "features/character/records/UserCharacterModel.h"
#include "features/expedition/ExpeditionCheckUtils.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "player/UserManager.h"
#include "tests/network/OnlineWorld.h"

#include <gtest/gtest.h>

namespace CoreManager::Expedition {
namespace {

class ExpeditionManagerTest : public testing::Test {
protected:
    ExpeditionManagerTest() { World.StartGame(); }

    static User::PlayerModel& Player() { return User::Player(); }
    static ExpeditionManager& Expeditions() { return *Core::Library<ExpeditionManager>(); }

    // Gives the first expedition a member and these dates.
    static UserExpeditionModel& Send(const char* from, const char* to) {
        UserExpeditionModel& expedition = *Player().UserExpeditions.front();
        expedition.StartDate = from;
        expedition.EndDate = to;
        expedition.DeckCharacterCds = {"somebody"};
        return expedition;
    }

    NetworkTests::OnlineWorld World;
};

// A crystal buys 600 seconds. Each reply sets the clock to a full second.
TEST_F(ExpeditionManagerTest, RemainingTimeDeterminesStatusAndPrice) {
    const struct {
        const char* Now;
        int32_t Seconds, Gems;
        ExpeditionStatus Status;
    } cases[] = {
        {"20270101115959", 3601, 7, ExpeditionStatus::NonExpedition},
        {"20270101120000", 3600, 6, ExpeditionStatus::NowExpedition},
        {"20270101125959", 1, 1, ExpeditionStatus::NowExpedition},
        {"20270101130000", 0, 0, ExpeditionStatus::EndExpedition},
        {"20270102000000", 0, 0, ExpeditionStatus::EndExpedition},
    };
    const UserExpeditionModel& expedition = Send("20270101120000", "20270101130000");
    for (const auto& [now, seconds, gems, status] : cases) {
        Core::ServerTimer::Instance()->SetServerTime(now);
        EXPECT_EQ(ExpeditionCheckUtils::SecondsLeft(expedition), seconds) << now;
        EXPECT_EQ(Expeditions().GetImmediateCompleteGemCost(expedition), gems) << now;
        EXPECT_EQ(ExpeditionCheckUtils::CheckExpeditionStatus(expedition.ExpeditionId), status) << now;
        EXPECT_EQ(Expeditions().IsAnyBack(), seconds == 0) << now;
    }
    Send("", "");
    EXPECT_EQ(ExpeditionCheckUtils::CheckExpeditionStatus(expedition.ExpeditionId),
              ExpeditionStatus::NonExpedition);
    EXPECT_FALSE(Expeditions().IsAnyBack());
}

TEST_F(ExpeditionManagerTest, FreeCharactersComeFirst) {
    const auto& all = Player().UserCharacters; // the first five are in a deck, the tenth and later are free
    Player().UserExpeditions.front()->DeckCharacterCds = {all[9]->ObjectCd};
    const auto sorted = ExpeditionCheckUtils::sortUserCharacter({all[0], all[10], all[9], all[11]});
    EXPECT_EQ(sorted, (ExpeditionCheckUtils::Characters{all[10], all[11], all[9], all[0]}));
}

TEST_F(ExpeditionManagerTest, PositionNeedsTwoNumbers) {
    ExpeditionMainMasterModel row;
    for (const char* text : {"", "5", "5:", ":5", "5:x", "5:6:7"}) {
        row.LocalPosition = text;
        EXPECT_FALSE(row.Position()) << text;
    }
    row.LocalPosition = "-330:170";
    EXPECT_EQ(row.Position(), (Engine::Vector2{-330, 170}));
}

} // namespace
} // namespace CoreManager::Expedition
