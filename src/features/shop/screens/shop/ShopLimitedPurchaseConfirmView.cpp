#include "features/shop/screens/shop/ShopLimitedPurchaseConfirmView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/CharacterManager.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/item/ItemManager.h"
#include "features/item/widgets/ItemIconScrollView.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "records/SpecialEffectTypeExtension.h"
#include "texts/CommonMessages.h"
#include "texts/ShopMessages.h"
#include "ui/HyphenationJpnUtils.h"

#include <algorithm>

namespace Gui::Shop {

COMPONENT_TYPE(ShopPurchaseConfirmListItemHandler, ScrollItemHandler, FIELD("icon", m_icon),
               FIELD("name", m_name), FIELD("description", m_description));
COMPONENT_TYPE(ShopLimitedPurchaseConfirmView, Core::BaseBehaviour, FIELD("list", m_list),
               FIELD("window", m_window), FIELD("name", m_confirm), FIELD("price", m_price),
               FIELD("yes", m_yesButton), FIELD("no", m_noButton), FIELD("details", m_transactionInfoButton),
               FIELD("soldOut", m_limitAttention));

namespace Texts = MessageConstants;
using CoreManager::Shop::ShopManager;
using Engine::Format;

namespace {

// Characters and equipment are described with their highest values.
std::string DescriptionOf(const CommonItemModel& content) {
    if (const auto& character = content.CharacterMaster) {
        const int32_t levelUps =
            Core::Library<CoreManager::Character::CharacterManager>()->GetCharacterMaxLevel(*character) - 1;
        return Format(Texts::PurchaseConfirmListCharacterTemplete,
                      character->MinHp + character->AddHp * levelUps,
                      character->MinAtk + character->AddAtk * levelUps,
                      character->MinDef + character->AddDef * levelUps);
    }
    if (const auto& master = content.EquipmentMaster) {
        CoreManager::Equipment::UserEquipmentModel equipment;
        equipment.MainMaster = master;
        equipment.AwakeningCount = equipment.MaxAwakeningCount();
        return Format(Texts::PurchaseConfirmListEquipmentTemplete, equipment.Atk(), equipment.Def(),
                      equipment.GetEquipmentSpEffectLabel(),
                      Core::SpecialEffectTypeExtension::EquipArtsGetTypeValueDescription(
                          master->EquipmentSkillType, master->EquipmentSkill),
                      equipment.MaxAwakeningCount());
    }
    return content.Description();
}

} // namespace

void ShopPurchaseConfirmListItemHandler::SetData(const CommonItemModel& content) {
    ShowOnTile(*m_icon, content, ShopContext::AddUnloadList);
    m_name->SetText(Format("{0} x{1}", content.Name(), content.Count));
    m_description->SetText(HyphenationJpnUtils::GetText(DescriptionOf(content), *m_description));
}

void ShopLimitedPurchaseConfirmView::OpenLimitedPurchaseConfirm(const PurchaseItem& item, Callback buy,
                                                                Callback openTransactionInfo) {
    const bool isBuyAvailable = IsBuyAvailable(item);
    m_ItemData = ContentsOf(item);
    m_confirm->SetText(item->PurchaseMaster->ShopListItemName);
    m_price->SetText(isBuyAvailable ? item->PriceString : "");
    m_limitAttention->SetActive(!isBuyAvailable);
    m_yesButton->SetInteractable(isBuyAvailable);
    Host().SetActive(true);
    m_list->GoTo(0);
    m_list->Show<ShopPurchaseConfirmListItemHandler>(
        m_ItemData.size(), [this](auto& cell, size_t row) { cell.SetData(m_ItemData[row]); });
    OpenPopupWindow(*m_window);
    Listen(m_noButton, Core::SeType::Cancel, [this] { Close(); });
    Listen(m_yesButton, Core::SeType::MenuSelect, [this, buy = std::move(buy)] { Close(buy); });
    Listen(m_transactionInfoButton, std::move(openTransactionInfo));
}

void ShopLimitedPurchaseConfirmView::Close(Callback then) {
    ClosePopupWindow(*m_window, [this, then = std::move(then)] {
        Host().SetActive(false);
        if (then) then();
    });
}

// The offer may have sold out or expired since the list was made.
bool ShopLimitedPurchaseConfirmView::IsBuyAvailable(const PurchaseItem& item) {
    const auto offered = Core::Library<ShopManager>()->GetOpeningPaymentData(
        item->ShopId(), item->MainMaster->ShopType, item->MainMaster->ShopListType);
    return std::ranges::any_of(
        offered, [&](const PurchaseItem& other) { return other->ShopListId() == item->ShopListId(); });
}

std::vector<CommonItemModel> ShopLimitedPurchaseConfirmView::ContentsOf(const PurchaseItem& item) {
    const auto& row = *item->PurchaseMaster;
    std::vector<CommonItemModel> contents;
    for (const auto& part :
         Core::Library<CoreManager::Item::ItemManager>()->GetDivideSetItem(row.ShopItemId)) {
        const int32_t count = part->ItemValue * row.ShopItemAmount;
        const auto known = std::ranges::find(contents, part->ItemId, &CommonItemModel::MasterId);
        if (known != contents.end())
            known->Count += count;
        else
            contents.emplace_back(part->ItemKind, part->ItemId, count);
    }
    if (contents.empty()) // not a set
        contents.emplace_back(static_cast<Core::ItemType>(row.ShopItemKind), row.ShopItemId,
                              row.ShopItemAmount);
    return contents;
}

} // namespace Gui::Shop
