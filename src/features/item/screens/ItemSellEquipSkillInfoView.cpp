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
#include "texts/CommonMessages.h"
#include "texts/ExchangeMessages.h"
#include "texts/SkillMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/CountPicker.h"

namespace Gui::Item {

COMPONENT_TYPE(ItemSellEquipSkillInfoView, Core::BaseBehaviour, FIELD("view", m_view),
               FIELD("frame", m_frameCG), FIELD("picture", m_selectedItemIcon),
               FIELD("name", m_selectedItemName), FIELD("owned", m_selectedItemPossession),
               FIELD("count", m_exchangeCount), FIELD("exchange", m_exchangeButton));

namespace Texts = MessageConstants;
using Engine::Format;

void ItemSellEquipSkillInfoView::OnCreated() {
    m_exchangeCount->Changed.Add(this, [this](int32_t) { ShowGain(); });
    Listen(m_exchangeButton, [this] { OnClickExchangeItem(); });
}

void ItemSellEquipSkillInfoView::Open(const EquipSkillItem& skill) {
    constexpr float FadeOutTime = 0.3f;
    const bool wasOpen = static_cast<bool>(m_selectedItem);
    m_selectedItem = skill;
    if (skill) {
        ShowOffer();
        m_frameCG->SetInteractable(true);
        if (!wasOpen) FadeInAgain(*m_frameCG);
    } else {
        m_frameCG->SetInteractable(false);
        if (wasOpen) FadeOutCanvas(*m_frameCG, /*delay=*/0, FadeOutTime);
        m_exchangeCount->SetRange(0, 0); // the next skill starts with none chosen
    }
}

void ItemSellEquipSkillInfoView::ShowOffer() {
    const auto rate = Core::Library<CoreManager::Skill::SkillManager>()->GetEquipSpSkillBaseValueData(
        m_selectedItem->Rarity);
    m_gainItemId = rate ? rate->ItemId : 0;
    m_gainPerSkill = rate ? rate->Count : 0;
    const int32_t chosen = m_exchangeCount->Count(); // SetRange resets it
    m_exchangeCount->SetRange(0, rate ? std::min(m_selectedItem->Count, MaxAtOnce) : 0);
    m_exchangeCount->SetCount(chosen);

    const auto item = Core::Library<CoreManager::Item::ItemManager>()->GetItemMaster(m_gainItemId);
    m_selectedItemName->SetText(Format("{0} x{1}", item ? item->ItemName : "", m_gainPerSkill));
    const auto [bundle, asset] = AssetBundleUtils::NamesOf(Core::ItemType::SkillExpUpItem, m_gainItemId);
    m_icon.ShowFrom(bundle, asset, ItemContext::AddUnloadList, IntoImage(m_selectedItemIcon));
    ShowGain();
}

void ItemSellEquipSkillInfoView::ShowGain() {
    const auto stack = Core::Library<CoreManager::Item::ItemManager>()->GetUserItem(m_gainItemId);
    const int32_t owned = stack ? stack->Count : 0;
    const int32_t gain = m_gainPerSkill * m_exchangeCount->Count();
    m_selectedItemPossession->SetText(
        Format(gain == 0 ? "{0} \n→ {1}" : "{0} \n<color=green>→ {1}</color>", owned, owned + gain));
    m_exchangeButton->SetInteractable(m_exchangeCount->Count() > 0);
}

void ItemSellEquipSkillInfoView::OnClickExchangeItem() {
    const bool isRare = m_selectedItem->Rarity >= static_cast<int32_t>(Core::Rarity::R4);
    if (isRare)
        OpenRarityConfirm();
    else
        OpenExchangeConfirm();
}

void ItemSellEquipSkillInfoView::OpenRarityConfirm() {
    AlertPopupManager::Ask(Texts::RareEquipSkillSellConfirmMessage,
                           {.Then = IfAlive([this] { OpenExchangeConfirm(); })});
}

void ItemSellEquipSkillInfoView::OpenExchangeConfirm() {
    const int32_t stars = Core::StarsOf(m_selectedItem->Rarity);
    const std::string name =
        Format("★{0} {1}", stars,
               CoreManager::Skill::SkillUtils::GetCharacterSpecialSkillName(m_selectedItem->MasterId));
    AlertPopupManager::Ask(Format(Texts::ExchangeBuyItem, name, m_exchangeCount->Count()),
                           {.Then = IfAlive([this] {
                                if (m_selectedItem)
                                    m_view->RequestSellEquipSkill(m_selectedItem, m_exchangeCount->Count());
                            })});
}

} // namespace Gui::Item
