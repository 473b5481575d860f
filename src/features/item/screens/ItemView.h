#pragma once

#include "framework/BaseBehaviour.h"

#include <vector>

namespace CoreManager::Character {
struct UserEquipSkillItemModel;
}
namespace CoreManager::Item {
struct UserItemModel;
}

namespace Gui {
class CommonHeaderCanvasView;
}

namespace Gui::Item {

class ItemListView;

enum class ItemTabType : int32_t { EquipSkill = 0, Item = 1, Material = 2, NONE = 99 };

// Sorts what the player owns into three lists, and exchanges spare special skills.
class ItemView : public Core::BaseBehaviour {
    COMPONENT(ItemView)
public:
    using EquipSkillItem = Engine::Ptr<CoreManager::Character::UserEquipSkillItemModel>;
    using UserItem = Engine::Ptr<CoreManager::Item::UserItemModel>;

    void InitializeFromService();

    // The contents of a tab. Items and materials are listed only while they can be used.
    static std::vector<EquipSkillItem> EquipSkills(); // by rarity, then by skill
    static std::vector<UserItem> Items(ItemTabType tab);
    static ItemTabType GetOrderTabType(const CoreManager::Item::UserItemModel& item);

    void RequestSellEquipSkill(const EquipSkillItem& skill, int32_t sellCount);

private:
    void OpenSellEquipSkillResult();

    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    Engine::Ref<ItemListView> m_itemListView;
};

} // namespace Gui::Item
