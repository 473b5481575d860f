#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Belongings.h"
#include "server/players/ItemKind.h"
#include "server/players/Points.h"

#include <algorithm>
#include <optional>

namespace Server {

namespace {

constexpr Json::ArrayIndex MaxAtOnce = 20;
constexpr int MaxStamina = 999;

struct Potion {
    int ItemKind;
    PointKind Points;
    Status Full;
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

int StrengthOf(Call& call, const Json::Value& potion) {
    return call.Master.Find("item", "ItemMain", "item_id", potion["masterId"])["item_value"].asInt() *
           potion["count"].asInt();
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

// Returns why a present can't be taken now, or nothing if it can. Potions may exceed the cap for stamina, but
// not the caps for raid and arena points.
std::optional<Status> FindRefusal(Call& call, const Json::Value& present) {
    if (present["isReceived"].asInt() != 0) return Status::AlreadyReceived;
    if (present["receivableDate"].asString() < call.Clock.DateText()) return Status::Expired;
    if (const Potion* potion = PotionOf(present)) {
        UpdatePoints(call, potion->Points);
        const int now = call.Player.Read("user")[potion->Points.Value].asInt();
        const bool isStamina = potion->Points.CapConfig == UserConfig::None;
        const bool isFull = isStamina
                                ? now >= MaxStamina
                                : now + StrengthOf(call, present) > call.Config(potion->Points.CapConfig);
        return isFull ? std::optional(potion->Full) : std::nullopt;
    }
    const auto overflows = [&](const char* purse, ItemKind kind, UserConfig most) {
        const int64_t amount = AmountOf(call, kind, present);
        return amount > 0 && call.Player.Read("user")[purse].asInt() + amount > call.Config(most);
    };
    if (overflows("gold", Gold, UserConfig::MaxGold)) return Status::OverMaxReceiveGold;
    if (overflows("gachaPoint", GachaPoint, UserConfig::MaxGachaPoints)) return Status::OverMaxReceivePoint;
    return std::nullopt;
}

void Take(Call& call, const Json::Value& present) {
    if (const Potion* potion = PotionOf(present)) {
        Json::Value& value = call.Player.Change("user")[potion->Points.Value];
        value = value.asInt() + StrengthOf(call, present);
    } else {
        Receive(call, present["itemKind"].asInt(), present["masterId"].asInt(), present["count"].asInt());
    }
}

// Presents that have expired or don't fit stay in the box. The call is refused only if none can be taken.
void ReceivePresents(Call& call) {
    const std::vector<std::string> codes = call.Codes("presentCds");
    if (codes.empty() || codes.size() > MaxAtOnce) throw Refusal(Status::InvalidParameter);
    std::optional<Status> whyNot;
    bool isAnyTaken = false;
    for (const std::string& code : codes) {
        Json::Value* present = call.Player.FindToChange("presents", "objectCd", code);
        if (const auto reason = present ? FindRefusal(call, *present) : Status::Expired) {
            whyNot = reason;
            continue;
        }
        (*present)["isReceived"] = 1;
        (*present)["receivedDate"] = call.Clock.DateText();
        Take(call, *present);
        isAnyTaken = true;
    }
    if (!isAnyTaken) throw Refusal(*whyNot);
}

const Category present{"present", {{"getUserData", nullptr, {"presents"}}, {"receive", ReceivePresents}}};

} // namespace

} // namespace Server
