#include "features/shop/widgets/TransactionConfirmPopup.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/equipment/EquipmentManager.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/equipment/records/UserCreateEquipmentDataModel.h"
#include "features/item/ItemManager.h"
#include "framework/DateStringUtils.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "ui/messages/BattlePassMessages.h"
#include "ui/messages/CommonMessages.h"
#include "ui/messages/EquipmentMessages.h"
#include "ui/messages/RaidMessages.h"
#include "ui/messages/TransactionMessages.h"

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
using Engine::Format;

namespace {

const CoreManager::User::UserInfoModel& User() {
    return *Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserInfo;
}

std::string NameOf(ItemType itemType) {
    const auto item = Core::Library<CoreManager::Item::ItemManager>()->GetItemMasterByItemType(itemType);
    return item ? item->ItemName : "";
}

// Empty ones are left out.
std::string InLines(std::initializer_list<std::string> lines) {
    std::string text;
    for (const std::string& line : lines)
        if (!line.empty()) text += (text.empty() ? "" : "\n") + line;
    return text;
}

} // namespace

void TransactionConfirmPopup::OpenQuestRecoveryStamina(ItemType costItemType, Callback yes, Callback no) {
    const int32_t amount = User().StaminaRecoveryGemAmount();
    Open({.Type = ViewType::RecoveryStamina,
          .ProductName = Format(Texts::TransactionItemExplainCount,
                                Format(Texts::TransactionItemExplain, Texts::Stamina, amount)),
          .Explain = Format("{0}を{1}回復します", Texts::Stamina, amount),
          .CostItemName = NameOf(costItemType),
          .CostItemType = costItemType,
          .CostCount = User().StaminaRecoveryGemCost()},
         std::move(yes), std::move(no));
}

void TransactionConfirmPopup::OpenRecoveryCP(ItemType costItemType, int32_t recoveryCP, Callback yes,
                                             Callback no) {
    Open({.Type = ViewType::RecoveryCP,
          .ProductName = Format(Texts::Raid_TransactionRecoveryCPName, recoveryCP),
          .Explain = Texts::Raid_TransactionRecoveryCPDescription,
          .CostItemName = NameOf(costItemType),
          .CostItemType = costItemType,
          .CostCount = recoveryCP * User().RaidPointRecoveryGemCost()},
         std::move(yes), std::move(no));
}

void TransactionConfirmPopup::OpenUpgradeBattlePass(ItemType costItemType, int32_t,
                                                    const std::string& costItemName, int32_t costItemCount,
                                                    const std::string& endDate, Callback yes, Callback no) {
    Open({.Type = ViewType::UpgradeBattlePass,
          .ProductName = Texts::BattlePass_UpgradeName,
          .Explain = Texts::BattlePass_UpgradeDescription,
          .CostItemName = costItemName,
          .CostItemType = costItemType,
          .CostCount = costItemCount,
          .EndDate = endDate},
         std::move(yes), std::move(no));
}

void TransactionConfirmPopup::OpenCreatingEquipmentImmediateComplete(
    const CoreManager::Equipment::UserCreateEquipmentDataModel& slot, Callback yes, Callback no) {
    Open(
        {.Type = ViewType::ReduceCreatingEquipmentTime,
         .ProductName = Texts::CreatingEquipment_TransactionReduceName,
         .Explain = Format(Texts::CreatingEquipment_TransactionReduceDescription,
                           slot.EquipmentMainMaster->EquipmentName, User().EquipmentCreateReduceTimePerGem()),
         .CostItemName = NameOf(ItemType::Gem),
         .CostItemType = ItemType::Gem,
         .CostCount =
             Core::Library<CoreManager::Equipment::EquipmentManager>()->GetImmediateCompleteGemCost(slot)},
        std::move(yes), std::move(no));
}

void TransactionConfirmPopup::Open(const Transaction& transaction, Callback yes, Callback no) {
    RemoveListeners();
    m_type = transaction.Type;
    m_titleText->SetText(Format(Texts::TransactionTitleMessage, TransactionPrefixName()));
    m_warningText->SetText(Format(Texts::TransactionWarningMessage, TransactionPrefixName()));
    m_yesButtonText->SetText(TransactionConfirmButtonName());
    m_cancelButtonText->SetText(IsShop() ? Texts::TransactionCancelMessage : Texts::TransactionNoMessage);

    m_productNameText->SetText(transaction.ProductName);
    m_explainText->SetText(transaction.Explain);
    const bool isFreeFirst = transaction.CostItemType == ItemType::Gem && transaction.CostCount > 0;
    m_priceText->SetText(
        Format("{0} {1}",
               Format(Texts::TransactionItemPricePattern, transaction.CostItemName, transaction.CostCount),
               isFreeFirst ? Texts::TransactionGemSpendPriceAddMessage : ""));
    const auto& user = User();
    m_possessionGemText->Host().SetActive(transaction.CostItemType == ItemType::Gem ||
                                          transaction.CostItemType == ItemType::PaidGem);
    m_possessionGemText->SetText(
        Format(Texts::TransactionGemPosessionMessage, user.TotalGem(), user.FreeGem, user.PaidGem));
    const std::string end = transaction.EndDate.empty()
                                ? Texts::TransactionNoDeadline
                                : Core::DateStringUtils::ConvertToDisplayDateTime(transaction.EndDate);
    m_provideInfoText->SetText(
        InLines({Format(Texts::TransactionWarningPaymentTimeAndMethod,
                        GetProvideMethodMessage(transaction.CostItemType)),
                 Format(Texts::TransactionWarningProvidingTime,
                        Format(Texts::TransactionWarningProvisionPeriod, Texts::TransactionStartPeriod, end)),
                 Texts::TransactionWarningRepealLimited, PriceNote()}));
    m_otherText->SetText(GetOtherMessage());

    m_yesCallback = std::move(yes);
    m_noCallback = std::move(no);
    const bool asks = static_cast<bool>(m_yesCallback);
    m_yes->Host().SetActive(asks);
    m_no->Host().SetActive(asks);
    m_warningText->Host().SetActive(asks);
    m_cancel->Host().SetActive(!asks);
    m_popupCanvas->SetActive(true);
    OpenPopupWindow(*m_popupWindow, [this] { OpenPopupFinished(); });
}

void TransactionConfirmPopup::OpenPopupFinished() {
    Listen(m_yes, [this] { Answer(m_yesCallback); });
    for (const auto& button : {m_no, m_cancel, m_maskButton})
        Listen(
            button, [this] { Answer(m_noCallback); }, Core::SeType::Cancel);
}

void TransactionConfirmPopup::Answer(Callback& callback) {
    ClosePopup();
    if (const Callback answered = std::exchange(callback, {})) answered();
}

void TransactionConfirmPopup::ClosePopup() {
    RemoveListeners();
    m_popupCanvas->SetActive(false);
}

void TransactionConfirmPopup::RemoveListeners() {
    for (const auto& button : {m_yes, m_no, m_cancel, m_maskButton}) button->Clicked.RemoveAll();
}

// Words

const char* TransactionConfirmPopup::TransactionPrefixName() const {
    return IsShop() ? Texts::TransactionPurchaseMessage : Texts::TransactionUseMessage;
}

const char* TransactionConfirmPopup::TransactionConfirmButtonName() const {
    return IsShop() ? Texts::TransactionPurchaseMessage : Texts::TransactionYesMessage;
}

const char* TransactionConfirmPopup::PriceNote() const {
    const bool followsTheClock =
        m_type == ViewType::ReduceCreatingEquipmentTime || m_type == ViewType::ReduceExpeditionTime;
    return followsTheClock ? Texts::TransactionWarningReduceTime : "";
}

std::string TransactionConfirmPopup::GetProvideMethodMessage(ItemType spendItemKind) const {
    switch (spendItemKind) {
    case ItemType::Gem:
        return Format(Texts::TransactionWarningPaymentMethodGem, TransactionPrefixName());
    case ItemType::PaidGem:
        return Format(Texts::TransactionWarningPaymentMethodPaidGem, TransactionPrefixName());
    case ItemType::ExchangeItem:
        return Format(Texts::TransactionWarningPaymentMethodExchangeItem, TransactionPrefixName());
    default:
        throw std::invalid_argument("invalid itemType select.");
    }
}

std::string TransactionConfirmPopup::GetOtherMessage() const {
    return InLines({Format(Texts::TransactionWarningGemSpendComplete, TransactionConfirmButtonName()),
                    Texts::TransactionWarningProvideInstance, Texts::TransactionWarningConnection});
}

} // namespace Gui
