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

BENCHMARK(ByFieldTables)->Unit(benchmark::kMillisecond)->Name("MasterData/FieldTables");
BENCHMARK(ByMsgpackCxx)->Unit(benchmark::kMillisecond)->Name("MasterData/MsgpackCxx");

} // namespace
