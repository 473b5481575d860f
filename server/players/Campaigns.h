#pragma once

#include <json/value.h>

namespace Server {

struct Call;

// Kinds of the table CampaignConstant.
enum class Boost {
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
// tells the player.
int InCampaign(Call& call, Boost kind, int amount);

// Whether a row's "from_date" and "to_date" hold now; an empty one is open.
bool IsOpen(Call& call, const Json::Value& row, const char* from = "from_date", const char* to = "to_date");

} // namespace Server
