#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Belongings.h"
#include "server/players/Points.h"

namespace Server {

namespace {

constexpr Json::ArrayIndex MostAtOnce = 20;
constexpr int MostStamina = 999;

// Rows of the table UserConfig.
constexpr int MostGold = 1;
constexpr int MostGachaPoints = 2;

struct Potion {
    int ItemKind;
    PointKind Points;
    Status Full;
};
constexpr Potion Potions[] = {
    {301, Stamina, Status::OverLimitMaxStamina},
    {302, PlayerBattlePoint, Status::OverLimitMaxPlayerBattlePoint},
    {303, RaidPoint, Status::OverLimitMaxRaidPoint},
    {307, PlayerRankBattlePoint, Status::OverLimitMaxPlayerRankBattlePoint},
};

// Stamina may go beyond its cap with the last one, points never.
void Drink(Call& call, const Potion& potion, const Json::Value& present) {
    SettlePoints(call, potion.Points);
    Json::Value& value = call.Player.Change("user")[potion.Points.Value];
    const int gain =
        call.Master.Find("item", "ItemMain", "item_id", present["masterId"])["item_value"].asInt() *
        present["count"].asInt();
    const bool isStamina = potion.Points.CapConfig == 0;
    if (isStamina ? value.asInt() >= MostStamina
                  : value.asInt() + gain > call.Config(potion.Points.CapConfig))
        throw Refusal(potion.Full);
    value = value.asInt() + gain;
}

void Take(Call& call, const Json::Value& present) {
    const int kind = present["itemKind"].asInt();
    for (const Potion& potion : Potions)
        if (potion.ItemKind == kind) return Drink(call, potion, present);
    Receive(call, kind, present["masterId"].asInt(), present["count"].asInt());
}

void ReceivePresents(Call& call) {
    const std::vector<std::string> codes = call.Codes("presentCds");
    if (codes.empty() || codes.size() > MostAtOnce) throw Refusal(Status::InvalidParameter);
    const int gold = call.Player.Read("user")["gold"].asInt();
    const int gachaPoints = call.Player.Read("user")["gachaPoint"].asInt();
    for (const std::string& code : codes) {
        Json::Value* present = call.Player.FindToChange("presents", "objectCd", code);
        if (!present) throw Refusal(Status::InvalidParameter);
        if ((*present)["isReceived"].asInt() != 0) throw Refusal(Status::AlreadyReceived);
        if ((*present)["receivableDate"].asString() < call.Clock.DateText()) throw Refusal(Status::Expired);
        (*present)["isReceived"] = 1;
        (*present)["receivedDate"] = call.Clock.DateText();
        Take(call, *present);
    }
    const auto overflows = [&](const char* purse, int before, int most) {
        const int now = call.Player.Read("user")[purse].asInt();
        return now > before && now > call.Config(most);
    };
    if (overflows("gold", gold, MostGold)) throw Refusal(Status::OverMaxReceiveGold);
    if (overflows("gachaPoint", gachaPoints, MostGachaPoints)) throw Refusal(Status::OverMaxReceivePoint);
}

const Category present{"present", {{"getUserData", nullptr, {"presents"}}, {"receive", ReceivePresents}}};

} // namespace

} // namespace Server
