#include "features/shop/ShopUtils.h"

#include "engine/text/Format.h"
#include "engine/text/Integer.h"
#include "features/advertising/AdRewardUtils.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/item/ItemManager.h"
#include "features/loginBonus/LoginBonusManager.h"
#include "features/shop/records/ShopTypes.h"
#include "framework/LibraryManager.h"
#include "framework/OpenPeriod.h"
#include "framework/ServerTimer.h"
#include "player/UserManager.h"
#include "records/ItemType.h"
#include "texts/CommonMessages.h"
#include "texts/ShopMessages.h"

#include <algorithm>

namespace CoreManager::Shop {

using Core::ServerTimer;
using Engine::DateTime;

namespace {

int32_t MinutesOf(const std::string& text) {
    return Engine::ReadInteger<int32_t>(text).value_or(0);
}

bool IsLoginBonusPack(const IShopListItemModel& offer) {
    return offer.ShopItemKind == static_cast<int32_t>(Core::ItemType::AddLoginBonus);
}

} // namespace

ShopUtils::Period ShopUtils::GetPeriod(const IShopListItemModel& offer) {
    switch (static_cast<ShopListConditionType>(offer.ConditionType)) {
    case ShopListConditionType::SpecificTerm:
        return {offer.FromDate, offer.ToDate};
    case ShopListConditionType::FromUserRegisterDate: {
        const std::string& joined = User::Player().UserInfo->RegisterDate;
        const std::string start = ServerTimer::AddMinutesTo(joined, MinutesOf(offer.ConditionStart));
        const std::string end = ServerTimer::AddMinutesTo(start, MinutesOf(offer.ConditionEnd));
        // The offer's own dates can shorten the period. Dates sort by time as texts, an empty one first.
        return {std::max(start, offer.FromDate), offer.ToDate.empty() ? end : std::min(end, offer.ToDate)};
    }
    default:
        return {};
    }
}

bool ShopUtils::IsAvailableDateTime(const IShopListItemModel& offer) {
    const Period period = GetPeriod(offer);
    return Core::IsOpenNow(period.From, period.To);
}

std::string ShopUtils::GetRemainTimeText(const IShopListItemModel& offer, bool isRegularDisplay) {
    namespace Texts = Gui::MessageConstants;
    constexpr double DaysOfCountdown = 3;
    const auto end = DateTime::TryParse(GetPeriod(offer).To, ServerTimer::DefaultDateFormat);
    if (!end) return "";
    // The detour through text cuts the current time to whole seconds.
    const Engine::TimeSpan rest = *end - ServerTimer::Parse(ServerTimer::Instance()->ToString());
    if (isRegularDisplay || rest.TotalDays() > DaysOfCountdown)
        return Engine::Format(Texts::Shop_ItemTerm, end->ToString(ServerTimer::DefaultDateAndDayTimeFormatB));
    const int32_t seconds = std::max(0, static_cast<int32_t>(rest.TotalSeconds()));
    return Engine::Format(Texts::CountDownRemain, ServerTimer::GetCountDownRemainderTime(seconds));
}

std::string ShopUtils::GetLimitText(int32_t resetType, int32_t shopLimitCount) {
    namespace Texts = Gui::MessageConstants;
    switch (static_cast<ShopListItemResetType>(resetType)) {
    case ShopListItemResetType::MONTHLY:
        return Engine::Format(Texts::ShopBuyLimitMonthly, shopLimitCount);
    case ShopListItemResetType::DAILY:
        return Engine::Format(Texts::ShopBuyLimitDairy, shopLimitCount);
    case ShopListItemResetType::NONE:
        return shopLimitCount > 0 ? Engine::Format(Texts::ShopBuyLimitNone, shopLimitCount) : "";
    }
    return "";
}

int32_t ShopUtils::GetPossession(int32_t itemKind, int32_t itemId) {
    const auto& player = User::Player();
    const auto isWanted = [&](const auto& owned) { return owned->MasterId == itemId; };
    const User::UserInfoModel& user = *player.UserInfo;
    switch (static_cast<Core::ItemType>(itemKind)) {
    case Core::ItemType::Gem:
        return user.TotalGem();
    case Core::ItemType::PaidGem:
        return user.PaidGem;
    case Core::ItemType::Gold:
        return user.Gold;
    case Core::ItemType::GachaPoint:
        return user.GachaPoint;
    case Core::ItemType::Character: {
        // Further copies of a character become limit breaks.
        const auto character = std::ranges::find_if(player.UserCharacters, isWanted);
        return character == player.UserCharacters.end() ? 0 : (*character)->ExceedLimitCount + 1;
    }
    case Core::ItemType::Equipment:
        return static_cast<int32_t>(std::ranges::count_if(player.UserEquipments, isWanted));
    default:
        return Core::Library<Item::ItemManager>()->GetUserItemPossession(itemId);
    }
}

bool ShopUtils::IsPurchasedLoginBonus(const IShopListItemModel& offer) {
    return IsLoginBonusPack(offer) &&
           Core::Library<LoginBonus::LoginBonusManager>()->GetAvailableSpecialLoginBonusBy(offer.ShopItemId);
}

bool ShopUtils::IsExistPurchaseableLoginBonus(const IShopListItemModel& offer) {
    if (!IsLoginBonusPack(offer)) return true;
    const auto bonuses = Core::Library<LoginBonus::LoginBonusManager>();
    return bonuses->IsInitializedUserLoginBonus() &&
           bonuses->GetSpecialLoginBonusMainMasterBy(offer.ShopItemId);
}

bool ShopUtils::IsEnableAdRewardShopItem(const IShopExchangeItemModel& offer) {
    return offer.ExchangeItemKind != static_cast<int32_t>(Core::ItemType::Advertise) ||
           Gui::AdRewardUtils::IsEnableAdReward(Gui::AdRewardType::Shop);
}

} // namespace CoreManager::Shop
