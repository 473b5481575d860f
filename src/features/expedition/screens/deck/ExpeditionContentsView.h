#pragma once

#include "framework/BaseBehaviour.h"

#include <vector>

namespace CoreManager::Expedition {
struct ExpeditionMainMasterModel;
}
namespace Engine {
class Label;
}
namespace Gui::Quest {
class StageRewardItemHandler;
}

namespace Gui::Expedition {

// Describes a place, and shows the possible rewards.
class ExpeditionContentsView : public Core::BaseBehaviour {
    COMPONENT(ExpeditionContentsView)
public:
    void SetData(const CoreManager::Expedition::ExpeditionMainMasterModel& expedition);

private:
    Engine::Ref<Engine::Label> m_title, m_description;
    std::vector<Engine::Ref<Quest::StageRewardItemHandler>> m_rewardItemHandlers;
};

} // namespace Gui::Expedition
