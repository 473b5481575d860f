#pragma once

#include "features/item/screens/ItemView.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Image;
class Label;
class OpacityGroup;
class Picture;
} // namespace Engine

namespace Gui {
class CountPicker;
}

namespace Gui::Item {

// Exchanges spare special skills for items, at a rate that depends on the skill's rarity. The items arrive in
// the present box.
class ItemSellEquipSkillInfoView : public Core::BaseBehaviour {
    COMPONENT(ItemSellEquipSkillInfoView)
public:
    using EquipSkillItem = ItemView::EquipSkillItem;

    // When another skill is selected, the chosen count stays, up to the number owned. Null closes the window.
    void Open(const EquipSkillItem& skill);
    void OnCreated() override;

private:
    static constexpr int32_t MaxAtOnce = 99;

    void ShowOffer();
    void ShowGain();
    void OnClickExchangeItem();
    void OpenRarityConfirm();
    void OpenExchangeConfirm();

    Engine::Ref<ItemView> m_view;
    Engine::Ref<Engine::OpacityGroup> m_frameCG;
    Engine::Ref<Engine::Image> m_selectedItemIcon;
    Engine::Ref<Engine::Label> m_selectedItemName, m_selectedItemPossession;
    Engine::Ref<CountPicker> m_exchangeCount;
    Engine::Ref<Engine::Button> m_exchangeButton;
    AssetSlot<Engine::Picture> m_icon{*this};
    EquipSkillItem m_selectedItem;
    int32_t m_gainItemId = 0, m_gainPerSkill = 0;
};

} // namespace Gui::Item
