#include "engine/ProgramWide.h"
#include "engine/stage/SceneObject.h"
#include "features/town/TownCollectGoldUtil.h"
#include "framework/ServerTimer.h"

#include <gtest/gtest.h>

namespace CoreManager::Town {

class TownCollectGoldTest : public testing::Test {
protected:
    TownCollectGoldTest() {
        Engine::SceneObject::Make("clock").AddComponent<Core::ServerTimer>().SetServerTime("20261223120000");
    }
    ~TownCollectGoldTest() override { Engine::EndProgram(); }

    static std::string Ago(int32_t seconds) {
        Core::ServerTimer& clock = *Core::ServerTimer::Instance();
        return (clock.GetServerTimeNow().AddSeconds(-seconds)).ToString(Core::ServerTimer::DefaultDateFormat);
    }
};

TEST_F(TownCollectGoldTest, SilverAccumulatesByFullHours) {
    using Util = TownCollectGoldUtil;
    EXPECT_EQ(Util::GetCollectableGoldByFacility(300, Ago(2 * 3600 + 1800)), 600);
    EXPECT_EQ(Util::GetCollectableGoldByFacility(300, ""), 0);
    EXPECT_EQ(Util::GetCollectableGoldByFacility(300, "yesterday"), 0);
    EXPECT_EQ(Util::GetCollectableGoldByFacility(2'000'000, "20000101000000"), INT32_MAX); // no overflow
    EXPECT_EQ(Util::GetRemainTimeToAll(300, 1000, Ago(1800)), 12600);
    EXPECT_EQ(Util::GetRestSeconds(""), 0);
}

TEST_F(TownCollectGoldTest, ShowsTimeUntilTheNextSilver) {
    struct Case {
        int32_t Ago, Collectable, Stock;
        const char *Long, *Short;
    };
    for (const Case& c : {Case{3570, 0, 1000, "次回成果達成まで 0:00", "あと 0:00"},
                          Case{3660, 300, 1000, "次回成果達成まで 0:59", "受取可能"},
                          Case{3660, 1000, 1000, "これ以上成果は増えません", "貯蔵最大"},
                          Case{60, 0, 0, "現在貯蔵できません", "現在貯蔵できません"}}) {
        EXPECT_EQ(TownCollectGoldUtil::GetRemainReceivableTimeFormat(Ago(c.Ago), c.Collectable, c.Stock),
                  c.Long);
        EXPECT_EQ(TownCollectGoldUtil::GetRemainReceivableTimeShortFormat(Ago(c.Ago), c.Collectable, c.Stock),
                  c.Short);
    }
}

} // namespace CoreManager::Town
