#include "framework/JsonUtils.h"

#include "framework/ObjectUtils.h"

#include <gtest/gtest.h>

namespace {

using Core::JsonUtils;
using Core::ObjectUtils;
using Engine::Json;

enum class Kind : int32_t { One = 1 };

struct Base {
    int32_t Count = 5;
    static const Engine::RecordType Type;
};
struct Item : Base {
    std::string Name = "unset";
    Kind ItemKind{};
    bool IsNew{};
    double Rate{};
    int64_t Total{};
    std::vector<std::string> Tags;
    std::vector<Base> Parts;
    Engine::Ptr<Base> Best;
    static const Engine::RecordType Type;
};
RECORD(Base, FIELD("count", Count));
RECORD_WITH_BASE(Item, Base, FIELD("name", Name), FIELD("kind", ItemKind), FIELD("isNew", IsNew),
                 FIELD("rate", Rate), FIELD("total", Total), FIELD("tags", Tags), FIELD("parts", Parts),
                 FIELD("best", Best));

Engine::Ptr<Item> Read(std::string_view json) {
    return JsonUtils::ParseJsonObject<Item>(JsonUtils::Parse(json));
}

TEST(JsonUtilsTest, ReadsADictionaryIntoARecord) {
    const auto item =
        Read(R"({"best": {"count": 2}, "unknown": [{}], "kind": 9, "rate": 0.1, "isNew": 2, "count": "12",
        "name": "x", "total": 4294967297, "tags": ["a", 1, "b"], "parts": [{"count": 4294967297}, 3, {}]})");
    EXPECT_EQ(item->Count, 12);
    EXPECT_EQ(item->Name, "x");
    EXPECT_EQ(static_cast<int32_t>(item->ItemKind), 9); // a number without a name is kept
    EXPECT_TRUE(item->IsNew);
    EXPECT_EQ(item->Rate, 0.10000000149011612);
    EXPECT_EQ(item->Total, 4294967297);
    EXPECT_EQ(item->Tags, (std::vector<std::string>{"a", "b"}));
    ASSERT_EQ(item->Parts.size(), 2u);
    EXPECT_EQ(item->Parts[0].Count, 1);
    EXPECT_EQ(item->Parts[1].Count, 5);
    EXPECT_EQ(item->Best->Count, 2);
}

TEST(JsonUtilsTest, MissingAndNullValuesKeepTheDefaults) {
    const auto item = Read(R"({"count": null, "name": null, "kind": null, "parts": 3, "best": []})");
    EXPECT_EQ(item->Count, 5);
    EXPECT_EQ(item->Name, "unset");
    EXPECT_FALSE(item->Best);
}

TEST(JsonUtilsTest, ThrowsOnUnexpectedTypes) {
    EXPECT_THROW(Read(R"({"name": 5})"), Engine::DataError);
    EXPECT_THROW(Read(R"({"kind": "1"})"), Engine::DataError);
    EXPECT_THROW(Read("[]"), Engine::DataError);
    EXPECT_THROW(Read("null"), Engine::DataError);
}

TEST(JsonUtilsTest, WritesInheritedMembers) {
    Item item;
    item.Parts.resize(1);
    EXPECT_EQ(Engine::ToJson(item).ToText(),
              R"({"best":null,"count":5,"isNew":false,"kind":0,"name":"unset","parts":[{"count":5}],)"
              R"("rate":0.0,"tags":[],"total":0})");
    EXPECT_EQ(Engine::ToJson(std::vector<int32_t>{1, 2}).ToText(), "[1,2]");
}

TEST(JsonUtilsTest, ListsReplaceOrSkipUnexpectedElements) {
    const std::string_view text = R"(["a", 1, "b"])";
    EXPECT_EQ(Json::List(JsonUtils::ParseStringList(text)).ToText(), R"(["a",null,"b"])");
    EXPECT_EQ(Json::List(ObjectUtils::ParseList(JsonUtils::Parse(text), Json::Kind::Text)).ToText(),
              R"(["a","b"])");
    EXPECT_EQ(JsonUtils::ParseJsonObjectToList<Base>(JsonUtils::Parse(R"([{"count": 1}, null, {}])")).size(),
              2u);

    EXPECT_EQ(JsonUtils::ParseCommaStringToIntList("1, -20,+3 "), (std::vector<int32_t>{1, -20, 3}));
    for (const char* broken : {"", "1,,2", "1, ", "1,a", "+-1", "99999999999"})
        EXPECT_THROW(JsonUtils::ParseCommaStringToIntList(broken), Engine::DataError) << broken;
}

TEST(JsonUtilsTest, OnlyDictionariesAndListsAreValidJson) {
    EXPECT_TRUE(JsonUtils::IsValidJson("  {} "));
    EXPECT_TRUE(JsonUtils::IsValidJson("[1]"));
    for (const char* text : {"{", "{hello}", "5", "\"a\"", ""})
        EXPECT_FALSE(JsonUtils::IsValidJson(text)) << text;
}

TEST(JsonUtilsTest, CustomParsersConvertTheirKeys) {
    const Json data = JsonUtils::Parse(R"({"count": 3, "name": "n"})");
    const auto item = JsonUtils::ParseJsonObject<Item>(
        data, {{"count", [](const Json& value) { return Json(value.ToInt() * 2); }},
               {"name", [](const Json&) { return Json(); }}});
    EXPECT_EQ(item->Count, 6);
    EXPECT_EQ(item->Name, "n");
}

TEST(ObjectUtilsTest, ReadsLooselyTypedValues) {
    const Json data = JsonUtils::Parse(R"({"text": "A<BR>B<BR>", "one": 1, "flag": true, "off": "0"})");
    EXPECT_EQ(ObjectUtils::GetString(data, "text"), "A\nB\n");
    EXPECT_EQ(ObjectUtils::GetString(data, "none"), "");
    EXPECT_TRUE(ObjectUtils::GetBoolean(data, "one"));
    EXPECT_TRUE(ObjectUtils::GetBoolean(data, "flag"));
    EXPECT_FALSE(ObjectUtils::GetBoolean(data, "off"));
    EXPECT_EQ(ObjectUtils::GetInt(Json(), "one"), 0);
}

} // namespace
