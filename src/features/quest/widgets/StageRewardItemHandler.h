#pragma once

#include "framework/BaseBehaviour.h"
#include "records/ItemType.h"
#include "ui/AssetPlace.h"

#include <array>

namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Quest {

// Something that a quest or an expedition may give. A touch tells what it is.
class StageRewardItemHandler : public Core::BaseBehaviour {
    COMPONENT(StageRewardItemHandler)
public:
    // The screen that shows it: what it lets go of, and how it tells of a character.
    struct Owner {
        AssetPlaceBase::UnloadListAction AddUnloadList;
        std::function<void(int32_t characterId)> OpenCharacter;
    };
    using Numbers = std::array<int32_t, 5>;

    // Each in the place of its number; a place without one is hidden.
    static void SetupRewardItemHandlers(const std::vector<Engine::Ref<StageRewardItemHandler>>& slots,
                                        const Numbers& itemKinds, const Numbers& itemIds, const Owner& owner);

    void SetItem(Core::ItemType itemType, int32_t itemId, const Owner& owner); // 0 for none

private:
    Engine::Ref<CommonCharacterIconHandler> m_commonCharacterIconHandler;
};

} // namespace Gui::Quest
