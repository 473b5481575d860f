#pragma once

namespace Server {

struct Call;

// The values of campaign_type in the table CampaignConstant.
enum class CampaignType {
    QuestStamina = 1,
    QuestCharacterExp = 2,
    QuestDropRate = 3,
    QuestUserExp = 4,
    QuestEquipmentExp = 5, // mastery points
    CollectLoyalty = 6,    // from a heart in the town
    TownPopulation = 7,    // new residents, also from a heart
    CharacterLevelUpGold = 8,
    CharacterAwakeningGold = 9,
    EquipmentCreateTime = 10,
    EquipmentCreateGold = 11,
    EquipmentCreateRate = 12,
    EquipmentFortifyGold = 13,
    ExpeditionStartTime = 14,
    ExpeditionStartGold = 15,
};

// Applies today's campaigns to a cost, a gain, a duration or a chance. Rounds up in single precision, to
// match what the game shows. For a quest's cost or gain, pass the quest, because some campaigns apply only to
// one category of quests.
int ApplyCampaigns(Call& call, CampaignType type, int amount, int questId = 0);

} // namespace Server
