#include "server/players/Campaigns.h"

#include "server/calls/Call.h"
#include "server/players/Quests.h"

#include <cmath>

namespace Server {

namespace {

int CategoryOf(Call& call, int questId) {
    const Json::Value& areaId = QuestRow(call, questId)["area_id"];
    return call.Master.Find("quest", "QuestArea", "area_id", areaId)["quest_category"].asInt();
}

} // namespace

int ApplyCampaigns(Call& call, CampaignType type, int amount, int questId) {
    constexpr int AllCategories = 0;
    float rate = 1;
    for (const Json::Value& constant : call.Master.Table("campaign", "CampaignConstant")) {
        if (constant["campaign_type"].asInt() != static_cast<int>(type)) continue;
        const int category = constant["quest_category"].asInt();
        if (questId != 0 && category != AllCategories && category != CategoryOf(call, questId)) continue;

        const Json::Value& campaign =
            call.Master.Find("campaign", "CampaignMain", "campaign_id", constant["campaign_id"]);
        const bool isItsDay = call.Clock.IsDayOfWeek(campaign["week_type"].asInt());
        if (!campaign.isObject() || !call.IsOpen(campaign) || !isItsDay) continue;

        const int thousandths = constant["campaign_value"].asInt();
        const float factor = static_cast<float>(thousandths) / 1000.0f;
        rate *= factor;
    }
    // In single precision and rounded up, like the price that the game shows.
    const float changed = rate * static_cast<float>(amount);
    return static_cast<int>(std::ceil(changed));
}

} // namespace Server
