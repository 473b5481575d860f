#include "features/present/PresentRules.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/item/ItemManager.h"
#include "features/present/PresentItemTypeExtension.h"
#include "features/present/records/UserPresentModel.h"
#include "framework/CommonConstants.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "texts/ErrorMessages.h"
#include "texts/PresentMessages.h"

namespace CoreManager::Present {

using Core::ItemType;
namespace Texts = Gui::MessageConstants;

namespace {

const User::UserInfoModel& User() {
    return *User::Player().UserInfo;
}
const Item::ItemManager& Items() {
    return *Core::Library<Item::ItemManager>();
}

bool IsRecovery(ItemType kind) {
    constexpr int32_t GroupSize = 100; // kinds 300 to 399 restore something
    return static_cast<int32_t>(kind) / GroupSize == static_cast<int32_t>(ItemType::Recovery) / GroupSize;
}

void SortByDeadline(PresentRules::Presents& presents) {
    std::ranges::stable_sort(presents, {}, [](const auto& present) { return present->ReceivableDate; });
}

// Returns a message for the player, or null. If isLogged, also logs the amounts that were compared.
const char* FindExceededLimit(const PresentRules::Presents& presents, bool isLogged) {
    const User::UserInfoModel& user = User();
    constexpr int32_t AnyId = 0;
    // Adds up the presents of this kind and id, and asks `isOverflow` whether the sum is too much.
    const auto isOver = [&](ItemType kind, int32_t masterId, int32_t owned, const auto& isOverflow) {
        int64_t sum = 0;
        size_t count = 0;
        for (const auto& present : presents) {
            const bool isMeant = masterId == AnyId || present->MasterId == masterId;
            if (present->ItemKind != kind || !isMeant) continue;
            sum += present->Count;
            ++count;
        }
        if (sum <= 0) return false;
        if (isLogged) {
            Engine::Log::Debug(
                Engine::Format("{0}, {1}, presents:{2}", owned, static_cast<int32_t>(kind), count));
            if (owned < 0) Engine::Log::Error(Engine::Format("Probably overflowing resource {0}", owned));
        }
        return isOverflow(static_cast<int32_t>(std::min<int64_t>(sum, std::numeric_limits<int32_t>::max())));
    };

    if (isOver(ItemType::Gold, AnyId, user.Gold,
               [&](int32_t sum) { return user.IsOverflowGoldResource(sum); }))
        return Texts::ErrMsg_OverMaxReceiveGold;
    if (isOver(ItemType::GachaPoint, AnyId, user.GachaPoint,
               [&](int32_t sum) { return user.IsOverflowGachaPointResource(sum); }))
        return Texts::ErrMsg_OverMaxReceivePoint;
    for (const auto& present : presents) {
        // Kinds below SweepBattle aren't kept as items: gems, gold, points.
        const bool isItem = present->ItemKind >= ItemType::SweepBattle &&
                            PresentItemTypeExtension::IsPresentReceivableItemTypeBy(present->ItemKind);
        if (!isItem) continue;
        const int32_t owned = Items().GetUserItemPossession(present->MasterId);
        if (isOver(present->ItemKind, present->MasterId, owned,
                   [&](int32_t sum) { return user.IsOverflowOtherItemResource(owned, sum); }))
            return Texts::ErrMsg_OverMaxReceiveItem;
    }
    return nullptr;
}

} // namespace

int32_t PresentRules::ValueOf(const UserPresentModel& present) {
    const auto item = Items().GetItemMaster(present.MasterId);
    return item ? item->ItemValue * present.Count : 0;
}

PresentRules::Presents PresentRules::GetReceiveItems(Presents candidates, bool isWithoutRecovery) {
    if (isWithoutRecovery)
        std::erase_if(candidates, [](const auto& present) { return IsRecovery(present->ItemKind); });
    const auto ofKind = [&candidates](ItemType kind) {
        Presents presents;
        std::ranges::copy_if(candidates, std::back_inserter(presents),
                             [kind](const auto& present) { return present->ItemKind == kind; });
        SortByDeadline(presents);
        return presents;
    };

    Presents chosen;
    std::ranges::copy_if(candidates, std::back_inserter(chosen), [](const auto& present) {
        return !PresentItemTypeExtension::IsPresentReceivablePotionTypeBy(present->ItemKind);
    });
    const auto add = [&chosen](const Presents& useful) {
        std::ranges::copy(useful, std::back_inserter(chosen));
    };
    const User::UserInfoModel& user = User();
    add(GetAddRecoveryItems(ofKind(ItemType::RecoveryStamina), user.Stamina(),
                            Core::CommonConstants::MAX_STAMINA));
    add(GetAddRecoveryPointItems(ofKind(ItemType::RecoveryPlayerBattlePoint), user.PlayerBattlePoint(),
                                 user.MaxPlayerBattlePoint()));
    add(GetAddRecoveryPointItems(ofKind(ItemType::RecoveryPlayerRankBattlePoint),
                                 user.PlayerRankBattlePoint(), user.MaxPlayerRankBattlePoint()));
    add(GetAddRecoveryPointItems(ofKind(ItemType::RecoveryRaidPoint), user.RaidPoint(), user.MaxRaidPoint()));

    SortByDeadline(chosen);
    return FirstThatFit(chosen);
}

const char* PresentRules::ExplainNothingTaken(const Presents& candidates) {
    for (const auto& present : candidates)
        if (const char* refusal = FindExceededLimit({present}, /*isLogged=*/false)) return refusal;
    return Texts::PresentNoneReceiveAll;
}

PresentRules::Presents PresentRules::FirstThatFit(const Presents& presents) {
    Presents fitting;
    for (const auto& present : presents) {
        if (fitting.size() == PRESENT_RECEIVE_MAX_LENGTH) break;
        fitting.push_back(present);
        if (FindExceededLimit(fitting, /*isLogged=*/false)) fitting.pop_back();
    }
    return fitting;
}

// The last one may lift stamina above its cap.
PresentRules::Presents PresentRules::GetAddRecoveryItems(const Presents& presents, int32_t points,
                                                         int32_t max) {
    Presents useful;
    for (const auto& present : presents) {
        if (points >= max) break;
        useful.push_back(present);
        points += ValueOf(*present);
    }
    return useful;
}

// Skips those that would lift the points above their cap.
PresentRules::Presents PresentRules::GetAddRecoveryPointItems(const Presents& presents, int32_t points,
                                                              int32_t max) {
    Presents useful;
    for (const auto& present : presents) {
        if (points >= max) break;
        const int32_t sum = points + ValueOf(*present);
        if (sum > max) continue;
        useful.push_back(present);
        points = sum;
    }
    return useful;
}

const char* PresentRules::FindExceededPoints(const UserPresentModel& present) {
    const User::UserInfoModel& user = User();
    const auto isTooMuch = [&](int32_t points, int32_t max) { return points + ValueOf(present) > max; };
    switch (present.ItemKind) {
    case ItemType::RecoveryStamina:
        return user.Stamina() >= Core::CommonConstants::MAX_STAMINA ? Texts::PresentMaxStamina : nullptr;
    case ItemType::RecoveryPlayerBattlePoint:
        return isTooMuch(user.PlayerBattlePoint(), user.MaxPlayerBattlePoint())
                   ? Texts::PresentMaxPlayerBattlePoint
                   : nullptr;
    case ItemType::RecoveryPlayerRankBattlePoint:
        return isTooMuch(user.PlayerRankBattlePoint(), user.MaxPlayerRankBattlePoint())
                   ? Texts::PresentMaxPlayerRankBattlePoint
                   : nullptr;
    case ItemType::RecoveryRaidPoint:
        return isTooMuch(user.RaidPoint(), user.MaxRaidPoint()) ? Texts::PresentMaxRaidPoint : nullptr;
    default:
        return nullptr;
    }
}

const char* PresentRules::OverMaxReceiveResourceCheck(const Presents& presents) {
    return FindExceededLimit(presents, /*isLogged=*/true);
}

} // namespace CoreManager::Present
