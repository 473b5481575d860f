#pragma once

// The game does not use this file yet.

#include "records/CampaignType.h"
#include "texts/CampaignMessages.h"

namespace Gui::Quest {

struct CampaignTypeExtention {
    // The short name of a campaign for quests; empty for other campaigns. The names contain the usual
    // factors, even if the tables define others.
    static const char* GetDisplayName(Core::CampaignType campaignType) {
        switch (campaignType) {
        case Core::CampaignType::QUEST_STAMINA:
            return MessageConstants::CampaignQuestStamina;
        case Core::CampaignType::QUEST_CHARACTER_EXP:
            return MessageConstants::CampaignQuestExp;
        case Core::CampaignType::QUEST_DROP_RATE:
            return MessageConstants::CampaignQuestDrop;
        default:
            return "";
        }
    }
};

} // namespace Gui::Quest
