#pragma once

#include "framework/SimpleSingleTone.h"
#include "records/ItemType.h"

#include <string>

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace CoreManager::Equipment {
struct UserCreateEquipmentDataModel;
}

namespace Gui {

// What the law wants a player to read before crystals or money are spent: what is bought, for how much, from
// when to when, and that there is no way back. Screens open it from a button beside their own question:
//
//     TransactionConfirmPopup::Instance()->OpenQuestRecoveryStamina(Core::ItemType::Gem);
//
// With an action for yes it asks itself. Each action runs at most once.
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

    void OpenQuestRecoveryStamina(Core::ItemType costItemType, Callback yes = {}, Callback no = {});
    void OpenRecoveryCP(Core::ItemType costItemType, int32_t recoveryCP, Callback yes = {}, Callback no = {});
    // The end date may be empty.
    void OpenUpgradeBattlePass(Core::ItemType costItemType, int32_t costItemId,
                               const std::string& costItemName, int32_t costItemCount,
                               const std::string& endDate, Callback yes = {}, Callback no = {});
    void
    OpenCreatingEquipmentImmediateComplete(const CoreManager::Equipment::UserCreateEquipmentDataModel& slot,
                                           Callback yes = {}, Callback no = {});
    void ClosePopup(); // at once, without an action

private:
    using ViewType = TransactionConfirmViewType;

    // What one of the openers has to say.
    struct Transaction {
        ViewType Type;
        std::string ProductName, Explain;
        std::string CostItemName;
        Core::ItemType CostItemType;
        int32_t CostCount;
        std::string EndDate = {}; // empty: for good
    };
    void Open(const Transaction& transaction, Callback yes, Callback no);
    void OpenPopupFinished();
    void Answer(Callback& callback);
    void RemoveListeners();

    bool IsShop() const { return m_type == ViewType::PurchaseShop || m_type == ViewType::UseShop; }
    const char* TransactionPrefixName() const;
    const char* TransactionConfirmButtonName() const;
    const char* PriceNote() const;
    std::string GetProvideMethodMessage(Core::ItemType spendItemKind) const;
    std::string GetOtherMessage() const;

    Engine::Ref<Engine::SceneObject> m_popupCanvas, m_popupWindow;
    Engine::Ref<Engine::Label> m_titleText, m_productNameText, m_explainText, m_priceText,
        m_possessionGemText, m_provideInfoText, m_otherText, m_warningText;
    Engine::Ref<Engine::Button> m_yes, m_no, m_cancel, m_maskButton;
    Engine::Ref<Engine::Label> m_yesButtonText, m_cancelButtonText; // of yes and no
    Callback m_yesCallback, m_noCallback;
    ViewType m_type = ViewType::None;
};

} // namespace Gui
