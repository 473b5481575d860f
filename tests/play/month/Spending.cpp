#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/gacha/GachaManager.h"
#include "features/gacha/records/GachaDataModel.h"
#include "features/shop/ShopManager.h"
#include "features/vote/VoteManager.h"
#include "framework/LibraryManager.h"
#include "player/PlayerModel.h"
#include "player/UserInfoModel.h"
#include "records/ItemType.h"
#include "tests/play/month/Pastimes.h"

namespace Play {

using namespace CoreManager;
using Core::ItemType;

namespace {

bool CanPay(const Gacha::GachaButtonModel& button) {
    constexpr int AtOnce = 10;
    const auto& purse = Regular::UserInfo();
    switch (static_cast<ItemType>(button.CostItemKind)) {
    case ItemType::Gem:
        return button.DrawCount >= AtOnce && purse.TotalGem() >= button.Cost();
    case ItemType::PaidGem:
        return false;
    case ItemType::GachaPoint:
        return purse.GachaPoint >= button.Cost();
    case ItemType::Advertise:
        return true;
    default:
        return Regular::CountOf(button.CostItemId) >= button.Cost();
    }
}

// An emblem for limit breaks is only of use if a character of the team can still take it.
bool IsOfUse(int itemKind) {
    constexpr int LimitBreak = 800;
    if (itemKind / 100 != LimitBreak / 100) return true;
    return std::ranges::any_of(Regular::Team(), [&](const Regular::Hero& hero) {
        return itemKind ==
                   LimitBreak + static_cast<int>(hero->MainMaster->Rarity) + hero->MainMaster->Attribute &&
               hero->ExceedLimitCount < hero->MaxExceedLimitCount();
    });
}

// Medals are spent on any offer, but some are kept if the offer is only silver. Everything else is traded in
// only if there is plenty of it, and crystals never.
int HowManyToTake(const Shop::ShopExchangeItemModel& offer) {
    constexpr int MedalsToKeep = 120;
    const int price = offer.ExchangeItemAmount();
    const bool isSilver = offer.ExchangeMaster->ShopItemKind == static_cast<int>(ItemType::Gold);
    switch (static_cast<ItemType>(offer.ExchangeItemKind())) {
    case ItemType::ExchangeItem:
    case ItemType::ExchangePvpItem:
    case ItemType::ExchangeGachaItem: {
        const int held = Regular::CountOf(offer.ExchangeItemId());
        return isSilver ? std::max(held - MedalsToKeep, 0) / price : held >= price ? 1 : 0;
    }
    case ItemType::Gold:
        return Regular::UserInfo().Gold > price * 3 ? 1 : 0;
    case ItemType::Gem:
    case ItemType::PaidGem:
        return 0;
    default: {
        const int held = Regular::CountOf(offer.ExchangeItemId());
        return held > price + 40 && held > Regular::CountOf(offer.ExchangeMaster->ShopItemId) ? 1 : 0;
    }
    }
}

struct Draw {
    Engine::Ptr<Gacha::GachaButtonModel> Button; // null if no draw is affordable
    std::string Name;
};

Draw NextDraw(Regular& me) {
    Draw next;
    me.Ask("スカウトを見る", [&](auto done) {
        Core::Library<Gacha::GachaManager>()->GetGachaList([&next, done](const auto& gachas) {
            for (const auto& gacha : gachas)
                for (const auto& button : gacha->Buttons)
                    if (!next.Button && button->IsEnable() && CanPay(*button))
                        next = {button, gacha->GachaName + " " + std::to_string(button->DrawCount) + "回"};
            done();
        });
    });
    return next;
}

} // namespace

void Scout(Regular& me) {
    for (Draw next = NextDraw(me); next.Button; next = NextDraw(me)) {
        int status = 0;
        me.Ask(next.Name, [&](auto done) {
            Core::Library<Gacha::GachaManager>()->Play(next.Button->GachaId, next.Button->ButtonId, 1,
                                                       [&status, done](int32_t answer, auto&&...) {
                                                           status = answer;
                                                           done();
                                                       });
        });
        if (status != 1000) throw std::runtime_error("the server refuses a draw: " + std::to_string(status));
    }
}

void TradeIn(Regular& me) {
    auto& shops = *Core::Library<Shop::ShopManager>();
    me.Ask("交換所を見る", [&](auto done) { shops.UpdateUserData(done); });
    for (const auto& shop : shops.GetExchangeShopList(Shop::ShopType::Exchange, true))
        for (const auto& offer : shops.GetExchangeItemList(shop->ShopId(), shop->MainMaster->ShopType,
                                                           shop->MainMaster->ShopListType)) {
            if (offer->IsConversion() || offer->IsSoldOut() || !IsOfUse(offer->ExchangeMaster->ShopItemKind))
                continue;
            if (const int count = HowManyToTake(*offer); count > 0)
                me.Ask("交換 " + offer->ShopListItemName(), [&](auto done) {
                    shops.Exchange(offer->ShopId(), offer->ShopListId(), count, true, done);
                });
        }
}

void Vote(Regular& me) {
    auto& votes = *Core::Library<CoreManager::Vote::VoteManager>();
    const auto vote = votes.GetWithInMainMasterData();
    if (!vote || !votes.IsOpenToDate(*vote) || !votes.IsOpenCondition(*vote)) return;
    const int tickets = Regular::CountOf(vote->VoteItemId);
    if (tickets == 0) return;
    for (const auto& candidate : votes.VoteMaster->VoteListMasters)
        if (candidate.ListGroupId == vote->ListGroupId)
            return me.Ask("投票", [&](auto done) {
                votes.PerformVote(vote->MasterId, candidate.CharacterId, tickets, done);
            });
}

} // namespace Play
