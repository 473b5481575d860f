#pragma once

namespace Server {

struct Call;

// Kinds of the table CampaignConstant.
enum class Boost {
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

// What today's campaigns make of a cost, a wait or a chance. Rounded up in single precision, as the game
// tells the player. Some hold for one kind of quests alone, by its number in the table QuestArea.
int InCampaign(Call& call, Boost kind, int amount, int questCategory = 0);

} // namespace Server
