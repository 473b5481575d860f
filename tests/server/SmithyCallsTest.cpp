#include "tests/server/PlayerCalls.h"

#include <map>

namespace {

class SmithyCallsTest : public PlayerCallsTest {
protected:
    int Status(const std::string& function, const std::string& name, const std::string& value) {
        return Call("equipment/" + function, {{name, value}})["status"].asInt();
    }
    int Fortify(const std::string& piece, const std::string& materials) {
        return Call("equipment/fortify", {{"equipmentCd", piece}, {"materials", materials}})["status"]
            .asInt();
    }
    std::string Begin(int recipe) {
        const Json::Value reply = Call("equipment/create", {{"recipeId", std::to_string(recipe)}});
        EXPECT_EQ(reply["status"], 1000);
        return reply["creatingEquipments"][0]["objectCd"].asString();
    }
    int Recipe(int recipe, const char* column) {
        return server.Master().Find("equipment", "EquipmentRecipe", "recipe_id", recipe)[column].asInt();
    }
    // Crafts a piece and returns its code, whether or not it was a great success.
    std::string Craft(int recipe) {
        const std::string slot = Begin(recipe);
        server.Clock().Advance(Recipe(recipe, "make_seconds"));
        const Json::Value reply = Call("equipment/createComplete", {{"creatingEquipmentCds", slot}});
        EXPECT_EQ(reply["status"], 1000);
        EXPECT_TRUE(reply["creatingEquipments"].empty());
        return reply["createResults"][0]["equipmentCd"].asString();
    }
    int Gold() { return Call("user/getUserData")["user"]["gold"].asInt(); }
    int Count(const std::string& piece) {
        const Json::Value reply = Call("equipment/getUserData");
        for (const Json::Value& owned : reply["equipments"])
            if (owned["objectCd"] == piece) return owned["awakeningCount"].asInt();
        return -1;
    }
};

TEST_F(SmithyCallsTest, CraftingCostsSilverAndNeedsTimeAndASlot) {
    const int gold = Gold();
    const std::string slot = Begin(101);
    EXPECT_EQ(Gold(), gold - Recipe(101, "make_cost"));
    EXPECT_EQ(Status("create", "recipeId", "101"), 10033); // one at a time without a smithy
    EXPECT_EQ(Status("createComplete", "creatingEquipmentCds", slot), 10004);
    server.Clock().Advance(Recipe(101, "make_seconds"));
    const int gems = Call("user/getUserData")["user"]["freeGem"].asInt();
    EXPECT_EQ(Status("createImmediateComplete", "creatingEquipmentCds", slot), 1000); // already finished
    EXPECT_EQ(Call("user/getUserData")["user"]["freeGem"], gems);
    EXPECT_EQ(Status("createComplete", "creatingEquipmentCds", slot), 1000);
    EXPECT_EQ(Status("createComplete", "creatingEquipmentCds", slot), 10029);
    EXPECT_EQ(Status("create", "recipeId", "106"), 10028); // a recipe that the player doesn't have
    EXPECT_EQ(Status("create", "recipeId", "9502"), 10003);
    EXPECT_EQ(Status("create", "recipeId", "501"), 10023);
}

TEST_F(SmithyCallsTest, GemsFinishCraftingAtOnce) {
    const std::string slot = Begin(9302);
    const int gems = Call("user/getUserData")["user"]["freeGem"].asInt();
    const int price = (Recipe(9302, "make_seconds") + 599) / 600; // one gem for up to 600 seconds
    EXPECT_EQ(Call("equipment/createImmediateComplete", {{"creatingEquipmentCds", slot}})["user"]["freeGem"],
              gems - price);
    EXPECT_EQ(Status("createComplete", "creatingEquipmentCds", slot), 1000);
}

// A new player's belongings are enough to craft a few pieces and strengthen one of them.
TEST_F(SmithyCallsTest, EquipmentIsStrengthenedWithPiecesOfItsKind) {
    std::vector<std::string> pieces;
    for (int i = 0; i < 5; ++i) pieces.push_back(Craft(101));
    const std::string other = Craft(301);
    EXPECT_EQ(Fortify(pieces[0], other), 10001);
    EXPECT_EQ(Fortify(pieces[0], pieces[0]), 10001);
    EXPECT_EQ(Fortify(pieces[0], pieces[1] + ',' + pieces[1]), 10001);
    EXPECT_EQ(Status("changeProtect", "equipmentCd", pieces[1]), 1000);
    EXPECT_EQ(Fortify(pieces[0], pieces[1]), 10004);
    EXPECT_EQ(Status("sale", "materials", pieces[1]), 10004);
    EXPECT_EQ(Status("changeProtect", "equipmentCd", pieces[1]), 1000);

    const int before = Count(pieces[0]), gold = Gold();
    const int gain = Count(pieces[1]) + 1;
    EXPECT_EQ(Fortify(pieces[0], pieces[1]), 1000);
    EXPECT_EQ(Count(pieces[0]), before + gain);
    EXPECT_EQ(Count(pieces[1]), -1);
    int price = 100;
    for (int step = before; step < before + gain; ++step) price += step * 50;
    EXPECT_EQ(Gold(), gold - price);

    for (int i = 2; i < 5 && Count(pieces[0]) < 3; ++i) EXPECT_EQ(Fortify(pieces[0], pieces[i]), 1000);
    EXPECT_EQ(Count(pieces[0]), 3);
    EXPECT_EQ(Fortify(pieces[0], Craft(101)), 10052);

    const int purse = Gold();
    EXPECT_EQ(Status("sale", "materials", pieces[0] + ',' + other), 1000);
    EXPECT_GE(Gold(), purse + 50 + 3 * 10 + 50);
    EXPECT_EQ(Status("sale", "materials", other), 10014);
}

TEST_F(SmithyCallsTest, CharactersEquipOnlyFittingUnusedPieces) {
    const auto find = [this](int master) {
        const Json::Value reply = Call("character/getUserData");
        for (const Json::Value& owned : reply["characters"])
            if (owned["masterId"] == master) return owned["objectCd"].asString();
        return std::string();
    };
    const auto wear = [this](const std::string& character, const std::string& pieces) {
        return Call("character/equipEquipment", {{"characterCd", character}, {"equipmentCds", pieces}});
    };
    const std::string knight = find(101), fighter = find(128); // both have the battle type Strength
    const std::string first = Craft(301), second = Craft(301), shield = Craft(101);
    EXPECT_EQ(wear(knight, first)["status"], 1000);
    EXPECT_EQ(wear(knight, first + ',' + second)["status"], 10033); // one slot until level 21
    EXPECT_EQ(wear(knight, shield)["status"], 10004);               // for another battle type
    EXPECT_EQ(wear(fighter, first)["status"], 10004);               // another character wears it
    EXPECT_EQ(wear(fighter, "x")["status"], 10014);
    EXPECT_EQ(wear("x", second)["status"], 10013);

    caller.PostSigned(player, "character/fortify", {{"characterCd", knight}, {"count", "20"}});
    EXPECT_EQ(wear(knight, second + ',' + second)["status"], 10001);
    std::map<std::string, int> worn;
    const Json::Value reply = wear(knight, second + ',' + first);
    for (const Json::Value& piece : reply["equipments"])
        if (piece["characterCd"] == knight) worn[piece["objectCd"].asString()] = piece["position"].asInt();
    EXPECT_EQ(worn, (std::map<std::string, int>{{second, 1}, {first, 2}}));
    EXPECT_EQ(wear(knight, "")["status"], 1000);
    EXPECT_EQ(wear(fighter, first)["status"], 1000);
}

} // namespace
