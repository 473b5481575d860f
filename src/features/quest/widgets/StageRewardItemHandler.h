#pragma once

#include "framework/BaseBehaviour.h"
#include "records/ItemType.h"
#include "ui/AssetSlot.h"

#include <array>

namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Quest {

// A possible reward of a quest or expedition. Tapping it shows a description.
class StageRewardItemHandler : public Core::BaseBehaviour {
    COMPONENT(StageRewardItemHandler)
public:
    // What the screen provides: its unload list, and a way to show a character's details.
    struct Owner {
        AssetSlotBase::UnloadListAction AddUnloadList;
        std::function<void(int32_t characterId)> OpenCharacter;
    };
    using Numbers = std::array<int32_t, 5>;

    // Shows each reward in the slot with the same index. Slots without a reward are hidden.
    static void SetupRewardItemHandlers(const std::vector<Engine::Ref<StageRewardItemHandler>>& slots,
                                        const Numbers& itemKinds, const Numbers& itemIds, const Owner& owner);

    void SetItem(Core::ItemType itemType, int32_t itemId, const Owner& owner); // 0 for none

private:
    Engine::Ref<CommonCharacterIconHandler> m_commonCharacterIconHandler;
};

} // namespace Gui::Quest
