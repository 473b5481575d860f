#pragma once

namespace Server {

struct Call;

// The values of campaign_type in the table CampaignConstant.
enum class CampaignType {
    QuestStamina = 1,
    CharacterLevelUpGold = 8,
    CharacterAwakeningGold = 9,
    EquipmentCreateTime = 10,
    EquipmentCreateGold = 11,
    EquipmentCreateRate = 12,
    EquipmentFortifyGold = 13,
    ExpeditionStartTime = 14,
    ExpeditionStartGold = 15,
};

// Applies today's campaigns to a cost, a duration or a chance. Rounds up in single precision, to match what
// the game shows. Some campaigns apply only to one category of quests, given by its number in the table
// QuestArea.
int ApplyCampaigns(Call& call, CampaignType type, int amount, int questCategory = 0);

} // namespace Server
