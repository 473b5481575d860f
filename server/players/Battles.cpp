#include "server/players/Battles.h"

#include "server/calls/Call.h"
#include "server/players/Whereabouts.h"

#include <algorithm>
#include <charconv>

namespace Server {

void BeginBattle(Call& call, const char* kind, const Json::Value& facts) {
    Json::Value& battle = call.Player.ChangeUnsent("battle") = Json::objectValue;
    battle["kind"] = kind;
    battle["facts"] = facts;
}

Json::Value EndBattle(Call& call, const char* kind, Status refusal) {
    Json::Value& battle = call.Player.ChangeUnsent("battle");
    if (!battle.isObject() || battle["kind"] != kind) throw Refusal(refusal);
    const Json::Value facts = battle["facts"];
    battle = Json::objectValue;
    return facts;
}

Json::Value DeckToFight(Call& call, int deckType, int deckId) {
    std::map<int, std::string> places;
    for (const Json::Value& row : call.Player.Read("decks"))
        if (row["deckType"].asInt() == deckType && row["deckId"].asInt() == deckId)
            places[row["position"].asInt()] = row["characterCd"].asString();
    Json::Value fighters(Json::arrayValue);
    for (const auto& [place, code] : places) {
        if (!call.Player.Find("characters", "objectCd", code)) continue; // sold since
        if (IsAway(call, code)) throw Refusal(Status::NotMatchCondition);
        fighters.append(code);
    }
    if (fighters.empty()) throw Refusal(Status::NotMatchCondition);
    return fighters;
}

int CountFallen(const Json::Value& fighters, const std::vector<std::string>& standing) {
    return static_cast<int>(std::ranges::count_if(fighters, [&](const Json::Value& code) {
        return std::ranges::find(standing, code.asString()) == standing.end();
    }));
}

double ReadGauge(std::string_view text) {
    double left = -1;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), left);
    if (error != std::errc() || end != text.data() + text.size() || !(left >= 0 && left <= 1))
        throw Refusal(Status::InvalidParameter);
    return left;
}

std::map<std::string, double> EnemyGauges(const Call& call) {
    std::map<std::string, double> gauges;
    for (const std::string& gauge : call.Codes("enemyHpGauges")) {
        const size_t split = gauge.rfind(':');
        if (split == std::string::npos) throw Refusal(Status::InvalidParameter);
        gauges[gauge.substr(0, split)] = ReadGauge(std::string_view(gauge).substr(split + 1));
    }
    return gauges;
}

} // namespace Server
