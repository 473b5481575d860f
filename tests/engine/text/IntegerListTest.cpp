#include "engine/text/IntegerList.h"

#include <gtest/gtest.h>

namespace {

using namespace Engine;

// Such cells list the characters who boost a reward. The server must read them in the same way as the game.
TEST(IntegerListTest, BlanksAndEmptyPiecesDontCount) {
    for (const char* cell : {"105,118", "105, 118", " 105 ,118 ", "105,,118,"}) {
        EXPECT_EQ(IntegersIn(cell), (std::vector<int32_t>{105, 118})) << cell;
        EXPECT_TRUE(ContainsInteger(cell, 118)) << cell;
        EXPECT_FALSE(ContainsInteger(cell, 18)) << cell;
    }
    EXPECT_TRUE(IntegersIn("").empty());
    EXPECT_EQ(IntegersIn("-40:x:12", ':'), (std::vector<int32_t>{-40, 12}));
}

} // namespace
