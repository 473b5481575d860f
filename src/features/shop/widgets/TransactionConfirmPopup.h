#pragma once

#include "framework/SimpleSingleTone.h"
#include "records/ItemType.h"

#include <optional>
#include <string>

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace CoreManager::Equipment {
struct UserCreateEquipmentDataModel;
}

namespace CoreManager::Gacha {
struct GachaButtonModel;
struct GachaDataModel;
} // namespace CoreManager::Gacha

namespace CoreManager::Shop {
struct IShopListItemModel;
struct ShopExchangeItemModel;
struct ShopPurchaseItemModel;
} // namespace CoreManager::Shop

namespace Gui {

// The legal notice about spending crystals or money: what is bought, for how much, for how long it is on
// sale, and that it can't be cancelled. Screens open it from a button in their own confirmation window:
//
//     TransactionConfirmPopup::Instance()->OpenQuestRecoveryStamina(Core::ItemType::Gem);
//
// If `yes` is given, the popup itself asks for confirmation. Each action runs at most once.
class TransactionConfirmPopup : public Core::SimpleSingleTone<TransactionConfirmPopup> {
    COMPONENT(TransactionConfirmPopup)
public:
    enum class TransactionConfirmViewType : int32_t {
        None = 0,
        PurchaseShop = 1,
        UseShop = 2,
        RunGacha = 3,
        RecoveryStamina = 4,
        RecoveryCP = 5,
        ReduceCreatingEquipmentTime = 6,
        ReduceExpeditionTime = 7,
        UpgradeBattlePass = 8,
    };

    void OpenShopPurchase(const CoreManager::Shop::ShopPurchaseItemModel& item, Callback yes = {},
                          Callback no = {});
    // The price is worded as in the shop's list: "蒼輝晶50個".
    void OpenShopSpendGem(const CoreManager::Shop::ShopExchangeItemModel& item,
                          const std::string& priceNameAndAmount, Callback yes = {}, Callback no = {});

    void OpenGachaSpendGem(const CoreManager::Gacha::GachaDataModel& gacha,
                           const CoreManager::Gacha::GachaButtonModel& button, int32_t playCount,
                           Callback yes = {}, Callback no = {});

    void OpenQuestRecoveryStamina(Core::ItemType costItemType, Callback yes = {}, Callback no = {});
    void OpenRecoveryCP(Core::ItemType costItemType, int32_t recoveryCP, Callback yes = {}, Callback no = {});
    // The end date may be empty.
    void OpenUpgradeBattlePass(Core::ItemType costItemType, int32_t costItemId,
                               const std::string& costItemName, int32_t costItemCount,
                               const std::string& endDate, Callback yes = {}, Callback no = {});
    void
    OpenCreatingEquipmentImmediateComplete(const CoreManager::Equipment::UserCreateEquipmentDataModel& slot,
                                           Callback yes = {}, Callback no = {});
    void OpenExpeditionImmediateComplete(const std::string& expeditionTitle, int32_t gemCost,
                                         Callback yes = {}, Callback no = {});
    void ClosePopup(); // immediately, without running an action

private:
    using ViewType = TransactionConfirmViewType;

    // The contents of the popup.
    struct Transaction {
        ViewType Type;
        std::string ProductName, Explain;
        std::string Price;
        std::optional<Core::ItemType> CostItemType; // empty for real money
        int32_t CostCount = 0;
        std::string Until = {};    // "2026/12/24 12:00", with or without "まで"; empty for no end
        std::string Delivery = {}; // how the purchase is delivered
    };
    static Transaction ForItems(ViewType type, Core::ItemType itemType, const std::string& itemName,
                                int32_t count);
    void Open(const Transaction& transaction, Callback yes, Callback no);
    void OpenPopupFinished();
    void CloseAndRun(Callback& callback);
    void RemoveListeners();

    bool IsShop() const { return m_type == ViewType::PurchaseShop || m_type == ViewType::UseShop; }
    const char* TransactionPrefixName() const;
    const char* TransactionConfirmButtonName() const;
    const char* PriceNote() const;
    std::string GetProvideMethodMessage(std::optional<Core::ItemType> spendItemKind) const;
    static std::string GetShopPriceText(const std::string& price, int32_t resetType, int32_t shopLimitCount);
    static const char* GetDeliveryMessage(const CoreManager::Shop::IShopListItemModel& item);
    std::string GetOtherMessage(const std::string& delivery) const;

    Engine::Ref<Engine::SceneObject> m_popupCanvas, m_popupWindow;
    Engine::Ref<Engine::Label> m_titleText, m_productNameText, m_explainText, m_priceText,
        m_possessionGemText, m_provideInfoText, m_otherText, m_warningText;
    Engine::Ref<Engine::Button> m_yes, m_no, m_cancel, m_maskButton;
    Engine::Ref<Engine::Label> m_yesButtonText, m_cancelButtonText; // labels of m_yes and m_no
    Callback m_yesCallback, m_noCallback;
    ViewType m_type = ViewType::None;
};

} // namespace Gui
