#include "engine/text/DateTime.h"
#include "engine/text/Format.h"
#include "texts/CommonMessages.h"
#include "texts/PvpMessages.h"
#include "texts/ShopMessages.h"
#include "texts/TownMessages.h"

#include <gtest/gtest.h>

namespace Gui {

TEST(MessagesTest, FillsInMessageFormats) {
    using Engine::Format;
    EXPECT_EQ(Format(MessageConstants::CountDownHMS, 1, 5, 9), "1時間05分09秒");
    EXPECT_EQ(Format(MessageConstants::CollectGoldStockRemainTimeFormat, 0, 7), "0:07");
    EXPECT_EQ(Format(MessageConstants::ShopBuyLimitPriceText, 10000, "円"), "一ヶ月 10,000円まで");
    EXPECT_EQ(Format(MessageConstants::CommaSeparatedNum, 1000, 25000), "1,000/25,000");
    EXPECT_EQ(Engine::DateTime::Of(2021, 3, 2, 9, 5, 7).ToString(MessageConstants::PvpRefreshTime),
              "更新日時 2021/03/02 09:05:07");
}

} // namespace Gui
