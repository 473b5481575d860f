#include "features/item/screens/ItemSellEquipSkillInfoView.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/item/ItemManager.h"
#include "features/item/records/UserItemModel.h"
#include "features/item/screens/ItemContext.h"
#include "features/skill/SkillManager.h"
#include "features/skill/SkillUtils.h"
#include "framework/LibraryManager.h"
#include "records/Rarity.h"
#include "ui/AlertPopupManager.h"
#include "ui/messages/CommonMessages.h"
#include "ui/messages/ExchangeMessages.h"
#include "ui/messages/SkillMessages.h"

namespace Gui::Item {

COMPONENT_TYPE(ItemSellEquipSkillInfoView, Core::BaseBehaviour, FIELD("view", m_view),
               FIELD("frame", m_frameCG), FIELD("picture", m_selectedItemIcon),
               FIELD("name", m_selectedItemName), FIELD("owned", m_selectedItemPossession),
               FIELD("count", m_selectedItemExchangeCount), FIELD("plus", m_plus), FIELD("minus", m_minus),
               FIELD("exchange", m_exchangeButton));

namespace Texts = MessageConstants;
using Engine::Format;

void ItemSellEquipSkillInfoView::Open(const EquipSkillItem& skill) {
    const bool wasOpen = static_cast<bool>(std::exchange(m_selectedItem, skill));
    if (!skill) m_exchangeCount = 0;
    AddEventListener(static_cast<bool>(skill));
    if (skill) UpdateItemCountButtonStatus();
    m_frameCG->SetInteractable(static_cast<bool>(skill));
    if (skill && !wasOpen) FadeInCanvas(*m_frameCG, 0, 0.3f);
    if (!skill && wasOpen) FadeOutCanvas(*m_frameCG, 0, 0.3f);
}

void ItemSellEquipSkillInfoView::AddEventListener(bool isActive) {
    for (const auto& button : {m_plus, m_minus, m_exchangeButton}) button->Clicked.RemoveAll();
    if (!isActive) return;
    Listen(
        m_plus, [this] { ChangeCount(1); }, Core::SeType::MenuSelect);
    Listen(
        m_minus, [this] { ChangeCount(-1); }, Core::SeType::MenuSelect);
    Listen(m_exchangeButton, [this] { OnClickExchangeItem(); });
}

void ItemSellEquipSkillInfoView::ChangeCount(int32_t by) {
    m_exchangeCount += by;
    UpdateItemCountButtonStatus();
}

void ItemSellEquipSkillInfoView::UpdateItemCountButtonStatus() {
    const auto rate = Core::Library<CoreManager::Skill::SkillManager>()->GetEquipSpSkillBaseValueData(
        m_selectedItem->Rarity);
    const int32_t itemId = rate ? rate->ItemId : 0, perSkill = rate ? rate->Count : 0;
    const int32_t most = rate ? std::min(m_selectedItem->Count, MostAtOnce) : 0; // nothing without a rate
    m_exchangeCount = std::clamp(m_exchangeCount, 0, most);

    const auto items = Core::Library<CoreManager::Item::ItemManager>();
    const auto item = items->GetItemMaster(itemId);
    const auto stack = items->GetUserItem(itemId);
    const int32_t owned = stack ? stack->Count : 0, gain = perSkill * m_exchangeCount;
    m_selectedItemName->SetText(Format("{0} x{1}", item ? item->ItemName : "", perSkill));
    m_selectedItemPossession->SetText(
        Format(gain == 0 ? "{0} \n→ {1}" : "{0} \n<color=green>→ {1}</color>", owned, owned + gain));
    m_selectedItemExchangeCount->SetText(Format("{0} / {1}", m_exchangeCount, most));
    m_minus->SetInteractable(m_exchangeCount > 0);
    m_plus->SetInteractable(m_exchangeCount < most);
    m_exchangeButton->SetInteractable(m_exchangeCount > 0);
    const auto [bundle, asset] = AssetBundleUtils::NamesOf(Core::ItemType::SkillExpUpItem, itemId);
    m_icon.ShowFrom(bundle, asset, ItemContext::AddUnloadList, Onto(m_selectedItemIcon));
}

void ItemSellEquipSkillInfoView::OnClickExchangeItem() {
    if (m_selectedItem->Rarity >= static_cast<int32_t>(Core::Rarity::R4))
        OpenRarityConfirm();
    else
        OpenExchangeConfirm();
}

void ItemSellEquipSkillInfoView::OpenRarityConfirm() {
    AlertPopupManager::Instance()->OpenAlertPopup(
        PopupType::TwoButton, Texts::RareEquipSkillSellConfirmMessage, "", Texts::Button_Yes,
        WhileHere([this] { OpenExchangeConfirm(); }), Texts::Button_No);
}

void ItemSellEquipSkillInfoView::OpenExchangeConfirm() {
    const std::string name =
        Format("★{0} {1}", m_selectedItem->Rarity / 10,
               CoreManager::Skill::SkillUtils::GetCharacterSpecialSkillName(m_selectedItem->MasterId));
    AlertPopupManager::Instance()->OpenAlertPopup(
        PopupType::TwoButton, Format(Texts::ExchangeBuyItem, name, m_exchangeCount), "", Texts::Button_Yes,
        WhileHere([this] {
            if (m_selectedItem) m_view->RequestSellEquipSkill(m_selectedItem, m_exchangeCount);
        }),
        Texts::Button_No);
}

} // namespace Gui::Item
