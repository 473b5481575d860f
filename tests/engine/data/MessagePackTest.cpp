#include "engine/data/MessagePack.h"

#include <gtest/gtest.h>

namespace {

enum class Kind : int32_t { First = 1, Second = 2 };

struct PackedRow {
    Kind RowKind{};
    int32_t Value{};
    double Rate{};
    std::string Name;
    static const Engine::RecordType Type;
};
struct Bundle {
    std::vector<PackedRow> Rows;
    std::vector<int32_t> Numbers;
    static const Engine::RecordType Type;
};
struct Nothing {
    static const Engine::RecordType Type;
};
struct Chain {
    Engine::Ptr<Chain> Next;
    static const Engine::RecordType Type;
};
RECORD(PackedRow, FIELD("kind", RowKind), FIELD("value", Value), FIELD("rate", Rate), FIELD("name", Name));
RECORD(Bundle, FIELD("Rows", Rows), FIELD("Numbers", Numbers));
RECORD(Chain, FIELD("next", Next));
constinit const Engine::RecordType Nothing::Type{"Nothing", {}};

std::string Bytes(std::string_view hex) {
    std::string bytes;
    for (size_t i = 0; i < hex.size(); i += 2)
        bytes.push_back(static_cast<char>(std::stoi(std::string(hex.substr(i, 2)), nullptr, 16)));
    return bytes;
}

std::string Text(std::string_view text) {
    Engine::MessagePackWriter writer;
    writer.Text(text);
    return writer.Bytes();
}

// Returns a bundle with one row, which contains only this entry.
std::string RowWith(std::string_view key, std::string_view valueHex) {
    return Bytes("81") + Text("Rows") + Bytes("9181") + Text(key) + Bytes(valueHex);
}

TEST(MessagePackTest, ReadsMembersByTheirExactKeys) {
    const std::string bytes = Bytes("83") + Text("Other") + Bytes("82a1619201810290a162c40201ff") +
                              Text("Rows") + Bytes("92c086") +  // a null row is skipped
                              Text("value") + Bytes("cd03e8") + //
                              Text("Value") + Bytes("07") +     // a different key
                              Text("kind") + Bytes("09") +      // an enum value without a name is kept
                              Bytes("c092c0c0") +               // a null key
                              Text("name") + Text("古い") +     //
                              Text("name") + Text("新しい") +   // the last one counts
                              Text("Numbers") + Bytes("93d0ffccc87f");
    const Engine::Ptr<Bundle> bundle = Engine::ReadMessagePack<Bundle>(bytes);
    ASSERT_EQ(bundle->Rows.size(), 1u);
    EXPECT_EQ(bundle->Rows.at(0).Value, 1000);
    EXPECT_EQ(static_cast<int32_t>(bundle->Rows.at(0).RowKind), 9);
    EXPECT_EQ(bundle->Rows.at(0).Name, "新しい");
    EXPECT_EQ(bundle->Numbers, (std::vector<int32_t>{-1, 200, 127}));
    EXPECT_FALSE(Engine::ReadMessagePack<Bundle>(Bytes("c0")));
}

TEST(MessagePackTest, TakesEveryFormatThatFitsTheMember) {
    struct Case {
        std::string_view Key, Hex;
        double Expected;
    };
    for (const Case& c : std::initializer_list<Case>{{"value", "d1ff7f", -129},
                                                     {"value", "cf000000007fffffff", 2147483647},
                                                     {"rate", "05", 5},
                                                     {"rate", "ca3fc00000", 1.5},
                                                     {"rate", "cb3ff8000000000000", 1.5}}) {
        const auto row = Engine::ReadMessagePack<Bundle>(RowWith(c.Key, c.Hex))->Rows.at(0);
        EXPECT_EQ(c.Key == "rate" ? row.Rate : row.Value, c.Expected) << c.Hex;
    }
}

TEST(MessagePackTest, RefusesDataWithAValueThatDoesNotFit) {
    for (const std::string& bytes : {
             RowWith("value", "ceffffffff"),         // beyond 32 bits
             RowWith("value", "cb3ff0000000000000"), // a float in an integer
             RowWith("kind", "c0"),                  // numbers can't be null
             RowWith("rate", "c0"),
             RowWith("name", "05"),
             RowWith("value", ""), // ends early
             RowWith("unknown", "c1"),
             Bytes("8105"), // a key that isn't a text
             Bytes("90"),   // a list in place of a record
             Bytes("81") + Text("Rows") + Bytes("ddffffffff"),
             Bytes("81") + Text("Rows") + Bytes("dd00ffffff") +
                 std::string(0xffffff, '\x80'), // small data that would take up a lot of memory
             Bytes("81") + Text("unknown") + Bytes("dfffffffff"),
             std::string(),
         })
        EXPECT_THROW(Engine::ReadMessagePack<Bundle>(bytes), Engine::DataError);
}

TEST(MessagePackTest, DeepNestingIsSkippedOrRefused) {
    const std::string skipped = Bytes("81") + Text("unknown") + std::string(1'000'000, '\x91') + Bytes("c0");
    EXPECT_TRUE(Engine::ReadMessagePack<Bundle>(skipped));

    std::string chain;
    for (int i = 0; i < 40; ++i) chain += Bytes("81") + Text("next");
    EXPECT_THROW(Engine::ReadMessagePack<Chain>(chain + Bytes("c0")), Engine::DataError);
}

TEST(MessagePackTest, RecordsWithoutMembersAreEncodedAsLists) {
    EXPECT_TRUE(Engine::ReadMessagePack<Nothing>(Bytes("920102")));
    EXPECT_THROW(Engine::ReadMessagePack<Nothing>(Bytes("80")), Engine::DataError);
}

TEST(MessagePackTest, WritesTheShortestFormsAndReadsThemBack) {
    struct Case {
        int64_t Value;
        std::string_view Hex;
    };
    for (const Case& c : std::initializer_list<Case>{{127, "7f"},
                                                     {128, "cc80"},
                                                     {256, "cd0100"},
                                                     {65536, "ce00010000"},
                                                     {-32, "e0"},
                                                     {-33, "d0df"},
                                                     {-129, "d1ff7f"},
                                                     {-32769, "d2ffff7fff"}}) {
        Engine::MessagePackWriter writer;
        writer.Integer(c.Value);
        EXPECT_EQ(writer.Bytes(), Bytes(c.Hex)) << c.Value;
    }

    Bundle bundle;
    bundle.Rows.resize(70'000);
    bundle.Rows.back() = {Kind::Second, -70'000, 0.1, std::string(300, 'x')};
    const auto copy = Engine::ReadMessagePack<Bundle>(Engine::WriteMessagePack(bundle));
    ASSERT_EQ(copy->Rows.size(), 70'000u);
    EXPECT_EQ(copy->Rows.back().RowKind, Kind::Second);
    EXPECT_EQ(copy->Rows.back().Value, -70'000);
    EXPECT_EQ(copy->Rows.back().Rate, 0.1);
    EXPECT_EQ(copy->Rows.back().Name.size(), 300u);
}

} // namespace
