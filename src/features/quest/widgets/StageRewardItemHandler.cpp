#include "features/quest/widgets/StageRewardItemHandler.h"

#include "features/character/CharacterManager.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/equipment/EquipmentManager.h"
#include "features/item/ItemManager.h"
#include "framework/LibraryManager.h"
#include "records/MasterRows.h"
#include "records/SpecialEffectTypeExtension.h"
#include "ui/AlertPopupManager.h"
#include "ui/messages/CommonMessages.h"

namespace Gui::Quest {

COMPONENT_TYPE(StageRewardItemHandler, Core::BaseBehaviour, FIELD("icon", m_commonCharacterIconHandler));

namespace {

template <class Manager> Manager& Get() {
    return *Core::LibraryManager::Instance().GetLibrary<Manager>();
}

Core::BaseBehaviour::Callback Tell(const std::string& name, const std::string& text) {
    return [name, text] {
        AlertPopupManager::Instance()->OpenAlertPopup(PopupType::OneButtonBack, text, name,
                                                      MessageConstants::Button_Close);
    };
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
    if (itemType == Core::ItemType::Character) {
        if (const auto row = Get<Character::CharacterManager>().GetCharacterMasterModel(itemId))
            return m_commonCharacterIconHandler->SetCharacterInfo(
                row, letGo, [itemId, open = owner.OpenCharacter] { open(itemId); });
    } else if (itemType == Core::ItemType::Equipment) {
        if (const auto row = Core::FirstRow(Get<Equipment::EquipmentManager>().EquipmentMaster,
                                            &Equipment::EquipmentMasterModel::EquipmentMainMasters,
                                            [&](const auto& row) { return row.EquipmentId == itemId; }))
            return m_commonCharacterIconHandler->SetEquipmentInfo(
                *row, letGo,
                Tell(row->EquipmentName, Core::SpecialEffectTypeExtension::EquipArtsGetTypeValueDescription(
                                             row->EquipmentSkillType, row->EquipmentSkill)));
    } else if (const auto row = Get<Item::ItemManager>().GetItemMaster(itemId)) {
        return m_commonCharacterIconHandler->SetItemInfo(*row, letGo, Tell(row->ItemName, row->ItemText));
    }
    Host().SetActive(false); // nobody knows what it is
}

} // namespace Gui::Quest
