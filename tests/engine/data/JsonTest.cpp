#include "engine/data/Json.h"

#include "engine/Log.h"

#include <gtest/gtest.h>

using Engine::Json;

namespace {

TEST(JsonTest, ReadsEveryKindOfValue) {
    const Json json = Json::Parse(R"( {"list": [1, -2, 4294967297, 2.0, 1e3, true, null, "あ\n\"", [], {}],
        "key of some length": {"a": 1, "a": 2}, "none": null, "huge": 123456789012345678901} )");
    const std::vector<Json> list = json["list"].Elements();
    ASSERT_EQ(list.size(), 10u);
    EXPECT_EQ(list[1].ToInt(), -2);
    EXPECT_EQ(list[2].ToLong(), 4294967297);
    EXPECT_EQ(list[3].GetKind(), Json::Kind::Number); // because it has a decimal point
    EXPECT_EQ(list[4].Number(), 1000);
    EXPECT_TRUE(list[5].Flag());
    EXPECT_TRUE(list[6].IsMissing());
    EXPECT_EQ(list[7].Text(), "あ\n\"");
    EXPECT_EQ(list[8].GetKind(), Json::Kind::List);
    EXPECT_EQ(json["key of some length"]["a"].ToInt(), 2); // the last one counts
    EXPECT_EQ(json["huge"].Number(), 123456789012345678901.0);
    EXPECT_EQ(Json::Parse("[3888888888888888888888.0]").Elements().at(0).Number(), 3888888888888888888888.0);
    EXPECT_TRUE(json.Has("none"));
    EXPECT_FALSE(json.Has("list "));
    EXPECT_TRUE(json["none"]["deeper"]["still"].IsMissing());
    EXPECT_EQ(Json::Parse("5").ToInt(), 5);
}

TEST(JsonTest, ElementsOutliveTheirDocument) {
    Json part;
    {
        const Json whole = Json::Parse(R"({"a": {"b": ["text that stays"]}})");
        part = whole["a"]["b"].Elements().at(0);
    }
    EXPECT_EQ(part.Text(), "text that stays");
}

TEST(JsonTest, InvalidJsonReadsAsMissing) {
    for (const char* text :
         {"",           " ",        "{",          "[1",    "[1,]",        "{\"a\"}",    "{\"a\":1,}",
          "{\"a\":1}}", "{} {}",    "[1] 2",      "5 5",   "\"a\" \"b\"", "true false", "[nul]",
          "nulls",      "[truely]", "[01]",       "[1.]",  "[\"\xff\"]",  "[\"\\x\"]",  "<html></html>",
          "ok",         "[\"open",  "{\"a\":[1}", "[1 2]", "{\"a\" 1}",   "{1:1}"})
        EXPECT_TRUE(Json::Parse(text).IsMissing()) << text;
    EXPECT_TRUE(Json::Parse(std::string(100'000, '[')).IsMissing());
    EXPECT_TRUE(Json::Parse(std::string(100, '[') + std::string(100, ']')).IsMissing());
}

TEST(JsonTest, WritesKeysInOrderAndReadsTheSameBack) {
    const Json json = Json::Dictionary({{"b", 1},
                                        {"B", 2},
                                        {"a", Json::List({true, nullptr, 2.0, 0.1, -5, int64_t{1} << 40})},
                                        {"C", "\x01\"\\/あ\n"},
                                        {"d", Json::Dictionary({})},
                                        {"e", Json::List({})}});
    const std::string text = json.ToText();
    EXPECT_EQ(
        text,
        R"({"a":[true,null,2.0,0.1,-5,1099511627776],"b":1,"B":2,"C":"\u0001\"\\/あ\n","d":{},"e":[]})");
    EXPECT_EQ(Json::Parse(text).ToText(), text);
}

TEST(JsonTest, IntegersAreReadTolerantly) {
    struct Case {
        Json Value;
        int32_t Int;
        int64_t Long;
    };
    for (const Case& c : {
             Case{nullptr, 0, 0},
             Case{"12", 12, 12},
             Case{" +7 ", 7, 7},
             Case{"-7", -7, -7},
             Case{"+-7", 0, 0},
             Case{"", 0, 0},
             Case{"12a", 0, 0},
             Case{"1.5", 0, 0},
             Case{"4294967297", 0, 4294967297},
             Case{12.9, 12, 12},
             Case{-12.9, -12, -12},
             Case{4294967297, 1, 4294967297},
             Case{1e30, INT32_MAX, INT64_MAX},
             Case{-1e30, INT32_MIN, INT64_MIN},
             Case{std::nan(""), 0, 0},
         }) {
        EXPECT_EQ(c.Value.ToInt(), c.Int) << c.Value.ToText();
        EXPECT_EQ(c.Value.ToLong(), c.Long) << c.Value.ToText();
    }

    std::string logged;
    Engine::Log::SetListener(
        [](Engine::LogLevel, std::string_view line, void* to) { *static_cast<std::string*>(to) += line; },
        &logged);
    EXPECT_EQ(Json::List({1}).ToInt(), 0);
    Engine::Log::SetListener(nullptr, nullptr);
    EXPECT_NE(logged.find("cannot parse to int: [1]"), logged.npos) << logged;
}

} // namespace
