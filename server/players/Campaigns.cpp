#include "server/players/Campaigns.h"

#include "server/calls/Call.h"

#include <cmath>

namespace Server {

int ApplyCampaigns(Call& call, Boost kind, int amount, int questCategory) {
    constexpr int EveryDay = 9;
    float rate = 1;
    for (const Json::Value& constant : call.Master.Table("campaign", "CampaignConstant")) {
        if (constant["campaign_type"].asInt() != static_cast<int>(kind)) continue;
        const int only = constant["quest_category"].asInt();
        if (questCategory != 0 && only != 0 && only != questCategory) continue;
        const Json::Value& campaign =
            call.Master.Find("campaign", "CampaignMain", "campaign_id", constant["campaign_id"]);
        const int day = campaign["week_type"].asInt();
        if (!campaign.isObject() || !call.IsOpen(campaign) ||
            (day != EveryDay && day != call.Clock.Weekday()))
            continue;
        const float part = static_cast<float>(constant["campaign_value"].asInt()) / 1000.0f;
        rate *= part;
    }
    const float boosted = rate * static_cast<float>(amount);
    return static_cast<int>(std::ceil(boosted));
}

} // namespace Server
