#include "features/shop/screens/shop/ShopSpendConfirmView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/item/ItemManager.h"
#include "features/shop/ShopUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "player/UserManager.h"
#include "texts/ShopMessages.h"
#include "ui/HyphenationJpnUtils.h"

namespace Gui::Shop {

COMPONENT_TYPE(ShopSpendConfirmView, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("question", m_confirm), FIELD("description", m_description),
               FIELD("limit", m_exchangeLimit), FIELD("picture", m_icon), FIELD("yes", m_yesButton),
               FIELD("no", m_noButton), FIELD("details", m_transactionInfoButton),
               FIELD("tooFew", m_emptyAttention), FIELD("soldOut", m_limitAttention),
               FIELD("freeFirst", m_gemAttention));

namespace Texts = MessageConstants;
using Core::ItemType;
using Engine::Format;

void ShopSpendConfirmView::OpenSpendConfirm(const ExchangeItem& item,
                                            std::function<void(int32_t count)> spend, Callback details) {
    const auto& row = *item->ShopExchangeItem;
    const auto currency =
        Core::Library<CoreManager::Item::ItemManager>()->GetItemMaster(item->ExchangeItemId());
    m_confirm->SetText(item->IsCmExchange()
                           ? Format(Texts::CmShopConfirmMessage, item->ShopListItemName())
                           : Format(Texts::ShopSpendConfirm, currency ? currency->ItemName : "",
                                    item->ExchangeItemAmount(), item->ShopListItemName()));
    m_description->SetText(HyphenationJpnUtils::GetText(row.ShopListDescription, *m_description));
    m_exchangeLimit->SetText(
        CoreManager::Shop::ShopUtils::GetLimitText(row.ShopListIdResetType, row.ShopLimitCount));
    m_picture.ShowFrom(AssetBundleNameConst::BundleName_Item,
                       Format(AssetBundleNameConst::AssetName_Item, row.ShopItemId),
                       /*addUnloadList=*/{}, IntoImage(m_icon));

    const bool isBuyAvailable = !item->IsSoldOut(), isEnough = IsEnoughGem(item);
    m_limitAttention->SetActive(!isBuyAvailable);
    m_emptyAttention->SetActive(isBuyAvailable && !isEnough);
    m_gemAttention->SetActive(item->ExchangeItemKind() == static_cast<int32_t>(ItemType::Gem));
    m_yesButton->SetInteractable(isBuyAvailable && isEnough);
    m_transactionInfoButton->Host().SetActive(static_cast<bool>(details));

    Host().SetActive(true);
    OpenPopupWindow(*m_window);
    Listen(m_noButton, Core::SeType::Cancel, [this] { CloseSpendConfirm(); });
    Listen(m_yesButton,
           [this, spend = std::move(spend)] { CloseSpendConfirm([spend] { spend(/*count=*/1); }); });
    Listen(m_transactionInfoButton, std::move(details));
}

bool ShopSpendConfirmView::IsEnoughGem(const ExchangeItem& item) {
    const auto& user = *CoreManager::User::Player().UserInfo;
    const bool isPaidOnly = item->ExchangeItemKind() == static_cast<int32_t>(ItemType::PaidGem);
    return (isPaidOnly ? user.PaidGem : user.TotalGem()) >= item->ExchangeItemAmount();
}

void ShopSpendConfirmView::CloseSpendConfirm(Callback then) {
    ClosePopupWindow(*m_window, [this, then = std::move(then)] {
        Host().SetActive(false);
        if (then) then();
    });
}

} // namespace Gui::Shop
