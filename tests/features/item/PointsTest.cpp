#include "engine/ProgramWide.h"
#include "engine/stage/SceneObject.h"
#include "framework/ServerTimer.h"
#include "player/BattleContentsStaminaUtil.h"

#include <gtest/gtest.h>

namespace {

using CoreManager::Item::BattleContentsStaminaUtil;

TEST(BattlePointsTest, RecoverOverTime) {
    auto& clock = Engine::SceneObject::Make("clock").AddComponent<Core::ServerTimer>();
    clock.SetServerTime("20270101120000");
    const struct {
        int32_t Stored, Offset;
        const char* Since;
        int32_t Now, Next;
    } cases[] = {
        {5, 0, "20270101113500", 7, 300}, {5, 0, "20270101114000", 7, 600},
        {12, 0, "20270101110000", 12, 0}, {5, 1200, "", 7, 600},
        {9, 0, "20270101110000", 10, 0},  {5, 0, "20270102110000", 5, 600},
    };
    for (const auto& [stored, offset, since, now, next] : cases) {
        EXPECT_EQ(BattleContentsStaminaUtil::GetStamina(stored, 10, offset, 600, since), now) << since;
        EXPECT_EQ(BattleContentsStaminaUtil::GetRemainTime(stored, 10, offset, 600, since), next) << since;
    }
    EXPECT_EQ(BattleContentsStaminaUtil::GetStamina(5, 10, 0, 0, "20270101110000"), 5);
    for (const auto& [seconds, text] :
         {std::pair(0, ""), {-5, ""}, {59, "0:00:59"}, {3661, "1:01:01"}, {90061, "1:01:01"}})
        EXPECT_EQ(BattleContentsStaminaUtil::GetStaminaRemainTimeByString(seconds), text);
    Engine::EndProgram();
}

} // namespace
