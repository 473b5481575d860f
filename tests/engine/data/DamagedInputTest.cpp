#include "engine/data/JsonRecord.h"
#include "engine/data/MessagePack.h"

#include <gtest/gtest.h>

#include <random>

// What comes from outside may be damaged in any way: it is refused or read, and never more than that.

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

class Vandal {
public:
    std::string Damage(std::string text) {
        for (int blows = Number(1, 4); blows > 0 && !text.empty(); --blows) {
            const size_t place = static_cast<size_t>(Number(0, static_cast<int>(text.size()) - 1));
            switch (Number(0, 4)) {
            case 0:
                text[place] = static_cast<char>(Number(0, 255));
                break;
            case 1:
                text.resize(place);
                break;
            case 2:
                text.erase(place, static_cast<size_t>(Number(1, 9)));
                break;
            case 3:
                text.insert(place, text.substr(0, static_cast<size_t>(Number(1, 40))));
                break;
            default:
                text.insert(place, std::string(static_cast<size_t>(Number(1, 5)), '\xff'));
                break;
            }
        }
        return text;
    }

private:
    int Number(int least, int most) { return std::uniform_int_distribution(least, most)(m_random); }
    std::mt19937 m_random{2024};
};

constexpr int Rounds = 20000;

TEST(DamagedInputTest, MessagePack) {
    const std::string whole = Engine::WriteMessagePack(Sample());
    Vandal vandal;
    int refused = 0;
    for (int round = 0; round < Rounds; ++round) {
        try {
            Engine::ReadMessagePack<Table>(vandal.Damage(whole));
        } catch (const Engine::DataError&) {
            ++refused;
        }
    }
    EXPECT_GT(refused, Rounds / 2);
}

TEST(DamagedInputTest, Json) {
    const std::string whole = Engine::ToJson(Sample()).ToText();
    Vandal vandal;
    int refused = 0;
    for (int round = 0; round < Rounds; ++round) {
        const Engine::Json json = Engine::Json::Parse(vandal.Damage(whole));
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
