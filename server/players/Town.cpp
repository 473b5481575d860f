#include "server/players/Town.h"

#include "server/calls/Call.h"

#include <sstream>
#include <vector>

namespace Server {

namespace {

constexpr int RaisesValues = 101; // the type of facility that has such effects

std::vector<int> ReadNumbers(const Json::Value& list) {
    std::vector<int> numbers;
    std::istringstream cells(list.asString());
    for (std::string cell; std::getline(cells, cell, ',');) numbers.push_back(std::atoi(cell.c_str()));
    return numbers;
}

// From the first level's value to the last one's, rounded up.
int ValueAt(int level, int lastLevel, int first, int last) {
    const int steps = std::max(lastLevel - 1, 1);
    return first + ((last - first) * (level - 1) + steps - 1) / steps;
}

} // namespace

int FacilityEffect(Call& call, int effect) {
    int sum = 0;
    for (const Json::Value& facility : call.Player.Read("facilities")) {
        const Json::Value& main = call.Master.Find("town", "Facility", "facility_id", facility["facilityId"]);
        if (main["type"].asInt() != RaisesValues) continue;
        const Json::Value& status =
            call.Master.Find("town", "FacilityLevelStatus", "level_effect_type", main["level_effect_type"]);
        const std::vector<int> effects = ReadNumbers(status["type"]);
        const std::vector<int> first = ReadNumbers(status["value_min"]);
        const std::vector<int> last = ReadNumbers(status["value_max"]);
        for (size_t i = 0; i < std::min({effects.size(), first.size(), last.size()}); ++i)
            if (effects[i] == effect)
                sum += ValueAt(facility["level"].asInt(), main["max_level"].asInt(), first[i], last[i]);
    }
    return sum;
}

} // namespace Server
