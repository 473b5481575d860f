#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Belongings.h"
#include "server/players/ItemKind.h"
#include "server/players/Points.h"

#include <algorithm>
#include <optional>

namespace Server {

namespace {

constexpr size_t MaxAtOnce = 20;
constexpr int MaxStamina = 999;

struct Potion {
    int ItemKind;
    PointKind Points; // what it restores
    Status RefusalWhenFull;
};
constexpr Potion Potions[] = {
    {RecoveryStamina, Stamina, Status::OverLimitMaxStamina},
    {RecoveryPlayerBattlePoint, PlayerBattlePoint, Status::OverLimitMaxPlayerBattlePoint},
    {RecoveryRaidPoint, RaidPoint, Status::OverLimitMaxRaidPoint},
    {RecoveryPlayerRankBattlePoint, PlayerRankBattlePoint, Status::OverLimitMaxPlayerRankBattlePoint},
};

const Potion* PotionOf(const Json::Value& present) {
    const auto* potion = std::ranges::find(Potions, present["itemKind"].asInt(), &Potion::ItemKind);
    return potion == std::end(Potions) ? nullptr : potion;
}

int PointsIn(Call& call, const Json::Value& potions) {
    return call.Master.Find("item", "ItemMain", "item_id", potions["masterId"])["item_value"].asInt() *
           potions["count"].asInt();
}

// Potions may exceed the cap for stamina, but not the caps for raid and arena points.
bool HasRoomFor(Call& call, const Potion& potion, const Json::Value& present) {
    UpdatePoints(call, potion.Points); // some may have recovered
    const int current = call.Player.Read("user")[potion.Points.Value].asInt();
    const bool isStamina = potion.Points.CapConfig == UserConfig::None; // the others have a fixed cap
    if (isStamina) return current < MaxStamina;
    return current + PointsIn(call, present) <= call.Config(potion.Points.CapConfig);
}

// How much of an item kind the present contains, directly or in a set.
int64_t AmountOf(Call& call, ItemKind kind, const Json::Value& present) {
    const int64_t count = present["count"].asInt();
    if (present["itemKind"].asInt() == kind) return count;
    int64_t amount = 0;
    if (present["itemKind"].asInt() == SetItem)
        for (const Json::Value& part : call.Master.Table("item", "ItemSet"))
            if (part["set_item_id"] == present["masterId"] && part["item_kind"].asInt() == kind)
                amount += part["item_value"].asInt() * count;
    return amount;
}

// Returns why a present can't be taken now, or nothing if it can.
std::optional<Status> FindRefusal(Call& call, const Json::Value& present) {
    if (present["isReceived"].asInt() != 0) return Status::AlreadyReceived;
    if (present["receivableDate"].asString() < call.Clock.DateText()) return Status::Expired;
    if (const Potion* potion = PotionOf(present))
        return HasRoomFor(call, *potion, present) ? std::nullopt : std::optional(potion->RefusalWhenFull);

    const auto overflows = [&](const char* purse, ItemKind kind, UserConfig limit) {
        const int64_t amount = AmountOf(call, kind, present);
        return amount > 0 && call.Player.Read("user")[purse].asInt() + amount > call.Config(limit);
    };
    if (overflows("gold", Gold, UserConfig::MaxGold)) return Status::OverMaxReceiveGold;
    if (overflows("gachaPoint", GachaPoint, UserConfig::MaxGachaPoints)) return Status::OverMaxReceivePoint;
    return std::nullopt;
}

void Take(Call& call, const Json::Value& present) {
    if (const Potion* potion = PotionOf(present)) {
        Json::Value& points = call.Player.Change("user")[potion->Points.Value];
        points = points.asInt() + PointsIn(call, present);
    } else {
        Receive(call, present["itemKind"].asInt(), present["masterId"].asInt(), present["count"].asInt());
    }
}

// Presents that have expired or don't fit stay in the box. The call is refused only if none can be taken.
void ReceivePresents(Call& call) {
    const std::vector<std::string> codes = call.Codes("presentCds");
    if (codes.empty() || codes.size() > MaxAtOnce) throw Refusal(Status::InvalidParameter);

    std::optional<Status> lastRefusal;
    bool isAnyTaken = false;
    for (const std::string& code : codes) {
        Json::Value* present = call.Player.FindToChange("presents", "objectCd", code);
        const std::optional<Status> refusal = present ? FindRefusal(call, *present) : Status::Expired;
        if (refusal) {
            lastRefusal = refusal;
            continue;
        }
        (*present)["isReceived"] = 1;
        (*present)["receivedDate"] = call.Clock.DateText();
        Take(call, *present);
        isAnyTaken = true;
    }
    if (!isAnyTaken) throw Refusal(*lastRefusal);
}

const Category present{"present", {{"getUserData", nullptr, {"presents"}}, {"receive", ReceivePresents}}};

} // namespace

} // namespace Server
