#pragma once

#include "features/battleContents/records/BattleAreaModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Quest {
struct QuestAreaModel;
}

namespace CoreManager::BattleContents {

// Which of the arena's areas there are, and which are open. One that isn't listed is still to come.
class BattleContentsManager : public Application::GameBaseManager {
public:
    using StatusCallback = std::function<void(int32_t status)>;

    // Asks for the list anew. Of a failure only the caller tells, and the old list stays.
    void GetBattleContents(StatusCallback callback);

    bool IsOpenBattleArea(BattleAreaType areaType) const; // at this moment, to this player
    bool IsOpenBattleAreaToDateEnd(BattleAreaType areaType) const { return IsOpenBattleArea(areaType); }
    bool IsCommingSoonBattleArea(BattleAreaType areaType) const { return !GetAreaModel(areaType); }
    Engine::Ptr<const BattleAreaModel> GetAreaModel(BattleAreaType areaType) const;
    // Where the quest lies that opens the raids; missing when nobody knows it.
    Engine::Ptr<const Quest::QuestAreaModel> GetRaidOpenConditionQuest() const;

private:
    int32_t ReceivedBattleContentsData(const Engine::Json& reply); // gives what to tell of it
    bool IsMatchCondition(const BattleAreaModel& area) const;

    std::vector<Engine::Ptr<BattleAreaModel>> m_battleAreaList;
};

} // namespace CoreManager::BattleContents
