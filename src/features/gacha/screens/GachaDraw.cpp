#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/advertising/AdRewardUtils.h"
#include "features/gacha/screens/GachaView.h"
#include "features/gacha/screens/draw/GachaPlayContext.h"
#include "features/item/ItemManager.h"
#include "features/present/PresentManager.h"
#include "features/shop/ShopUtils.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "features/shop/widgets/TransactionConfirmPopup.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/OpenPeriod.h"
#include "records/ItemTypeExtension.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/Refusal.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/GachaMessages.h"
#include "ui/AlertPopupManager.h"

// From a draw button to the stage: checks, confirmation, the advertising video if that is the price,
// and the request for the cards.
namespace Gui::Gacha {

namespace Texts = MessageConstants;
using Core::ItemType;
using Core::Library;
using CoreManager::Gacha::GachaManager;
using CoreManager::Shop::ShopUtils;
using Engine::Format;
using Status = Core::Network::UserActionResultStatus;

namespace {

std::string ItemName(int32_t itemId) {
    if (const auto item = Library<CoreManager::Item::ItemManager>()->GetItemMaster(itemId))
        return item->ItemName;
    Engine::Log::Error("Gacha Cost Item Error. " + std::to_string(itemId));
    return "";
}

// Only gachas with a personal period can be over.
bool IsOver(const CoreManager::Gacha::GachaDataModel& gacha) {
    const auto limit = Library<GachaManager>()->GetUserGachaLimitModel(gacha.GachaId);
    return limit && !Core::IsOpenNow("", limit->EndDate);
}

} // namespace

void GachaView::Draw(const GachaPtr& gacha, const ButtonPtr& button, int32_t count) {
    // The next reload returns to this page. Each kind of ticket has its own.
    m_wantedPage = button->IsTicketGacha() ? button->CostItemId : button->GachaId;
    if (m_isOutOfDate) return UpdateUserData(); // the price shown may be from before the last draw
    if (RefuseIfImpossible(*gacha, *button, count)) return;

    const auto costKind = static_cast<ItemType>(button->CostItemKind);
    const bool costsGems = (costKind == ItemType::Gem || costKind == ItemType::PaidGem) && button->Cost() > 0;
    AlertPopupManager::TransactionCallback details;
    if (costsGems)
        details = [=](Callback showAgain) {
            TransactionConfirmPopup::Instance()->OpenGachaSpendGem(*gacha, *button, count, /*yes=*/{},
                                                                   /*no=*/std::move(showAgain));
        };
    AlertPopupManager::Ask(GetConfirmMessage(*gacha, *button, count),
                           {.Title = gacha->GachaName,
                            .Then = IfAlive([=, this] { PlayGacha(gacha, button, count); }),
                            .PaymentDetails = std::move(details)});
}

// If the draw isn't possible, tells the player why and returns true.
bool GachaView::RefuseIfImpossible(const GachaData& gacha, const GachaButton& button, int32_t count) {
    if (IsOver(gacha))
        AlertPopupManager::Show(Texts::Gacha_LimitedGachaPeriodError,
                                {.Title = gacha.GachaName, .Button = Texts::Button_Close});
    else if (Library<CoreManager::Present::PresentManager>()->IsMaxReceivablePresents())
        AlertPopupManager::Ask(Texts::Gacha_PresentReceivableLimitError,
                               {.Title = gacha.GachaName,
                                .Yes = Texts::Button_Present,
                                .Then = IfAlive([this] {
                                    m_isOutOfDate = true; // the presents may include tickets
                                    Screens::Open(MoveScenePoint::Present, MoveScenePoint::Gacha);
                                }),
                                .No = Texts::Button_Back});
    else if (ShopUtils::GetPossession(button.CostItemKind, button.CostItemId) < count * button.Cost())
        ShowMissingItem(gacha, ItemName(button.CostItemId));
    else
        return false;
    return true;
}

void GachaView::ShowMissingItem(const GachaData& gacha, const std::string& itemName) {
    const std::string message = Format(Texts::Gacha_CostCheckError, itemName);
    if (!IsGemCostGacha(gacha)) return AlertPopupManager::Show(message, {.Title = gacha.GachaName});
    const auto buyCrystals = [] {
        Shop::ShopContext::Open(MoveScenePoint::Gacha, CoreManager::Shop::ShopCategory::PurchaseGem);
    };
    AlertPopupManager::Ask(
        message,
        {.Title = gacha.GachaName, .Yes = Texts::Button_Buy, .Then = buyCrystals, .No = Texts::Button_Back});
}

std::string GachaView::GetConfirmMessage(const GachaData& gacha, const GachaButton& button, int32_t count) {
    if (gacha.IsCmGacha()) return Format(Texts::CmGachaConfirmMessage, gacha.GachaName, button.DrawCount);
    const int32_t owned = ShopUtils::GetPossession(button.CostItemKind, button.CostItemId);
    const int32_t cost = count * button.Cost();
    const std::string item = ItemName(button.CostItemId);
    // Several draws at once, as with tickets, or one draw of several cards.
    const std::string times = count > 1              ? Format(Texts::Gacha_Kai, count)
                              : button.DrawCount > 1 ? Format(Texts::Gacha_Ren, button.DrawCount)
                                                     : "";
    const char* const warning = button.CostItemKind == static_cast<int32_t>(ItemType::Gem)
                                    ? "\n\n<color=red>※無償分から優先的に消費されます</color>"
                                    : "";
    return Format(Texts::Gacha_ConfirmPlayMessage, item, cost,
                  Core::ItemTypeExtension::GetUnitNameByItemType(gacha.CostItemKind), times, item, owned,
                  owned - cost, warning);
}

void GachaView::PlayGacha(const GachaPtr& gacha, const ButtonPtr& button, int32_t count) {
    if (IsOver(*gacha)) { // it ended while the question was open
        RefuseIfImpossible(*gacha, *button, count);
        return;
    }
    const Callback draw = IfAlive([=, this] { RequestCards(*gacha, *button, count); });
    if (gacha->IsCmGacha())
        AdRewardUtils::ShowAd(draw);
    else
        draw();
}

void GachaView::RequestCards(const GachaData& gacha, const GachaButton& button, int32_t count) {
    // Makes home reload the missions, as the draw may advance one.
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyForMissionCheck, true);

    const auto result = Engine::MakePtr<UIGachaResultModel>();
    result->GachaId = button.GachaId;
    result->ButtonId = button.ButtonId;
    result->IsPointGacha =
        gacha.IsPaidWith(ItemType::GachaPoint) || gacha.IsPaidWith(ItemType::ExchangeGachaItem);
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Library<GachaManager>()->Play(
        button.GachaId, button.ButtonId, count,
        IfAlive([this, result](int32_t status, const auto& cards, const auto& reward) {
            if (status != Status::Success)
                return ShowRefusal(status, {{Status::Expired, Texts::ErrMsg_ExpiredMessage}});
            m_isOutOfDate = true;
            result->Results = cards;
            result->Reward = reward;
            GachaPlayContext::Open(result);
        }));
}

} // namespace Gui::Gacha
