#include "server/players/Shops.h"

#include "engine/data/Digest.h"
#include "server/calls/Call.h"
#include "server/players/Belongings.h"
#include "server/players/ItemKind.h"
#include "server/players/LoginBonuses.h"
#include "server/storage/Database.h"

#include <algorithm>
#include <limits>

namespace Server {

namespace {

enum ResetType { Never, Daily, Monthly };
enum ConditionType { Always, Term, SinceRegistration };

const char* HistoriesOf(const std::string& table) {
    return table == "ShopPurchase" ? "purchaseHistories" : "exchangeHistories";
}

Json::Value* HistoryOf(Json::Value& list, int shopId, int shopListId) {
    for (Json::Value& history : list)
        if (history["shopId"] == shopId && history["shopListId"] == shopListId) return &history;
    return nullptr;
}

std::string LastDate(const Json::Value& history) {
    return history[history.isMember("lastPurchaseDate") ? "lastPurchaseDate" : "lastExchangeDate"].asString();
}

// How often the player has bought an offer since its count was last reset.
int64_t CountOf(Call& call, const std::string& table, int shopId, const Json::Value& row) {
    const Json::Value* history =
        HistoryOf(call.Player.ChangeUnsent(HistoriesOf(table)), shopId, row["shop_list_id"].asInt());
    if (!history) return 0;
    switch (row["shop_list_id_reset_type"].asInt()) {
    case Daily:
        return (*history)["todayQuantity"].asInt64();
    case Monthly:
        return (*history)["monthlyQuantity"].asInt64();
    default:
        return (*history)["totalQuantity"].asInt64();
    }
}

bool IsInItsTime(Call& call, const Json::Value& row) {
    const int condition = row["condition_type"].asInt();
    if (condition == Always) return true;
    if (!call.IsOpen(row)) return false;
    if (condition != SinceRegistration) return true;

    const auto seconds = [&](const char* column) { // the table has minutes
        const std::string minutes = row[column].asString();
        return minutes.empty() ? 0 : std::stoll(minutes) * Minute;
    };
    const int64_t registered = ServerClock::ReadDate(call.Player.Read("user")["registerDate"].asString());
    const int64_t start = registered + seconds("condition_start");
    const int64_t end = start + seconds("condition_end");
    return start <= call.Clock.Now() && call.Clock.Now() <= end;
}

// An offer in a chain becomes available when the one before it is sold out.
bool IsItsTurn(Call& call, const std::string& table, int shopId, const Json::Value& row) {
    for (const char* column : {"shop_limit_count", "shop_list_unlock_type", "shop_next_list_id"})
        if (row[column].asInt() == 0) return true; // not in a chain
    // In spite of its name, shop_next_list_id is the offer before this one.
    const Json::Value& before = call.Master.Find("shop", table, "shop_list_id", row["shop_next_list_id"]);
    const int64_t limit = before["shop_limit_count"].asInt64();
    return limit != 0 && CountOf(call, table, shopId, before) == limit;
}

} // namespace

Offer OfferFor(Call& call, const char* table) {
    UpdateHistories(call);
    const int shopId = call.Number("shopId");
    const Json::Value& shop = call.Master.Find("shop", "ShopMain", "shop_id", shopId);
    const Json::Value& row = call.Master.Find("shop", table, "shop_list_id", call.Number("shopListId"));
    if (!shop.isObject() || !row.isObject() || shop["shop_list_group"] != row["shop_list_group_id"])
        throw Refusal(Status::InvalidParameter);
    const bool isRunningSheet =
        row["shop_item_kind"] == AddLoginBonus && IsSheetRunning(call, row["shop_item_id"].asInt());
    const int64_t limit = row["shop_limit_count"].asInt64();
    const int64_t unlimited = std::numeric_limits<int32_t>::max();
    return {.Row = row,
            .IsOpen = !isRunningSheet && call.IsOpen(shop, "shop_start", "shop_end") &&
                      IsInItsTime(call, row) && IsItsTurn(call, table, shopId, row),
            .Remaining = limit == 0 ? unlimited : limit - CountOf(call, table, shopId, row)};
}

void CheckIsOfUse(Call& call, const Offer& offer, int count) {
    const Json::Value &kind = offer.Row["shop_item_kind"], &id = offer.Row["shop_item_id"];
    const int nextLevel = call.Player.Read("user")["level"].asInt() + 1;
    if (kind == BoostExp && call.Master.Find("user", "UserRank", "user_rank", nextLevel).isNull())
        throw Refusal(Status::OverMaxLevel);

    const Json::Value* owned = kind == Character ? call.Player.Find("characters", "masterId", id) : nullptr;
    if (!owned) return;
    // Another copy only breaks a limit, and so will those that still wait in the present box.
    int limitBreaks = (*owned)["exceedLimitCount"].asInt() + count;
    for (const Json::Value& present : call.Player.Read("presents")) {
        if (present["itemKind"] != kind || present["masterId"] != id) continue;
        const bool canBeTaken = present["isReceived"].asInt() == 0 &&
                                present["receivableDate"].asString() >= call.Clock.DateText();
        if (canBeTaken) limitBreaks += present["count"].asInt();
    }
    if (limitBreaks > MaxLimitBreaks(call, *owned)) throw Refusal(Status::OverLimitCount);
}

void UpdateHistories(Call& call) {
    const std::string now = call.Clock.DateText();
    for (const char* list : {"purchaseHistories", "exchangeHistories"}) {
        const auto hasOldDay = [&](const Json::Value& history) {
            return LastDate(history).substr(0, DayLength) != now.substr(0, DayLength) &&
                   history["todayQuantity"] != 0;
        };
        const auto hasOldMonth = [&](const Json::Value& history) {
            return LastDate(history).substr(0, MonthLength) != now.substr(0, MonthLength) &&
                   history["monthlyQuantity"] != 0;
        };
        const bool isAnyOld = std::ranges::any_of(call.Player.Read(list), [&](const Json::Value& history) {
            return hasOldDay(history) || hasOldMonth(history);
        });
        if (!isAnyOld) continue; // Change() would send the list for nothing
        for (Json::Value& history : call.Player.Change(list)) {
            if (hasOldDay(history)) history["todayQuantity"] = history["todayAmount"] = 0;
            if (hasOldMonth(history)) history["monthlyQuantity"] = history["monthlyAmount"] = 0;
        }
    }
}

void AddToHistory(Call& call, const char* list, const Offer& offer, int count) {
    const int shopId = call.Number("shopId"), shopListId = offer.Row["shop_list_id"].asInt();
    Json::Value& histories = call.Player.Change(list);
    Json::Value* known = HistoryOf(histories, shopId, shopListId);
    Json::Value& history = known ? *known : histories.append(Json::objectValue);
    history["shopId"] = shopId;
    history["shopListId"] = shopListId;

    // A late payment can exceed the limit. It isn't counted, as the next offer in a chain waits for the exact
    // limit to be reached.
    const int counted = offer.Remaining < count ? 0 : count;
    for (const char* quantity : {"totalQuantity", "monthlyQuantity", "todayQuantity"})
        history[quantity] = history[quantity].asInt() + counted;

    const bool isForMoney = offer.Row.isMember("purchase_price");
    if (isForMoney)
        for (const char* amount : {"totalAmount", "monthlyAmount", "todayAmount"})
            history[amount] = history[amount].asInt() + offer.Row["purchase_price"].asInt() * count;
    history[isForMoney ? "lastPurchaseDate" : "lastExchangeDate"] = call.Clock.DateText();
}

bool WasTakenToday(Call& call, int shopId, int shopListId) {
    const Json::Value* history = HistoryOf(call.Player.ChangeUnsent("exchangeHistories"), shopId, shopListId);
    return history && (*history)["todayQuantity"] != 0;
}

Receipt ReadReceipt(Call& call, const std::string& text) {
    const size_t productDot = text.find('.');
    const size_t dateDot = text.find('.', productDot + 1);
    const size_t signatureDot = text.rfind('.');
    if (signatureDot == text.npos || dateDot >= signatureDot) throw Refusal(Status::InvalidReceipt);
    const std::string transaction = text.substr(0, productDot);
    const std::string product = text.substr(productDot + 1, dateDot - productDot - 1);
    const std::string signature = text.substr(signatureDot + 1);

    // There is no real store: the game signs the receipts itself, with the secret of its consumer key.
    const std::string signedPart = text.substr(0, signatureDot);
    const bool isGenuine = std::ranges::any_of(call.Consumers, [&](const auto& consumer) {
        return signature == Engine::KeyedDigestOf(signedPart, consumer.second);
    });
    const bool isPending = signedPart.substr(dateDot + 1) > call.Clock.DateText();
    if (!isGenuine || isPending) throw Refusal(Status::InvalidReceipt);
    return {transaction, std::stoi(product)};
}

bool MarkCredited(Call& call, const Receipt& receipt) {
    if (call.Database.Query("SELECT 1 FROM receipts WHERE transaction_id = ?", {receipt.Transaction}).Next())
        return false;
    call.Database.Execute("INSERT INTO receipts(transaction_id, user_id) VALUES (?, ?)",
                          {receipt.Transaction, call.Player.Id()});
    return true;
}

} // namespace Server
