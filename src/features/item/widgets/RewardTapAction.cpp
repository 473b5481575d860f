#include "features/item/widgets/RewardTapAction.h"

#include "features/character/CharacterManager.h"
#include "features/equipment/EquipmentManager.h"
#include "features/item/ItemManager.h"
#include "framework/LibraryManager.h"
#include "records/SpecialEffectTypeExtension.h"
#include "texts/CommonMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui {

namespace {

std::function<void()> MakeMessageAction(const std::string& name, const std::string& text) {
    return [name, text] {
        AlertPopupManager::Show(text, {.Title = name, .Button = MessageConstants::Button_Close});
    };
}

} // namespace

std::function<void()> MakeRewardTapAction(Core::ItemType itemType, int32_t id,
                                          const std::function<void(int32_t characterId)>& openCharacter) {
    using namespace CoreManager;
    if (itemType == Core::ItemType::Character) {
        if (!Core::Library<Character::CharacterManager>()->GetCharacterMasterModel(id)) return {};
        return [openCharacter, id] { openCharacter(id); };
    }
    if (itemType == Core::ItemType::Equipment) {
        const auto row = Core::Library<Equipment::EquipmentManager>()->GetEquipmentMainMaster(id);
        if (!row) return {};
        return MakeMessageAction(row->EquipmentName,
                                 Core::SpecialEffectTypeExtension::EquipArtsGetTypeValueDescription(
                                     row->EquipmentSkillType, row->EquipmentSkill));
    }
    const auto row = Core::Library<Item::ItemManager>()->GetItemMaster(id);
    return row ? MakeMessageAction(row->ItemName, row->ItemText) : std::function<void()>();
}

} // namespace Gui
