#pragma once

#include "framework/BaseBehaviour.h"

#include <vector>

namespace CoreManager::Quest {
struct UserQuestModel;
}

namespace Gui::Quest {

class StagePointHandler;

// The places of an area: first where the player sets out from, then the quests in their order.
class StageController : public Core::BaseBehaviour {
    COMPONENT(StageController)
public:
    void InitStagePoints(); // of the area that the view looks at; makes as many places as it has

    StagePointHandler& GetHandler(size_t index) const { return *m_StagePointHandlers.at(index); }
    // Where the navigator waits: at the quest just played, or at the last one that ever was.
    StagePointHandler& GetNaviCharaStagePointHandler(
        const Engine::Ptr<CoreManager::Quest::UserQuestModel>& finalPlayUserQuestData) const;

    void SetAllStageButtonsEnable(bool isEnabled);

private:
    Engine::Ref<StagePointHandler> m_pointRC; // of which the others are copies
    std::vector<Engine::Ref<StagePointHandler>> m_StagePointHandlers;
};

} // namespace Gui::Quest
