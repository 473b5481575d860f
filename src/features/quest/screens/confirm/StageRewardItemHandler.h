#pragma once

#include "framework/BaseBehaviour.h"
#include "records/ItemType.h"

namespace CoreManager::Quest {
struct QuestDataModel;
}

namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Quest {

// Something that a quest may give. A touch tells what it is.
class StageRewardItemHandler : public Core::BaseBehaviour {
    COMPONENT(StageRewardItemHandler)
public:
    // The quest's rewards, each in the place of its number; a place without one is hidden.
    static void SetupRewardItemHandlers(const std::vector<Engine::Ref<StageRewardItemHandler>>& slots,
                                        const CoreManager::Quest::QuestDataModel& quest);

    void SetItem(Core::ItemType itemType, int32_t itemId); // 0 for none

private:
    Engine::Ref<CommonCharacterIconHandler> m_commonCharacterIconHandler;
};

} // namespace Gui::Quest
