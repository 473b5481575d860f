#include "features/item/screens/ItemListView.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/item/records/UserItemModel.h"
#include "features/item/screens/ItemContext.h"
#include "features/item/screens/ItemSellEquipSkillInfoView.h"
#include "features/skill/SkillUtils.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/ServerTimer.h"
#include "ui/HyphenationJpnUtils.h"
#include "ui/buttons/UITabButtonController.h"
#include "ui/lists/ItemControllerLimited.h"
#include "ui/lists/ScrollHelper.h"

namespace Gui::Item {

COMPONENT_TYPE(ItemListView, Core::BaseBehaviour, FIELD("tabStrip", m_ItemListTabController),
               FIELD("list", m_infiniteScroll), FIELD("rows", m_itemControllerLimited),
               FIELD("scroll", m_scrollrect), FIELD("empty", m_emptyItemAlertMessage),
               FIELD("exchange", m_exchange), FIELD("tips", m_itemTipsButton));
COMPONENT_TYPE(ItemListItemHandler, ScrollItemHandler, OPTIONAL_FIELD("list", m_list),
               FIELD("picture", ItemIcon), FIELD("name", ItemName), FIELD("description", ItemDescription),
               OPTIONAL_FIELD("button", ItemButton), OPTIONAL_FIELD("selected", ItemSelectImage));

using Core::ItemType;
using Engine::Format;

void ItemListView::InitItemListView(ItemTabType tab) {
    m_ItemListTabController->Chosen.RemoveAll();
    m_ItemListTabController->Chosen.Add(this,
                                        [this](int32_t tab) { SelectTab(static_cast<ItemTabType>(tab)); });
    Listen(m_itemTipsButton, [] { OpenTips(true); });
    SelectTab(tab);
}

void ItemListView::OpenTips(bool isForce) {
    using Keys = Core::EasySaveKeyConst;
    using Core::EasySaveUtils;
    if (!isForce && !EasySaveUtils::LoadData(Keys::ES_First_EquipSkillExchange).value_or("").empty()) return;
    EasySaveUtils::SaveData(Core::ServerTimer::Instance()->ToString(), Keys::ES_First_EquipSkillExchange);
    FreeTipsUtility::Open(CoreManager::Tips::TipsType::ITEM_EXCHANGE_EQUIP_SKILL);
}

void ItemListView::SelectTab(ItemTabType tab) {
    SelectItem(nullptr);
    const bool isSkills = tab == ItemTabType::EquipSkill;
    m_equipSkills = isSkills ? ItemView::EquipSkills() : std::vector<EquipSkillItem>();
    m_userItemList = isSkills ? std::vector<ItemView::UserItem>() : ItemView::Items(tab);
    m_emptyItemAlertMessage->SetActive(m_equipSkills.empty() && m_userItemList.empty());
    m_itemTipsButton->Host().SetActive(isSkills);
    if (isSkills) OpenTips(false);
    StartRoutine(InitScrollItem(this, std::exchange(m_currentTab, tab) != tab));
}

Engine::Routine ItemListView::InitScrollItem(Engine::Ref<ItemListView> self, bool isUpdateTab) {
    co_await Engine::NextFrame();
    self->m_itemControllerLimited->SetMaxItemCount(
        static_cast<int32_t>(self->m_equipSkills.size() + self->m_userItemList.size()));
    const float place = self->m_scrollrect->VerticalPosition();
    self->m_infiniteScroll->InitInfiniteScroll();
    self->m_scrollrect->SetVerticalPosition(isUpdateTab ? 1 : place);
}

void ItemListView::ResetItemData(int32_t index, ItemListItemHandler& row) {
    const auto place = static_cast<size_t>(index);
    if (place < m_equipSkills.size())
        row.SetEquipSkillData(m_equipSkills[place]);
    else if (place < m_userItemList.size())
        row.SetItemData(*m_userItemList[place]);
}

void ItemListView::SelectItem(const EquipSkillItem& skill) {
    m_selected = skill;
    ShowSelection();
    m_exchange->Open(skill);
}

void ItemListView::ShowSelection() {
    for (const auto& row : m_infiniteScroll->Host().GetComponentsBelow<ItemListItemHandler>())
        row->ShowSelection();
}

// A row

void ItemListItemHandler::UpdateItemData(int32_t index) {
    m_list->ResetItemData(index, *this);
}

void ItemListItemHandler::SetItemData(const CoreManager::Item::UserItemModel& item) {
    SetItemData(*item.MainMaster, item.Count);
}

void ItemListItemHandler::SetItemData(const CoreManager::Item::ItemMainMasterModel& item, int32_t count) {
    m_equipSkill = nullptr;
    ItemName->SetText(Format("{0} x{1}", item.ItemName, count));
    SetItemDescription(item.ItemText);
    SetItemIconFromAsset(item.ItemId, item.ItemKind);
    if (ItemButton) ItemButton->SetInteractable(false);
    ShowSelection();
}

void ItemListItemHandler::SetEquipSkillData(const ItemView::EquipSkillItem& skill) {
    using CoreManager::Skill::SkillUtils;
    m_equipSkill = skill;
    ItemName->SetText(Format("★{0} {1} x{2}", skill->Rarity / 10,
                             SkillUtils::GetCharacterSpecialSkillName(skill->MasterId), skill->Count));
    SetItemDescription(skill->SpecialSkillText());
    SetItemIconFromAsset(SkillUtils::GetCharacterSpecialSkillIconId(skill->MasterId),
                         ItemType::InstructionSkillItems);
    ItemButton->SetInteractable(true);
    Listen(ItemButton, [this] { m_list->SelectItem(m_equipSkill); });
    ShowSelection();
}

void ItemListItemHandler::SetItemDescription(const std::string& text) {
    ItemDescription->SetText(HyphenationJpnUtils::GetText(text, *ItemDescription));
}

void ItemListItemHandler::SetItemIconFromAsset(int32_t itemId, ItemType itemKind) {
    constexpr int32_t EXCHANGE_PVP_ITEM_ICON_GOLD_RESOURCE_ID = 7001900; // one picture for all of these
    const auto [bundle, asset] = AssetBundleUtils::NamesOf(
        itemKind, itemKind == ItemType::ExchangePvpItem ? EXCHANGE_PVP_ITEM_ICON_GOLD_RESOURCE_ID : itemId);
    m_picture.ShowFrom(bundle, asset, ItemContext::AddUnloadList, Onto(ItemIcon));
}

void ItemListItemHandler::ShowSelection() {
    if (ItemSelectImage) ItemSelectImage->SetActive(m_list->IsSelected(m_equipSkill));
}

} // namespace Gui::Item
