#include "features/quest/widgets/StageRewardItemHandler.h"

#include "engine/stage/SceneObject.h"
#include "features/character/CharacterManager.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/equipment/EquipmentManager.h"
#include "features/item/ItemManager.h"
#include "features/item/widgets/RewardWords.h"
#include "framework/LibraryManager.h"
#include "records/MasterRows.h"

namespace Gui::Quest {

COMPONENT_TYPE(StageRewardItemHandler, Core::BaseBehaviour, FIELD("icon", m_commonCharacterIconHandler));

namespace {

template <class Manager> Manager& Get() {
    return *Core::LibraryManager::Instance().GetLibrary<Manager>();
}

} // namespace

void StageRewardItemHandler::SetupRewardItemHandlers(
    const std::vector<Engine::Ref<StageRewardItemHandler>>& slots, const Numbers& itemKinds,
    const Numbers& itemIds, const Owner& owner) {
    for (size_t i = 0; i < slots.size() && i < itemIds.size(); ++i)
        slots[i]->SetItem(static_cast<Core::ItemType>(itemKinds[i]), itemIds[i], owner);
}

void StageRewardItemHandler::SetItem(Core::ItemType itemType, int32_t itemId, const Owner& owner) {
    using namespace CoreManager;
    Host().SetActive(itemId != 0);
    if (itemId == 0) return;
    const auto& letGo = owner.AddUnloadList;
    const Callback tapped = TellOfReward(itemType, itemId, owner.OpenCharacter);
    if (itemType == Core::ItemType::Character) {
        if (const auto row = Get<Character::CharacterManager>().GetCharacterMasterModel(itemId))
            return m_commonCharacterIconHandler->SetCharacterInfo(row, letGo, tapped);
    } else if (itemType == Core::ItemType::Equipment) {
        if (const auto row = Core::FirstRow(Get<Equipment::EquipmentManager>().EquipmentMaster,
                                            &Equipment::EquipmentMasterModel::EquipmentMainMasters,
                                            [&](const auto& row) { return row.EquipmentId == itemId; }))
            return m_commonCharacterIconHandler->SetEquipmentInfo(*row, letGo, tapped);
    } else if (const auto row = Get<Item::ItemManager>().GetItemMaster(itemId)) {
        return m_commonCharacterIconHandler->SetItemInfo(*row, letGo, tapped);
    }
    Host().SetActive(false); // nobody knows what it is
}

} // namespace Gui::Quest
