#pragma once

#include "framework/BaseBehaviour.h"

#include <vector>

namespace CoreManager::Quest {
struct UserQuestModel;
}

namespace Gui::Quest {

class StagePointHandler;

// The points of an area on the map: first the starting point, then the quests in their order.
class StageController : public Core::BaseBehaviour {
    COMPONENT(StageController)
public:
    void InitStagePoints(); // for the current area; creates missing points

    StagePointHandler& GetHandler(size_t index) const { return *m_StagePointHandlers.at(index); }
    // Where the navigator stands: at the quest just played, or else at the furthest one that was ever played,
    // or at the starting point.
    StagePointHandler& GetNaviCharaStagePointHandler(
        const Engine::Ptr<CoreManager::Quest::UserQuestModel>& finalPlayUserQuestData) const;

    void SetAllStageButtonsEnable(bool isEnabled);

private:
    Engine::Ref<StagePointHandler> m_pointRC; // the first point; the others are copies of it
    std::vector<Engine::Ref<StagePointHandler>> m_StagePointHandlers;
};

} // namespace Gui::Quest
