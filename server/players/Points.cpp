#include "server/players/Points.h"

#include "server/calls/Call.h"
#include "server/players/Belongings.h"
#include "server/players/Town.h"

#include <algorithm>

namespace Server {

namespace {

constexpr int StaminaEffect = 1003; // of facilities that raise the maximum

int CapOf(Call& call, const PointKind& kind, const Json::Value& level) {
    if (kind.CapConfig != UserConfig::None) return call.Config(kind.CapConfig);
    return call.Master.Find("user", "UserRank", "user_rank", level)["stamina_max"].asInt() +
           FacilityEffect(call, StaminaEffect);
}

} // namespace

void UpdatePoints(Call& call, const PointKind& kind) {
    Json::Value& user = call.Player.Change("user");
    const int64_t now = call.Clock.Now();
    const int64_t value = user[kind.Value].asInt();
    const int64_t cap = CapOf(call, kind, user["level"]);
    const int64_t period = std::max(call.Config(kind.PeriodConfig), 1);

    const int64_t lastUpdate = ServerClock::ReadDate(user[kind.Date].asString()); // 0: never
    const int64_t passed = lastUpdate > 0 ? std::max<int64_t>(now - lastUpdate, 0) : 0;
    const int64_t seconds = user[kind.RemainSec].asInt() + passed;
    // Stamina beyond the cap, which potions can give, is kept.
    const int64_t newValue = std::min(std::max(value, cap), value + seconds / period);

    user[kind.Value] = Json::Int(newValue);
    user[kind.RemainSec] = Json::Int(newValue >= cap ? 0 : seconds % period);
    user[kind.Date] = ServerClock::DateText(now);
}

void SpendPoints(Call& call, const PointKind& kind, int count, Status refusal) {
    CheckPrice(count);
    UpdatePoints(call, kind);
    Json::Value& value = call.Player.Change("user")[kind.Value];
    if (value.asInt() < count) throw Refusal(refusal);
    value = value.asInt() - count;
}

} // namespace Server
