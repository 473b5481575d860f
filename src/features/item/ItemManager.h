#pragma once

#include "features/item/records/ItemMasterModel.h"
#include "player/GameBaseManager.h"
#include "records/CharacterTypes.h"

namespace CoreManager::Item {

struct UserItemModel;

// All items, and how many of each the player has. If nothing is found, the result is null, 0 or empty.
class ItemManager : public Application::GameBaseManager {
public:
    Engine::Ptr<const ItemMasterModel> ItemMaster;

    void Initialize() override;
    void LoadUserData() override;

    Engine::Ptr<const ItemMainMasterModel> GetItemMaster(int32_t itemId) const;
    Engine::Ptr<const ItemMainMasterModel> GetItemMasterByItemType(Core::ItemType itemType) const;
    std::vector<Engine::Ptr<const ItemSetMasterModel>> GetDivideSetItem(int32_t setItemId) const;
    bool IsGachaTicketKind(int32_t itemId) const;

    // What the player has. Only the second also counts gems, gold and points for scouting.
    Engine::Ptr<UserItemModel> GetUserItem(int32_t itemId) const;
    int32_t GetUserItemPossession(int32_t itemId) const;

    // By battle type: the item that teaches special skills, the item whose picture represents them, and the
    // recipe item for equipment. Special skills have one of six types; any other throws
    // std::invalid_argument.
    static Core::ItemType GetEquipSkillByItemType(int32_t specialSkillType);
    int32_t GetEquipSkillIconName(int32_t specialSkillType) const;
    int32_t GetRecipeItemId(Core::BattleActionType battleActionType) const;
};

} // namespace CoreManager::Item
