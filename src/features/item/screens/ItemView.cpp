#include "features/item/screens/ItemView.h"

#include "features/character/CharacterManager.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/item/records/UserItemModel.h"
#include "features/item/screens/ItemListView.h"
#include "framework/LibraryManager.h"
#include "framework/OpenPeriod.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/ExchangeMessages.h"
#include "texts/PresentMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Item {

COMPONENT_TYPE(ItemView, Core::BaseBehaviour, FIELD("header", m_commonHeaderView),
               FIELD("list", m_itemListView));

using Core::ItemType;
using CoreManager::Character::CharacterManager;
using CoreManager::Item::UserItemModel;
using CoreManager::User::Player;

void ItemView::InitializeFromService() {
    m_commonHeaderView->InitHeader(LoadSceneConst::ITEM, MessageConstants::ItemScene_Header);
    m_itemListView->InitItemListView(ItemTabType::EquipSkill);
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

std::vector<ItemView::EquipSkillItem> ItemView::EquipSkills() {
    std::vector<EquipSkillItem> skills;
    std::ranges::copy_if(Player().UserEquipSkillItems, std::back_inserter(skills),
                         [](const auto& skill) { return skill->Count > 0 && skill->MainMaster; });
    std::ranges::stable_sort(skills, {},
                             [](const auto& skill) { return std::pair(skill->Rarity, skill->MasterId); });
    return skills;
}

std::vector<ItemView::UserItem> ItemView::Items(ItemTabType tab) {
    std::vector<UserItem> items;
    std::ranges::copy_if(Player().UserItems, std::back_inserter(items), [tab](const auto& item) {
        return item->Count > 0 && item->MainMaster && GetOrderTabType(*item) == tab &&
               Core::IsOpenNow(item->MainMaster->FromDate, item->MainMaster->ToDate);
    });
    std::ranges::stable_sort(items, {}, [](const auto& item) { return item->ItemId; });
    return items;
}

ItemTabType ItemView::GetOrderTabType(const UserItemModel& item) {
    const ItemType kind = item.MainMaster->ItemKind;
    if (kind == ItemType::AddLoginBonus) return ItemTabType::NONE;
    const bool isMaterial = kind >= ItemType::EvolveToLowRarity && kind <= ItemType::EquipmentMaterial;
    return isMaterial ? ItemTabType::Material : ItemTabType::Item;
}

void ItemView::RequestSellEquipSkill(const EquipSkillItem& skill, int32_t sellCount) {
    const auto characters = Core::Library<CharacterManager>();
    // What the player has may have changed since the skill was selected.
    const auto stack = characters->GetSellEquipSkillItemMaterial(skill->MasterId, skill->Rarity);
    if (!stack || sellCount < 1 || sellCount > stack->Count)
        return AlertPopupManager::Show(MessageConstants::ExchangeItemShortage);
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::ApiRequestLoading, [self = Engine::Ref(this), characters, stack, sellCount] {
            // Calls back only on success. The rewards come as presents.
            characters->SellEquipSkills(stack->MasterId, stack->Rarity, sellCount,
                                        [self](int32_t /*status*/, const auto& /*rewards*/) {
                                            LoadingViewManager::Instance()->CloseLoadingWindow();
                                            if (self) self->OpenSellEquipSkillResult();
                                        });
        });
}

void ItemView::OpenSellEquipSkillResult() {
    m_itemListView->SelectTab(m_itemListView->CurrentItemType());
    AlertPopupManager::Show(MessageConstants::ExchangeItemFinish,
                            {.Button = MessageConstants::Button_Confirm});
}

} // namespace Gui::Item
