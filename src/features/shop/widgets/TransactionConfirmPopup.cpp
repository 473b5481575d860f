#include "features/shop/widgets/TransactionConfirmPopup.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/equipment/records/UserCreateEquipmentDataModel.h"
#include "features/gacha/GachaManager.h"
#include "features/gacha/records/GachaDataModel.h"
#include "features/gacha/records/UserGachaLimitModel.h"
#include "features/item/ItemManager.h"
#include "features/shop/ShopUtils.h"
#include "features/shop/records/ShopExchangeItemModel.h"
#include "features/shop/records/ShopPurchaseItemModel.h"
#include "framework/DateStringUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "player/UserManager.h"
#include "texts/BattlePassMessages.h"
#include "texts/CommonMessages.h"
#include "texts/EquipmentMessages.h"
#include "texts/ExpeditionMessages.h"
#include "texts/GachaMessages.h"
#include "texts/RaidMessages.h"
#include "texts/TransactionMessages.h"

#include <algorithm>

namespace Gui {

COMPONENT_TYPE(TransactionConfirmPopup, Core::BaseBehaviour, FIELD("canvas", m_popupCanvas),
               FIELD("window", m_popupWindow), FIELD("title", m_titleText),
               FIELD("product", m_productNameText), FIELD("explanation", m_explainText),
               FIELD("price", m_priceText), FIELD("owned", m_possessionGemText),
               FIELD("provision", m_provideInfoText), FIELD("notes", m_otherText),
               FIELD("warning", m_warningText), FIELD("yes", m_yes), FIELD("no", m_no),
               FIELD("cancel", m_cancel), FIELD("mask", m_maskButton), FIELD("yesText", m_yesButtonText),
               FIELD("noText", m_cancelButtonText));

namespace Texts = MessageConstants;
using Core::ItemType;
using CoreManager::Shop::ShopUtils;
using CoreManager::User::Player;
using Engine::Format;

namespace {

std::string NameOf(ItemType itemType) {
    const auto item = Core::Library<CoreManager::Item::ItemManager>()->GetItemMasterByItemType(itemType);
    return item ? item->ItemName : "";
}

// Joins the lines, leaving out empty ones.
std::string JoinLines(std::initializer_list<std::string> lines) {
    std::string text;
    for (const std::string& line : lines)
        if (!line.empty()) text += (text.empty() ? "" : "\n") + line;
    return text;
}

// Returns when the gacha ends or, if that is earlier, the player's own access to it. Empty if it never ends.
std::string EndOf(const CoreManager::Gacha::GachaDataModel& gacha) {
    const auto limit =
        Core::Library<CoreManager::Gacha::GachaManager>()->GetUserGachaLimitModel(gacha.GachaId);
    if (!limit || limit->EndDate.empty()) return gacha.ToDate;
    return gacha.ToDate.empty() ? limit->EndDate : std::min(gacha.ToDate, limit->EndDate);
}

} // namespace

// Shop

void TransactionConfirmPopup::OpenShopPurchase(const CoreManager::Shop::ShopPurchaseItemModel& item,
                                               Callback yes, Callback no) {
    const auto& row = *item.PurchaseMaster;
    // The names of crystal offers already contain the amount.
    const bool hasAmountInName = row.ShopItemKind == static_cast<int32_t>(ItemType::PaidGem);
    Open({.Type = ViewType::PurchaseShop,
          .ProductName = hasAmountInName ? row.ShopListItemName
                                         : Format("{0} x{1}", row.ShopListItemName, row.ShopItemAmount),
          .Explain = row.ShopListDescription,
          .Price = GetShopPriceText(item.PriceString, row.ShopListIdResetType, row.ShopLimitCount),
          .Until = ShopUtils::GetRemainTimeText(row, /*isRegularDisplay=*/true),
          .Delivery = GetDeliveryMessage(row)},
         std::move(yes), std::move(no));
}

void TransactionConfirmPopup::OpenShopSpendGem(const CoreManager::Shop::ShopExchangeItemModel& item,
                                               const std::string& priceNameAndAmount, Callback yes,
                                               Callback no) {
    const auto& row = *item.ShopExchangeItem;
    Open({.Type = ViewType::UseShop,
          .ProductName = Format("{0} x{1}", item.ShopListItemName(), row.ShopItemAmount),
          .Explain = row.ShopListDescription,
          .Price = GetShopPriceText(priceNameAndAmount, row.ShopListIdResetType, row.ShopLimitCount),
          .CostItemType = static_cast<ItemType>(item.ExchangeItemKind()),
          .CostCount = item.ExchangeItemAmount(),
          .Until = ShopUtils::GetRemainTimeText(row, /*isRegularDisplay=*/true)},
         std::move(yes), std::move(no));
}

std::string TransactionConfirmPopup::GetShopPriceText(const std::string& price, int32_t resetType,
                                                      int32_t shopLimitCount) {
    const std::string limit = ShopUtils::GetLimitText(resetType, shopLimitCount);
    return limit.empty() ? price : Format("{0} ({1})", price, limit);
}

// A set may contain crystals, other items, or both.
const char* TransactionConfirmPopup::GetDeliveryMessage(const CoreManager::Shop::IShopListItemModel& item) {
    const auto isGem = [](int32_t kind) {
        return kind == static_cast<int32_t>(ItemType::Gem) || kind == static_cast<int32_t>(ItemType::PaidGem);
    };
    if (isGem(item.ShopItemKind)) return Texts::TransactionWarningProvideOnlyGem;
    if (item.ShopItemKind == static_cast<int32_t>(ItemType::AddLoginBonus))
        return Texts::TransactionWarningProvideLoginBonusItem;
    if (item.ShopItemKind != static_cast<int32_t>(ItemType::SetItem)) return "";
    const auto contents = Core::Library<CoreManager::Item::ItemManager>()->GetDivideSetItem(item.ShopItemId);
    const auto gemKinds = std::ranges::count_if(
        contents, [&](const auto& part) { return isGem(static_cast<int32_t>(part->ItemKind)); });
    if (gemKinds == std::ssize(contents)) return Texts::TransactionWarningProvideOnlyGem;
    return gemKinds > 0 ? Texts::TransactionWarningProvideGemAndItem
                        : Texts::TransactionWarningProvideOnlyItem;
}

// Scouting

void TransactionConfirmPopup::OpenGachaSpendGem(const CoreManager::Gacha::GachaDataModel& gacha,
                                                const CoreManager::Gacha::GachaButtonModel& button,
                                                int32_t playCount, Callback yes, Callback no) {
    const std::string name =
        gacha.GachaName + (button.Step > 0 ? Format(Texts::TransactionGachaStepPattern, button.Step) : "");
    const int32_t draws = std::max(button.DrawCount * playCount, 1);
    const auto costItem = Core::Library<CoreManager::Item::ItemManager>()->GetItemMaster(button.CostItemId);
    Transaction transaction = ForItems(ViewType::RunGacha, static_cast<ItemType>(button.CostItemKind),
                                       costItem ? costItem->ItemName : "", playCount * button.Cost());
    transaction.ProductName = name;
    transaction.Explain =
        JoinLines({Format("[{0}]の{1}回スカウトを行います", name, draws),
                   gacha.IsLimitedGacha() ? Format(Texts::Gacha_PlayLimitCountMessage, gacha.GachaCount) : "",
                   Texts::Gacha_PlayDescriptionProvideMessage});
    transaction.Until = Core::DateStringUtils::ConvertToDisplayDateTime(EndOf(gacha));
    Open(transaction, std::move(yes), std::move(no));
}

// Immediate effects

void TransactionConfirmPopup::OpenQuestRecoveryStamina(ItemType costItemType, Callback yes, Callback no) {
    const int32_t amount = Player().UserInfo->StaminaRecoveryGemAmount();
    Transaction transaction = ForItems(ViewType::RecoveryStamina, costItemType, NameOf(costItemType),
                                       Player().UserInfo->StaminaRecoveryGemCost());
    transaction.ProductName = Format(Texts::TransactionItemExplainCount,
                                     Format(Texts::TransactionItemExplain, Texts::Stamina, amount));
    transaction.Explain = Format("{0}を{1}回復します", Texts::Stamina, amount);
    Open(transaction, std::move(yes), std::move(no));
}

void TransactionConfirmPopup::OpenRecoveryCP(ItemType costItemType, int32_t recoveryCP, Callback yes,
                                             Callback no) {
    Transaction transaction = ForItems(ViewType::RecoveryCP, costItemType, NameOf(costItemType),
                                       recoveryCP * Player().UserInfo->RaidPointRecoveryGemCost());
    transaction.ProductName = Format(Texts::Raid_TransactionRecoveryCPName, recoveryCP);
    transaction.Explain = Texts::Raid_TransactionRecoveryCPDescription;
    Open(transaction, std::move(yes), std::move(no));
}

void TransactionConfirmPopup::OpenUpgradeBattlePass(ItemType costItemType, int32_t /*costItemId*/,
                                                    const std::string& costItemName, int32_t costItemCount,
                                                    const std::string& endDate, Callback yes, Callback no) {
    Transaction transaction =
        ForItems(ViewType::UpgradeBattlePass, costItemType, costItemName, costItemCount);
    transaction.ProductName = Texts::BattlePass_UpgradeName;
    transaction.Explain = Texts::BattlePass_UpgradeDescription;
    transaction.Until = Core::DateStringUtils::ConvertToDisplayDateTime(endDate);
    Open(transaction, std::move(yes), std::move(no));
}

void TransactionConfirmPopup::OpenCreatingEquipmentImmediateComplete(
    const CoreManager::Equipment::UserCreateEquipmentDataModel& slot, Callback yes, Callback no) {
    Transaction transaction = ForItems(
        ViewType::ReduceCreatingEquipmentTime, ItemType::Gem, NameOf(ItemType::Gem),
        Core::Library<CoreManager::Equipment::EquipmentManager>()->GetImmediateCompleteGemCost(slot));
    transaction.ProductName = Texts::CreatingEquipment_TransactionReduceName;
    transaction.Explain =
        Format(Texts::CreatingEquipment_TransactionReduceDescription, slot.EquipmentMainMaster->EquipmentName,
               Player().UserInfo->EquipmentCreateReduceTimePerGem());
    Open(transaction, std::move(yes), std::move(no));
}

void TransactionConfirmPopup::OpenExpeditionImmediateComplete(const std::string& expeditionTitle,
                                                              int32_t gemCost, Callback yes, Callback no) {
    Transaction transaction =
        ForItems(ViewType::ReduceExpeditionTime, ItemType::Gem, NameOf(ItemType::Gem), gemCost);
    transaction.ProductName = Texts::Expedition_TransactionReduceName;
    transaction.Explain = Format(Texts::Expedition_TransactionReduceTimeDescription, expeditionTitle,
                                 Player().UserInfo->ExpeditionReduceTimePerGem());
    Open(transaction, std::move(yes), std::move(no));
}

TransactionConfirmPopup::Transaction TransactionConfirmPopup::ForItems(ViewType type, ItemType itemType,
                                                                       const std::string& itemName,
                                                                       int32_t count) {
    return {.Type = type,
            .Price = Format(Texts::TransactionItemPricePattern, itemName, count),
            .CostItemType = itemType,
            .CostCount = count};
}

// The popup

void TransactionConfirmPopup::Open(const Transaction& transaction, Callback yes, Callback no) {
    RemoveListeners();
    m_type = transaction.Type;
    m_titleText->SetText(Format(Texts::TransactionTitleMessage, TransactionPrefixName()));
    m_warningText->SetText(Format(Texts::TransactionWarningMessage, TransactionPrefixName()));
    m_yesButtonText->SetText(TransactionConfirmButtonName());
    m_cancelButtonText->SetText(IsShop() ? Texts::TransactionCancelMessage : Texts::TransactionNoMessage);

    m_productNameText->SetText(transaction.ProductName);
    m_explainText->SetText(transaction.Explain);
    const auto& costType = transaction.CostItemType;
    const bool spendsFreeGemsFirst = costType == ItemType::Gem && transaction.CostCount > 0;
    m_priceText->SetText(Format("{0} {1}", transaction.Price,
                                spendsFreeGemsFirst ? Texts::TransactionGemSpendPriceAddMessage : ""));

    // The player's crystals matter if they are spent, or bought with real money.
    const bool isMoney = !costType;
    m_possessionGemText->Host().SetActive(isMoney || costType == ItemType::Gem ||
                                          costType == ItemType::PaidGem);
    const auto& user = *Player().UserInfo;
    m_possessionGemText->SetText(
        Format(Texts::TransactionGemPosessionMessage, user.TotalGem(), user.FreeGem, user.PaidGem));

    const std::string end = transaction.Until.empty() ? Texts::TransactionNoDeadline : transaction.Until;
    m_provideInfoText->SetText(JoinLines(
        {Format(Texts::TransactionWarningPaymentTimeAndMethod, GetProvideMethodMessage(costType)),
         Format(Texts::TransactionWarningProvidingTime,
                Format(Texts::TransactionWarningProvisionPeriod, Texts::TransactionStartPeriod, end)),
         Texts::TransactionWarningRepealLimited, PriceNote()}));
    m_otherText->SetText(GetOtherMessage(transaction.Delivery));

    m_yesCallback = std::move(yes);
    m_noCallback = std::move(no);
    const bool isQuestion = static_cast<bool>(m_yesCallback); // otherwise the popup only informs
    m_yes->Host().SetActive(isQuestion);
    m_no->Host().SetActive(isQuestion);
    m_warningText->Host().SetActive(isQuestion);
    m_cancel->Host().SetActive(!isQuestion);
    m_popupCanvas->SetActive(true);
    OpenPopupWindow(*m_popupWindow, [this] { OpenPopupFinished(); });
}

void TransactionConfirmPopup::OpenPopupFinished() {
    Listen(m_yes, [this] { CloseAndRun(m_yesCallback); });
    for (const auto& button : {m_no, m_cancel, m_maskButton})
        Listen(button, Core::SeType::Cancel, [this] { CloseAndRun(m_noCallback); });
}

void TransactionConfirmPopup::CloseAndRun(Callback& callback) {
    ClosePopup();
    // Emptied before the call, which may open the popup again with new callbacks.
    if (const Callback answered = std::exchange(callback, {})) answered();
}

void TransactionConfirmPopup::ClosePopup() {
    RemoveListeners();
    m_popupCanvas->SetActive(false);
}

void TransactionConfirmPopup::RemoveListeners() {
    for (const auto& button : {m_yes, m_no, m_cancel, m_maskButton}) button->Clicked.RemoveAll();
}

// Texts

const char* TransactionConfirmPopup::TransactionPrefixName() const {
    return IsShop() ? Texts::TransactionPurchaseMessage : Texts::TransactionUseMessage;
}

const char* TransactionConfirmPopup::TransactionConfirmButtonName() const {
    return IsShop() ? Texts::TransactionPurchaseMessage : Texts::TransactionYesMessage;
}

const char* TransactionConfirmPopup::PriceNote() const {
    const bool dependsOnTime =
        m_type == ViewType::ReduceCreatingEquipmentTime || m_type == ViewType::ReduceExpeditionTime;
    return dependsOnTime ? Texts::TransactionWarningReduceTime : "";
}

std::string TransactionConfirmPopup::GetProvideMethodMessage(std::optional<ItemType> spendItemKind) const {
    if (!spendItemKind) return Texts::TransactionWarningPaymentMethodPlatform; // paid with real money
    const char* method = Texts::TransactionWarningPaymentMethodExchangeItem;
    if (*spendItemKind == ItemType::Gem) method = Texts::TransactionWarningPaymentMethodGem;
    if (*spendItemKind == ItemType::PaidGem) method = Texts::TransactionWarningPaymentMethodPaidGem;
    return Format(method, TransactionPrefixName());
}

std::string TransactionConfirmPopup::GetOtherMessage(const std::string& delivery) const {
    const auto connectionNote = Texts::TransactionWarningConnection;
    switch (m_type) {
    case ViewType::PurchaseShop:
        return JoinLines({Texts::TransactionWarningPaymentScreen, delivery,
                          Texts::TransactionWarningProvideShopPurchasePrice, connectionNote});
    case ViewType::UseShop:
        return JoinLines({Format(Texts::TransactionWarningGemSpendComplete, TransactionConfirmButtonName()),
                          Texts::TransactionWarningProvideShopItem, connectionNote});
    case ViewType::RunGacha:
        return JoinLines({Format(Texts::TransactionWarningGemSpendComplete, TransactionConfirmButtonName()),
                          Texts::TransactionWarningProvideGacha, Texts::TransactionWarningProvideInstance,
                          Texts::TransactionWarningInformationMessage, connectionNote});
    default:
        return JoinLines({Format(Texts::TransactionWarningGemSpendComplete, TransactionConfirmButtonName()),
                          Texts::TransactionWarningProvideInstance, connectionNote});
    }
}

} // namespace Gui
