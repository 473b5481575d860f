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
    const CommonItemModel currency = GemItem();
    cpRecoverSelectPopup->Initialize(currency,
                                     [this, currency](bool isAll) { OpenCPConfirmPopup(currency, isAll); });
    cpRecoverSelectPopup->Open();
}

void RaidPointRecovery::OpenCPConfirmPopup(const CommonItemModel& currency, bool isAll) {
    if (currency.ItemType != Core::ItemType::Gem)
        return Engine::Log::Error(Engine::Format("No implements recovery raidPoint by {0}",
                                                 static_cast<int32_t>(currency.ItemType)));
    cpRecoverSelectPopup->Cancel([this, currency, isAll] {
        const int32_t current = Player().UserInfo->RaidPoint(), max = Player().UserInfo->MaxRaidPoint();
        if (current >= max) {
            cpRecoverSelectPopup->CloseImmediately(); // removes the shade, too, which Cancel leaves
            return ShowMessage(MessageConstants::ErrMsg_WithoutConnectOverLimitMaxRaidPoint);
        }
        const int32_t pointsAfter = isAll ? max : current + 1;
        const int32_t gemsAfter = // below 0 if the player can't afford it
            currency.Count - RaidViewUtils::GetGemCountForRecoverCP(*Player().UserInfo, isAll);
        cpRecoverConfirmPopup->Initialize(
            currency, current, pointsAfter, gemsAfter,
            [this, currency, isAll] { OnClickOK(currency, isAll); },
            [currency, isAll] { OpenTransactionConfirm(currency, isAll); });
        cpRecoverConfirmPopup->Open();
    });
}

void RaidPointRecovery::OnClickOK(const CommonItemModel& currency, bool isAll) {
    const int32_t price = RaidViewUtils::GetGemCountForRecoverCP(*Player().UserInfo, isAll);
    if (currency.Count < price)
        Shop::ShopContext::Open(MoveScenePoint::RaidTop, CoreManager::Shop::ShopCategory::PurchaseGem);
    else
        RaidTopContext::RaiseEvent(
            isAll ? RaidTopEvents::ClickCPRecoverAll : RaidTopEvents::ClickCPRecoverSingle, currency);
    cpRecoverConfirmPopup->Close();
}

void RaidPointRecovery::OpenTransactionConfirm(const CommonItemModel& currency, bool isAll) {
    const int32_t points = isAll ? Player().UserInfo->MaxRaidPoint() - Player().UserInfo->RaidPoint() : 1;
    if (points < 1) return ShowMessage(MessageConstants::ErrMsg_OverLimitMaxRaidPoint);
    TransactionConfirmPopup::Instance()->OpenRecoveryCP(currency.ItemType, points);
}

} // namespace Gui::RaidTop
