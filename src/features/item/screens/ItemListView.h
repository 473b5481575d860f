#pragma once

#include "features/item/screens/ItemView.h"
#include "records/ItemType.h"
#include "ui/AssetSlot.h"
#include "ui/lists/ScrollItemHandler.h"

#include <string>

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {
class EndlessList;
class SpSkillActionWaitTimeGauge;
class UITabButtonController;
} // namespace Gui

namespace Gui::Item {

class ItemBackgroundController;
class ItemListItemHandler;
class ItemSellEquipSkillInfoView;

// Shows one of the three lists. In the list of special skills, one can be selected for exchange.
class ItemListView : public Core::BaseBehaviour {
    COMPONENT(ItemListView)
public:
    using EquipSkillItem = ItemView::EquipSkillItem;

    void InitItemListView(ItemTabType tab);
    void SelectTab(ItemTabType tab); // reloads the list; scrolls to the top only if the tab changes
    ItemTabType CurrentItemType() const { return m_currentTab; }

private:
    void ShowRow(ItemListItemHandler& cell, size_t row);
    void SelectItem(const EquipSkillItem& skill); // null closes the exchange
    static void OpenTips(bool isForce);           // unless forced, only on the first visit

    Engine::Ref<UITabButtonController> m_ItemListTabController; // in the order of ItemTabType
    Engine::Ref<EndlessList> m_items;
    Engine::Ref<Engine::SceneObject> m_emptyItemAlertMessage;
    Engine::Ref<ItemSellEquipSkillInfoView> m_exchange;
    Engine::Ref<Engine::Button> m_itemTipsButton;
    Engine::Ref<ItemBackgroundController> m_background;

    std::vector<EquipSkillItem> m_equipSkills; // either these or the items are empty
    std::vector<ItemView::UserItem> m_userItemList;
    ItemTabType m_currentTab = ItemTabType::NONE;
    EquipSkillItem m_selected;
};

// A row: picture, name with count, description, and a special skill's waiting time.
class ItemListItemHandler : public ScrollItemHandler {
    COMPONENT(ItemListItemHandler)
public:
    void SetItemData(const CoreManager::Item::UserItemModel& item);
    void SetEquipSkillData(const CoreManager::Character::UserEquipSkillItemModel& skill, bool isSelected,
                           Callback select);

private:
    void SetItemIconFromAsset(int32_t itemId, Core::ItemType itemKind);
    void SetItemDescription(const std::string& text);

    Engine::Ref<Engine::Image> ItemIcon;
    Engine::Ref<Engine::Label> ItemName, ItemDescription;
    Engine::Ref<SpSkillActionWaitTimeGauge> m_skillActionWaitTimeGauge;
    Engine::Ref<Engine::Button> ItemButton;
    Engine::Ref<Engine::SceneObject> ItemSelectImage;
    AssetSlot<Engine::Picture> m_picture{*this};
};

} // namespace Gui::Item
