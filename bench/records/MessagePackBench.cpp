#define MSGPACK_NO_BOOST
#include "engine/data/MessagePack.h"

#include <benchmark/benchmark.h>
#include <msgpack.hpp>

// Reading a table of 50,000 rows with 15 members each.

namespace {

struct Row {
    int32_t item_id{}, item_kind{}, item_value{}, item_time{}, rarity{}, min_hp{}, add_hp{}, min_atk{},
        add_atk{}, min_def{}, add_def{}, group_id{};
    std::string item_name, from_date, to_date;
    static const Engine::RecordType Type;
    MSGPACK_DEFINE_MAP(item_id, item_kind, item_value, item_time, rarity, min_hp, add_hp, min_atk, add_atk,
                       min_def, add_def, group_id, item_name, from_date, to_date)
};

struct Bundle {
    std::vector<Row> ItemMain;
    static const Engine::RecordType Type;
    MSGPACK_DEFINE_MAP(ItemMain)
};

RECORD(Row, FIELD("item_id", item_id), FIELD("item_kind", item_kind), FIELD("item_value", item_value),
       FIELD("item_time", item_time), FIELD("rarity", rarity), FIELD("min_hp", min_hp),
       FIELD("add_hp", add_hp), FIELD("min_atk", min_atk), FIELD("add_atk", add_atk),
       FIELD("min_def", min_def), FIELD("add_def", add_def), FIELD("group_id", group_id),
       FIELD("item_name", item_name), FIELD("from_date", from_date), FIELD("to_date", to_date));
RECORD(Bundle, FIELD("ItemMain", ItemMain));

const std::string& Bytes() {
    static const std::string bytes = [] {
        Bundle bundle;
        bundle.ItemMain.resize(50'000);
        for (int32_t i = 0; Row & row : bundle.ItemMain) {
            row = {.item_id = ++i,
                   .item_kind = i % 900,
                   .item_value = i * 7,
                   .item_time = 0,
                   .rarity = i % 6 * 10,
                   .min_hp = i % 2000,
                   .add_hp = i % 50,
                   .min_atk = i % 1000,
                   .add_atk = i % 40,
                   .min_def = i % 800,
                   .add_def = i % 30,
                   .group_id = i % 12,
                   .item_name = "星明かりの石",
                   .from_date = "20200101000000",
                   .to_date = ""};
        }
        return Engine::WriteMessagePack(bundle);
    }();
    return bytes;
}

void ByFieldTables(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(Engine::ReadMessagePack<Bundle>(Bytes()));
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * Bytes().size()));
}

void ByMsgpackCxx(benchmark::State& state) {
    for (auto _ : state) {
        const msgpack::object_handle handle = msgpack::unpack(Bytes().data(), Bytes().size());
        Bundle bundle;
        handle.get().convert(bundle);
        benchmark::DoNotOptimize(bundle);
    }
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * Bytes().size()));
}

struct Member {
    std::string_view Name;
    int32_t Row::*Number = nullptr;
    std::string Row::*Text = nullptr;
};

// msgpack-cxx at its best: no intermediate tree, each value goes straight into its row.
struct RowVisitor : msgpack::null_visitor {
    static constexpr Member Members[]{{"item_id", &Row::item_id},
                                      {"item_kind", &Row::item_kind},
                                      {"item_value", &Row::item_value},
                                      {"item_time", &Row::item_time},
                                      {"rarity", &Row::rarity},
                                      {"min_hp", &Row::min_hp},
                                      {"add_hp", &Row::add_hp},
                                      {"min_atk", &Row::min_atk},
                                      {"add_atk", &Row::add_atk},
                                      {"min_def", &Row::min_def},
                                      {"add_def", &Row::add_def},
                                      {"group_id", &Row::group_id},
                                      {"item_name", nullptr, &Row::item_name},
                                      {"from_date", nullptr, &Row::from_date},
                                      {"to_date", nullptr, &Row::to_date}};

    bool start_array(uint32_t count) {
        Read.ItemMain.reserve(count);
        return true;
    }
    bool start_array_item() {
        m_row = &Read.ItemMain.emplace_back();
        return true;
    }
    bool start_map_key() { return m_isKey = true; }
    bool end_map_key() {
        m_isKey = false;
        return true;
    }
    bool visit_str(const char* text, uint32_t size) {
        if (m_isKey)
            m_member = std::ranges::find(Members, std::string_view(text, size), &Member::Name);
        else if (m_member->Text)
            (m_row->*m_member->Text).assign(text, size);
        return true;
    }
    bool visit_positive_integer(uint64_t value) {
        if (m_member->Number) m_row->*m_member->Number = static_cast<int32_t>(value);
        return true;
    }

    Bundle Read;

private:
    Row* m_row = nullptr;
    const Member* m_member = nullptr;
    bool m_isKey = false;
};

void ByMsgpackCxxVisitor(benchmark::State& state) {
    for (auto _ : state) {
        RowVisitor visitor;
        msgpack::parse(Bytes().data(), Bytes().size(), visitor);
        benchmark::DoNotOptimize(visitor.Read);
    }
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * Bytes().size()));
}

BENCHMARK(ByFieldTables)->Unit(benchmark::kMillisecond)->Name("MasterData/FieldTables");
BENCHMARK(ByMsgpackCxx)->Unit(benchmark::kMillisecond)->Name("MasterData/MsgpackCxx");
BENCHMARK(ByMsgpackCxxVisitor)->Unit(benchmark::kMillisecond)->Name("MasterData/MsgpackCxxVisitor");

} // namespace
