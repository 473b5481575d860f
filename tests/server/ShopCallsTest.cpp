#include "engine/data/Digest.h"
#include "tests/server/PlayerCalls.h"

namespace {

constexpr char Purchases[] = "9001", Spending[] = "8001", Festival[] = "2101";

class ShopCallsTest : public PlayerCallsTest {
protected:
    ShopCallsTest() { server.Clock().SetNow(Server::ServerClock::ReadDate("20270110120000")); }

    int Check(const std::string& list, const std::string& id) {
        return Call("shop/" + list, {{"shopId", Purchases}, {"shopListId", id}})["status"].asInt();
    }
    // Returns the store's receipt for a payment.
    std::string ReceiptFor(const std::string& id, int64_t paidIn = 0) {
        const std::string bought = std::to_string(++transactions) + "." + id + "." +
                                   Server::ServerClock::DateText(server.Clock().Now() + paidIn);
        return bought + "." + Engine::KeyedDigestOf(bought, "c&s");
    }
    Json::Value Buy(const std::string& id, const std::string& receipt) {
        return Call("shop/purchase", {{"shopId", Purchases},
                                      {"shopListId", id},
                                      {"count", "1"},
                                      {"receipt", receipt},
                                      {"amount", "120"}});
    }
    Json::Value Buy(const std::string& id) { return Buy(id, ReceiptFor(id)); }
    Json::Value Exchange(const std::string& shop, const std::string& id, int count = 1) {
        return Call("shop/exchange",
                    {{"shopId", shop}, {"shopListId", id}, {"count", std::to_string(count)}});
    }
    void SetAge(const std::string& born) { Call("shop/updateAgeLimitForm", {{"formattedDate", born}}); }

    int transactions = 0;
};

TEST_F(ShopCallsTest, OnlyValidReceiptsAreCreditedAndOnlyOnce) {
    const std::string receipt = ReceiptFor("9102");
    const Json::Value first = Buy("9102", receipt);
    EXPECT_EQ(first["status"], 1000);
    EXPECT_EQ(first["user"]["paidGem"], 320);
    EXPECT_EQ(first["purchaseHistories"][0]["monthlyAmount"], 600);
    EXPECT_EQ(Buy("9102", receipt)["status"], 10041);
    player = caller.LogIn(caller.Register()); // another player can't use the receipt either
    EXPECT_EQ(Buy("9102", receipt)["status"], 10041);

    std::string forged = ReceiptFor("9101");
    forged.back() = forged.back() == '0' ? '1' : '0';
    EXPECT_EQ(Buy("9101", forged)["status"], 10002);
    EXPECT_EQ(Buy("9106", ReceiptFor("9101"))["status"], 10002); // a receipt for something cheaper
    const std::string unpaid = ReceiptFor("9101", 60);
    EXPECT_EQ(Buy("9101", unpaid)["status"], 10002);
    server.Clock().Advance(61);
    EXPECT_EQ(Buy("9101", unpaid)["status"], 1000);
}

// The sheet begins with the purchase. Home shows it when the player returns from the shop.
TEST_F(ShopCallsTest, BoughtLoginBonusIsShownOnce) {
    const auto isNew = [](const Json::Value& reply) {
        for (const Json::Value& told : reply["loginBonus"])
            if (told["loginBonusId"] == 2510001) return told["isReceived"] == 1;
        return false;
    };
    Call("loginBonus/getLoginBonus");
    const Json::Value bought = Buy("9202");
    EXPECT_TRUE(isNew(bought));
    EXPECT_EQ(bought["addPresents"][0]["receivableDate"], "20991231235959")
        << "purchased rewards must not expire";
    EXPECT_TRUE(isNew(Call("loginBonus/getLoginBonus")));
    EXPECT_FALSE(isNew(Call("loginBonus/getLoginBonus")));
}

TEST_F(ShopCallsTest, MonthlySpendingLimitDependsOnAge) {
    EXPECT_EQ(Check("preCheckPurchase", "9101"), 10033); // the player's age isn't known
    SetAge("201102");                                    // 15 years old until the end of February
    EXPECT_EQ(Check("preCheckPurchase", "9105"), 1000);  // 5000 yen, the whole limit
    EXPECT_EQ(Buy("9101")["user"]["purchaseLimitType"], 1);
    EXPECT_EQ(Check("preCheckPurchase", "9105"), 10033);
    EXPECT_EQ(Check("preCheckPurchase", "9104"), 1000);
    server.Clock().SetNow(Server::ServerClock::ReadDate("20270201000000"));
    EXPECT_EQ(Check("preCheckPurchase", "9105"), 1000); // the next month
    server.Clock().SetNow(Server::ServerClock::ReadDate("20270301000000"));
    SetAge("201102");
    EXPECT_EQ(Check("preCheckPurchase", "9106"), 1000);
}

TEST_F(ShopCallsTest, ChainedPackRequiresTheOtherPack) {
    SetAge("199001");
    for (int bought = 0; bought < 3; ++bought) {
        EXPECT_EQ(Check("preCheckPurchase", "9204"), 10039);
        EXPECT_EQ(Buy("9203")["status"], 1000);
    }
    EXPECT_EQ(Check("preCheckPurchase", "9203"), 10033);
    // A late payment can exceed the limit, but isn't counted.
    EXPECT_EQ(Buy("9203")["purchaseHistories"][0]["todayQuantity"], 3);
    EXPECT_EQ(Check("preCheckPurchase", "9204"), 1000);
    server.Clock().Advance(24 * 3600);
    EXPECT_EQ(Check("preCheckPurchase", "9203"), 1000);
    EXPECT_EQ(Check("preCheckPurchase", "9204"), 10039);
}

TEST_F(ShopCallsTest, LoginBonusIsSoldAgainOnlyOnceFinished) {
    SetAge("199001");
    Call("loginBonus/getLoginBonus"); // the sheet that everybody has
    Json::Value reply = Buy("9202");
    const Json::Value first =
        server.Master().Find("loginBonus", "LoginBonusReward", "login_bonus_id", 2510001);
    EXPECT_EQ(reply["addPresents"][0]["count"], first["login_item_amount"]);
    EXPECT_EQ(Check("preCheckPurchase", "9202"), 10039);
    for (int day = 2; day <= 7; ++day) {
        server.Clock().Advance(24 * 3600);
        reply = Call("loginBonus/getLoginBonus");
        EXPECT_EQ(reply["loginBonus"][1]["loginCount"], day);
    }
    EXPECT_EQ(Check("preCheckPurchase", "9202"), 1000);
}

TEST_F(ShopCallsTest, ConversionCostsLimitBreaksButKeepsTheCharacter) {
    std::string rio;
    const Json::Value owned = Call("character/getUserData");
    for (const Json::Value& character : owned["characters"])
        if (character["masterId"] == 101) rio = character["objectCd"].asString();
    const auto convert = [&] {
        return Call("character/convert",
                    {{"shopId", "2301"}, {"shopListId", "1001"}, {"baseCharacterCd", rio}, {"count", "1"}});
    };
    EXPECT_EQ(convert()["status"], 10004); // no limit breaks to give
    Call("character/useItem", {{"characterCd", rio}, {"itemId", "8310000"}, {"count", "1"}});
    const int silver = Call("user/getUserData")["user"]["gold"].asInt();
    const Json::Value reply = convert();
    EXPECT_EQ(reply["status"], 1000);
    EXPECT_EQ(reply["addPresents"][0]["masterId"], 108);
    EXPECT_EQ(reply["user"]["gold"], silver - 5000);
    EXPECT_EQ(convert()["status"], 10004);
}

TEST_F(ShopCallsTest, CrystalsBuyStorageAndBoostsAtTheirPrice) {
    Json::Value reply = Exchange(Spending, "802");
    EXPECT_EQ(reply["user"]["equipmentMaxCount"], 310);
    const Json::Value offer = server.Master().Find("shop", "ShopExchange", "shop_list_id", 802);
    EXPECT_EQ(reply["user"]["freeGem"], 1500 - offer["exchange_item_amount"].asInt());
    EXPECT_EQ(Exchange(Spending, "807")["status"], 10024); // needs paid crystals
    reply = Exchange(Spending, "805", 2);
    EXPECT_EQ(reply["boosts"][0]["endDate"].asString().substr(0, 12), "202701101400");
    EXPECT_EQ(Exchange(Spending, "806")["status"], 1000); // a video a day
    EXPECT_EQ(Exchange(Spending, "806")["status"], 10033);
    EXPECT_EQ(Exchange(Festival, "401")["status"], 10023);
    EXPECT_EQ(Exchange(Festival, "802")["status"], 10001); // not sold there
    EXPECT_EQ(Exchange(Spending, "802", -5)["status"], 10001);
}

} // namespace
