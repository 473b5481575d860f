#include "engine/data/JsonRecord.h"
#include "engine/data/MessagePack.h"
#include "tests/engine/data/Fuzzer.h"

#include <gtest/gtest.h>

// Input from outside may be damaged in any way. It must be read or refused, and never do any harm.

namespace {

struct Row {
    int32_t Id{};
    double Rate{};
    bool IsOpen{};
    std::string Name;
    std::vector<int32_t> Numbers;
    static const Engine::RecordType Type;
};
struct Table {
    std::vector<Row> Rows;
    std::vector<Engine::Ptr<Row>> Shared;
    Engine::Ptr<Row> First;
    static const Engine::RecordType Type;
};
RECORD(Row, FIELD("id", Id), FIELD("rate", Rate), FIELD("open", IsOpen), FIELD("name", Name),
       FIELD("numbers", Numbers));
RECORD(Table, FIELD("rows", Rows), FIELD("shared", Shared), FIELD("first", First));

Table Sample() {
    Table table;
    for (int32_t i = 0; i < 5; ++i) table.Rows.push_back({i * 1000, i / 3.0, i > 2, "勇者", {1, 200, 70000}});
    table.Shared.push_back(Engine::MakePtr<Row>(table.Rows[1]));
    table.First = Engine::MakePtr<Row>(table.Rows[2]);
    return table;
}

using Tests::Fuzzer;

constexpr int Rounds = 20000;

TEST(DamagedInputTest, MessagePack) {
    const std::string whole = Engine::WriteMessagePack(Sample());
    Fuzzer fuzzer;
    int refused = 0;
    for (int round = 0; round < Rounds; ++round) {
        try {
            Engine::ReadMessagePack<Table>(fuzzer.Damage(whole));
        } catch (const Engine::DataError&) {
            ++refused;
        }
    }
    EXPECT_GT(refused, Rounds / 2);
}

TEST(DamagedInputTest, Json) {
    const std::string whole = Engine::ToJson(Sample()).ToText();
    Fuzzer fuzzer;
    int refused = 0;
    for (int round = 0; round < Rounds; ++round) {
        const Engine::Json json = Engine::Json::Parse(fuzzer.Damage(whole));
        refused += json.IsMissing();
        Table table;
        try {
            Engine::ReadJson(json, Table::Type, &table);
        } catch (const Engine::DataError&) {
            ++refused;
        }
    }
    EXPECT_GT(refused, Rounds / 2);
}

} // namespace
