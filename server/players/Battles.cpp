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
    battle = Json::objectValue; // so that it can't be ended twice
    return facts;
}

Json::Value DeckToFight(Call& call, int deckType, int deckId) {
    std::map<int, std::string> codesByPosition;
    for (const Json::Value& row : call.Player.Read("decks"))
        if (row["deckType"].asInt() == deckType && row["deckId"].asInt() == deckId)
            codesByPosition[row["position"].asInt()] = row["characterCd"].asString();

    Json::Value fighters(Json::arrayValue);
    for (const auto& [position, code] : codesByPosition) {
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
    double gauge = -1;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), gauge);
    const bool isNumber = error == std::errc() && end == text.data() + text.size();
    const bool isInRange = gauge >= 0 && gauge <= 1; // false for "nan", which is a number, too
    if (!isNumber || !isInRange) throw Refusal(Status::InvalidParameter);
    return gauge;
}

std::map<std::string, double> EnemyGauges(const Call& call) {
    std::map<std::string, double> gauges;
    for (const std::string& entry : call.Codes("enemyHpGauges")) {
        const size_t colon = entry.rfind(':');
        if (colon == std::string::npos) throw Refusal(Status::InvalidParameter);
        gauges[entry.substr(0, colon)] = ReadGauge(std::string_view(entry).substr(colon + 1));
    }
    return gauges;
}

} // namespace Server
