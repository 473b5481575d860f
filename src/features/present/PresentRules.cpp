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

PresentRules::Presents Only(const PresentRules::Presents& presents, ItemType kind) {
    PresentRules::Presents some;
    std::ranges::copy_if(presents, std::back_inserter(some),
                         [kind](const auto& present) { return present->ItemKind == kind; });
    return some;
}

void SortByDeadline(PresentRules::Presents& presents) {
    std::ranges::stable_sort(presents, {}, [](const auto& present) { return present->ReceivableDate; });
}

// Returns a message for the player, or null. If isLogged, also logs the amounts that were compared.
const char* FindExceededLimit(const PresentRules::Presents& presents, bool isLogged) {
    const User::UserInfoModel& user = User();
    const auto isOver = [&](ItemType kind, int32_t masterId, int32_t owned, const auto& isOverflow) {
        int64_t sum = 0;
        size_t count = 0;
        for (const auto& present : presents) {
            if (present->ItemKind != kind || (masterId != 0 && present->MasterId != masterId)) continue;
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
    if (isOver(ItemType::Gold, 0, user.Gold, [&](int32_t sum) { return user.IsOverflowGoldResource(sum); }))
        return Texts::ErrMsg_OverMaxReceiveGold;
    if (isOver(ItemType::GachaPoint, 0, user.GachaPoint,
               [&](int32_t sum) { return user.IsOverflowGachaPointResource(sum); }))
        return Texts::ErrMsg_OverMaxReceivePoint;
    for (const auto& present : presents) {
        if (present->ItemKind < ItemType::SweepBattle ||
            !PresentItemTypeExtension::IsPresentReceivableItemTypeBy(present->ItemKind))
            continue;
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
    const auto isRecovery = [](const auto& present) {
        return static_cast<int32_t>(present->ItemKind) / 100 ==
               static_cast<int32_t>(ItemType::Recovery) / 100;
    };
    if (isWithoutRecovery) std::erase_if(candidates, isRecovery);
    const auto group = [&candidates](ItemType kind) {
        Presents presents = Only(candidates, kind);
        SortByDeadline(presents);
        return presents;
    };
    const User::UserInfoModel& user = User();
    Presents chosen;
    std::ranges::copy_if(candidates, std::back_inserter(chosen), [](const auto& present) {
        return !PresentItemTypeExtension::IsPresentReceivablePotionTypeBy(present->ItemKind);
    });
    for (const Presents& useful :
         {GetAddRecoveryItems(group(ItemType::RecoveryStamina), user.Stamina(),
                              Core::CommonConstants::MAX_STAMINA),
          GetAddRecoveryPointItems(group(ItemType::RecoveryPlayerBattlePoint), user.PlayerBattlePoint(),
                                   user.MaxPlayerBattlePoint()),
          GetAddRecoveryPointItems(group(ItemType::RecoveryPlayerRankBattlePoint),
                                   user.PlayerRankBattlePoint(), user.MaxPlayerRankBattlePoint()),
          GetAddRecoveryPointItems(group(ItemType::RecoveryRaidPoint), user.RaidPoint(),
                                   user.MaxRaidPoint())})
        std::ranges::copy(useful, std::back_inserter(chosen));
    SortByDeadline(chosen);
    return FirstThatFit(chosen);
}

const char* PresentRules::ExplainNothingTaken(const Presents& candidates) {
    for (const auto& present : candidates)
        if (const char* refusal = FindExceededLimit({present}, false)) return refusal;
    return Texts::PresentNoneReceiveAll;
}

PresentRules::Presents PresentRules::FirstThatFit(const Presents& presents) {
    Presents fitting;
    for (auto next = presents.begin(); next != presents.end() && fitting.size() < PRESENT_RECEIVE_MAX_LENGTH;
         ++next) {
        fitting.push_back(*next);
        if (FindExceededLimit(fitting, false)) fitting.pop_back();
    }
    return fitting;
}

PresentRules::Presents PresentRules::GetAddRecoveryItems(const Presents& presents, int32_t now, int32_t max) {
    Presents useful;
    for (auto next = presents.begin(); next != presents.end() && now < max; ++next) {
        useful.push_back(*next);
        now += ValueOf(**next);
    }
    return useful;
}

PresentRules::Presents PresentRules::GetAddRecoveryPointItems(const Presents& presents, int32_t now,
                                                              int32_t max) {
    Presents useful;
    for (auto next = presents.begin(); next != presents.end() && now < max; ++next) {
        const int32_t sum = now + ValueOf(**next);
        if (sum > max) continue;
        useful.push_back(*next);
        now = sum;
    }
    return useful;
}

const char* PresentRules::FindExceededPoints(const UserPresentModel& present) {
    const User::UserInfoModel& user = User();
    const auto isTooMuch = [&](int32_t now, int32_t max) { return now + ValueOf(present) > max; };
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
    return FindExceededLimit(presents, true);
}

} // namespace CoreManager::Present
