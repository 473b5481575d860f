#pragma once

#include <json/value.h>

namespace Server {

struct Call;

// The blacksmith's prices and times. A piece is an entry of the list "equipments", and its row is the one in
// the table EquipmentMain.

const Json::Value& EquipmentRowOf(Call& call, const Json::Value& piece);

int CraftsAtATime(Call& call); // the smithy's level, or 1 without a smithy
int CraftingGold(Call& call, const Json::Value& recipe);
int CraftingSeconds(Call& call, const Json::Value& recipe);
int GreatSuccessChance(Call& call, const Json::Value& recipe); // in thousandths
int GemsToFinish(Call& call, const Json::Value& slot);         // 0 when it is finished

int EnhancingGold(Call& call, const Json::Value& piece, int steps);
int SellingGold(Call& call, const Json::Value& piece);

} // namespace Server
