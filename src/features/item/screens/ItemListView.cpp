#include "features/item/screens/ItemListView.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/item/records/UserItemModel.h"
#include "features/item/screens/ItemBackgroundController.h"
#include "features/item/screens/ItemContext.h"
#include "features/item/screens/ItemSellEquipSkillInfoView.h"
#include "features/skill/SkillUtils.h"
#include "features/skill/widgets/SpSkillActionWaitTimeGauge.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/ServerTimer.h"
#include "records/Rarity.h"
#include "ui/HyphenationJpnUtils.h"
#include "ui/buttons/UITabButtonController.h"
#include "ui/lists/EndlessList.h"

namespace Gui::Item {

COMPONENT_TYPE(ItemListView, Core::BaseBehaviour, FIELD("tabStrip", m_ItemListTabController),
               FIELD("list", m_items), FIELD("empty", m_emptyItemAlertMessage), FIELD("exchange", m_exchange),
               FIELD("tips", m_itemTipsButton), FIELD("background", m_background));
COMPONENT_TYPE(ItemListItemHandler, ScrollItemHandler, FIELD("picture", ItemIcon), FIELD("name", ItemName),
               FIELD("description", ItemDescription), FIELD("wait", m_skillActionWaitTimeGauge),
               FIELD("button", ItemButton), FIELD("selected", ItemSelectImage));

using Core::ItemType;
using Engine::Format;

void ItemListView::InitItemListView(ItemTabType tab) {
    m_ItemListTabController->Chosen.RemoveAll();
    m_ItemListTabController->Chosen.Add(
        this, [this](int32_t chosen) { SelectTab(static_cast<ItemTabType>(chosen)); });
    Listen(m_itemTipsButton, [] { OpenTips(/*isForce=*/true); });
    SelectTab(tab);
}

void ItemListView::OpenTips(bool isForce) {
    using Keys = Core::EasySaveKeyConst;
    using Core::EasySaveUtils;
    const bool isFirstTime = EasySaveUtils::LoadData(Keys::ES_First_EquipSkillExchange).value_or("").empty();
    if (!isForce && !isFirstTime) return;
    EasySaveUtils::SaveData(Core::ServerTimer::Instance()->ToString(), Keys::ES_First_EquipSkillExchange);
    FreeTipsUtility::Open(CoreManager::Tips::TipsType::ITEM_EXCHANGE_EQUIP_SKILL);
}

void ItemListView::SelectTab(ItemTabType tab) {
    const bool isSkills = tab == ItemTabType::EquipSkill;
    m_equipSkills = isSkills ? ItemView::EquipSkills() : std::vector<EquipSkillItem>();
    m_userItemList = isSkills ? std::vector<ItemView::UserItem>() : ItemView::Items(tab);
    m_emptyItemAlertMessage->SetActive(m_equipSkills.empty() && m_userItemList.empty());
    m_itemTipsButton->Host().SetActive(
        isSkills && TipsUtils::IsOpenAbleTips(CoreManager::Tips::TipsType::ITEM_EXCHANGE_EQUIP_SKILL));
    if (isSkills) OpenTips(/*isForce=*/false);
    m_selected = nullptr;
    m_exchange->Open(nullptr); // closes it
    m_background->UpdateEffect();

    const bool isOtherTab = tab != m_currentTab;
    m_currentTab = tab;
    if (isOtherTab) m_items->GoTo(0);
    const size_t rows = m_equipSkills.size() + m_userItemList.size(); // one of them is empty
    m_items->Show<ItemListItemHandler>(rows,
                                       [this](ItemListItemHandler& cell, size_t row) { ShowRow(cell, row); });
}

void ItemListView::ShowRow(ItemListItemHandler& cell, size_t row) {
    if (m_currentTab != ItemTabType::EquipSkill) return cell.SetItemData(*m_userItemList.at(row));
    const EquipSkillItem& skill = m_equipSkills.at(row);
    cell.SetEquipSkillData(*skill, skill == m_selected, [this, skill] { SelectItem(skill); });
}

void ItemListView::SelectItem(const EquipSkillItem& skill) {
    m_selected = skill;
    m_items->Refill();
    m_exchange->Open(skill);
}

void ItemListItemHandler::SetItemData(const CoreManager::Item::UserItemModel& item) {
    const auto& main = *item.MainMaster;
    m_skillActionWaitTimeGauge->SetGauge(nullptr);
    ItemName->SetText(Format("{0} x{1}", main.ItemName, item.Count));
    SetItemDescription(main.ItemText);
    SetItemIconFromAsset(main.ItemId, main.ItemKind);
    ItemButton->SetInteractable(false); // only skills can be exchanged
    ItemSelectImage->SetActive(false);
}

void ItemListItemHandler::SetEquipSkillData(const CoreManager::Character::UserEquipSkillItemModel& skill,
                                            bool isSelected, Callback select) {
    using CoreManager::Skill::SkillUtils;
    const int32_t stars = Core::StarsOf(skill.Rarity);
    ItemName->SetText(Format("★{0} {1} x{2}", stars, SkillUtils::GetCharacterSpecialSkillName(skill.MasterId),
                             skill.Count));
    SetItemDescription(skill.SpecialSkillText());
    SetItemIconFromAsset(SkillUtils::GetCharacterSpecialSkillIconId(skill.MasterId),
                         ItemType::InstructionSkillItems);
    m_skillActionWaitTimeGauge->SetGauge(skill.MainMaster.Get());
    ItemButton->SetInteractable(true);
    ItemButton->SetEnabled(!isSelected); // ignores taps, but isn't greyed
    Listen(ItemButton, std::move(select));
    ItemSelectImage->SetActive(isSelected);
}

void ItemListItemHandler::SetItemDescription(const std::string& text) {
    ItemDescription->SetText(HyphenationJpnUtils::GetText(text, *ItemDescription));
}

void ItemListItemHandler::SetItemIconFromAsset(int32_t itemId, ItemType itemKind) {
    constexpr int32_t EXCHANGE_PVP_ITEM_ICON_GOLD_RESOURCE_ID = 7001900; // they all share one picture
    const auto [bundle, asset] = AssetBundleUtils::NamesOf(
        itemKind, itemKind == ItemType::ExchangePvpItem ? EXCHANGE_PVP_ITEM_ICON_GOLD_RESOURCE_ID : itemId);
    m_picture.ShowFrom(bundle, asset, ItemContext::AddUnloadList, IntoImage(ItemIcon));
}

} // namespace Gui::Item
