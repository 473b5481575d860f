#include "battle/records/OlderBattleRecords.h"

#include "engine/data/MessagePack.h"

#include <gtest/gtest.h>

namespace Gui::Battle {

TEST(OlderBattleRecordsTest, DoubleConstantsAreReturnedAsFloats) {
    const std::string_view bytes = "\x83\xac"
                                   "attack_value\xcb\x3f\xb9\x99\x99\x99\x99\x99\x9a"
                                   "\xb7speed_sort_change_value\x03"
                                   "\xb0speedChangeValue\x07";
    const auto config = Engine::ReadMessagePack<BattleConfigModel>(bytes);
    EXPECT_EQ(config->attack_value, 0.1);
    EXPECT_EQ(config->attackValue(), 0.1f);
    EXPECT_EQ(config->speedChangeValue(), 3);
}

} // namespace Gui::Battle
