#pragma once

#include "features/battleContents/records/BattleAreaModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Quest {
struct QuestAreaModel;
}

namespace CoreManager::BattleContents {

// Knows which areas the arena has and which of them are open. An area that isn't listed is still to come.
class BattleContentsManager : public Application::GameBaseManager {
public:
    using StatusCallback = std::function<void(int32_t status)>;

    // Requests the list again. If that fails, the old list stays, and the caller has to show the error.
    void GetBattleContents(StatusCallback callback);

    bool IsOpenBattleArea(BattleAreaType areaType) const; // now, for this player
    bool IsOpenBattleAreaToDateEnd(BattleAreaType areaType) const { return IsOpenBattleArea(areaType); }
    bool IsCommingSoonBattleArea(BattleAreaType areaType) const { return !GetAreaModel(areaType); }
    Engine::Ptr<const BattleAreaModel> GetAreaModel(BattleAreaType areaType) const;
    // Returns the area of the quest that unlocks the raids, or null if unknown.
    Engine::Ptr<const Quest::QuestAreaModel> GetRaidOpenConditionQuest() const;

private:
    int32_t ReceivedBattleContentsData(const Engine::Json& reply); // returns the status to report
    bool IsMatchCondition(const BattleAreaModel& area) const;

    std::vector<Engine::Ptr<BattleAreaModel>> m_battleAreaList;
};

} // namespace CoreManager::BattleContents
