#pragma once

#include "battle/flow/BattleStageDataModel.h"
#include "framework/ScriptableSingleton.h"

namespace Gui::Battle {

class BattleDeckModel;
struct BattleDataModel;

// Converts a battle's start data into the records that the battle works with.
class BattleStorage : public Core::ScriptableSingleton<BattleStorage> {
public:
    Engine::Ptr<BattleStageDataModel> GetBattleStageData(const BattleDataModel& startModel) const;
    Engine::Ptr<BattleDeckDataModel> GetBattleUserDeckData(const BattleDataModel& startModel) const;

private:
    static BattleUserCharacters CreateBattleDeck(const Engine::Ptr<BattleDeckModel>& deckModel);
    static void GetEnemySpecialDic(BattleStageDataModel& stage);
    static void GetEnemyAtkGroupDic(BattleStageDataModel& stage);
};

} // namespace Gui::Battle
