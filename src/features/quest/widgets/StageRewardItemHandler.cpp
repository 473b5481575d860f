#include "features/quest/widgets/StageRewardItemHandler.h"

#include "engine/stage/SceneObject.h"
#include "features/character/records/CharacterConstants.h"
#include "features/item/widgets/ItemIconScrollView.h"
#include "features/item/widgets/RewardTapAction.h"
#include "features/quest/screens/QuestService.h"

namespace Gui::Quest {

COMPONENT_TYPE(StageRewardItemHandler, Core::BaseBehaviour, FIELD("icon", m_commonCharacterIconHandler));

void StageRewardItemHandler::SetupRewardItemHandlers(
    const std::vector<Engine::Ref<StageRewardItemHandler>>& slots, const Numbers& itemKinds,
    const Numbers& itemIds, const Owner& owner) {
    for (size_t i = 0; i < slots.size() && i < itemIds.size(); ++i) {
        const auto itemType = static_cast<Core::ItemType>(itemKinds[i]);
        slots[i]->SetItem(itemType, itemIds[i], owner);
        const int32_t stars = QuestService::GetItemRarity(itemIds[i], itemType);
        slots[i]->m_commonCharacterIconHandler->SetRarity(
            CoreManager::Character::CharacterConstants::GetRarityByStartCount(stars));
    }
}

void StageRewardItemHandler::SetItem(Core::ItemType itemType, int32_t itemId, const Owner& owner) {
    const CommonItemModel item(itemType, itemId, /*count=*/1);
    const bool isKnown = !item.Name().empty();
    Host().SetActive(isKnown);
    if (isKnown)
        ShowOnTile(*m_commonCharacterIconHandler, item, owner.AddUnloadList,
                   MakeRewardTapAction(itemType, itemId, owner.OpenCharacter));
}

} // namespace Gui::Quest
