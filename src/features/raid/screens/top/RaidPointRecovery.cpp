#include "features/raid/screens/top/RaidPointRecovery.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/item/ItemManager.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/raid/screens/top/CPRecoverPopups.h"
#include "features/raid/screens/top/RaidTopContext.h"
#include "features/raid/widgets/RaidViewUtils.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "features/shop/widgets/TransactionConfirmPopup.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidPointRecovery, Core::BaseBehaviour, FIELD("choice", cpRecoverSelectPopup),
               FIELD("question", cpRecoverConfirmPopup));

using CoreManager::User::Player;

namespace {

void ShowMessage(const char* message) {
    AlertPopupManager::Show(message, {.Button = MessageConstants::Button_Confirm});
}

} // namespace

CommonItemModel RaidPointRecovery::GemItem() {
    const auto gem =
        Core::Library<CoreManager::Item::ItemManager>()->GetItemMasterByItemType(Core::ItemType::Gem);
    return {Core::ItemType::Gem, gem ? gem->ItemId : 0, Player().UserInfo->TotalGem()};
}

void RaidPointRecovery::OpenCPRecoverSelectPopup() {
    const CommonItemModel price = GemItem();
    cpRecoverSelectPopup->Initialize(price, [this, price](bool isAll) { OpenCPConfirmPopup(price, isAll); });
    cpRecoverSelectPopup->Open();
}

void RaidPointRecovery::OpenCPConfirmPopup(const CommonItemModel& price, bool isAll) {
    if (price.ItemType != Core::ItemType::Gem)
        return Engine::Log::Error(
            Engine::Format("No implements recovery raidPoint by {0}", static_cast<int32_t>(price.ItemType)));
    cpRecoverSelectPopup->Cancel([this, price, isAll] {
        const int32_t current = Player().UserInfo->RaidPoint(), max = Player().UserInfo->MaxRaidPoint();
        if (current >= max) {
            cpRecoverSelectPopup->CloseImmediately();
            return ShowMessage(MessageConstants::ErrMsg_WithoutConnectOverLimitMaxRaidPoint);
        }
        cpRecoverConfirmPopup->Initialize(
            price, current, isAll ? max : current + 1,
            price.Count - RaidViewUtils::GetGemCountForRecoverCP(*Player().UserInfo, isAll),
            [this, price, isAll] { OnClickOK(price, isAll); },
            [price, isAll] { OpenTransactionConfirm(price, isAll); });
        cpRecoverConfirmPopup->Open();
    });
}

void RaidPointRecovery::OnClickOK(const CommonItemModel& price, bool isAll) {
    if (price.Count < RaidViewUtils::GetGemCountForRecoverCP(*Player().UserInfo, isAll))
        Shop::ShopContext::Open(MoveScenePoint::RaidTop, CoreManager::Shop::ShopCategory::PurchaseGem);
    else
        RaidTopContext::RaiseEvent(
            isAll ? RaidTopEvents::ClickCPRecoverAll : RaidTopEvents::ClickCPRecoverSingle, price);
    cpRecoverConfirmPopup->Close();
}

void RaidPointRecovery::OpenTransactionConfirm(const CommonItemModel& price, bool isAll) {
    const int32_t points = isAll ? Player().UserInfo->MaxRaidPoint() - Player().UserInfo->RaidPoint() : 1;
    if (points < 1) return ShowMessage(MessageConstants::ErrMsg_OverLimitMaxRaidPoint);
    TransactionConfirmPopup::Instance()->OpenRecoveryCP(price.ItemType, points);
}

} // namespace Gui::RaidTop
