#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Belongings.h"
#include "server/players/ItemKind.h"
#include "server/players/LoginBonuses.h"
#include "server/players/Presents.h"
#include "server/players/Shops.h"

#include <array>
#include <limits>

namespace Server {

namespace {

constexpr int MaxExchangesAtOnce = 99;

// Login bonuses and crystals arrive at once; everything else is sent as a present. Of a set, each part is
// delivered by itself.
void Deliver(Call& call, int kind, int id, int count, Reason reason) {
    if (kind == AddLoginBonus) return BeginSheet(call, id);
    if (kind == Gem || kind == PaidGem) {
        Receive(call, kind, id, count);
    } else if (kind == SetItem) {
        for (const Json::Value& part : call.Master.Table("item", "ItemSet"))
            if (part["set_item_id"] == id && part["item_kind"] != SetItem) // a set in a set might never end
                Deliver(call, part["item_kind"].asInt(), part["item_id"].asInt(),
                        part["item_value"].asInt() * count, reason);
    } else {
        SendPresent(call, kind, id, count, reason);
    }
}

void GetUserData(Call& call) {
    UpdateHistories(call);
}

// Real money

void PreCheckPurchase(Call& call) {
    const Offer offer = OfferFor(call, "ShopPurchase");
    if (!offer.IsOpen) throw Refusal(Status::OverLimitedDuration);

    // Yen per month by the player's age: not stated yet, below 16, below 20, or older.
    constexpr std::array<int64_t, 4> Caps{0, 5'000, 20'000, std::numeric_limits<int32_t>::max()};
    const int64_t cap = Caps.at(call.Player.Read("user")["purchaseLimitType"].asUInt());
    int64_t spent = offer.Row["purchase_price"].asInt();
    for (const Json::Value& history : call.Player.Read("purchaseHistories"))
        spent += history["monthlyAmount"].asInt64();
    if (spent > cap || offer.Remaining < 1) throw Refusal(Status::OverLimitCount);
}

// The purchase was already credited, but its reply got lost or came too late: sends the result once more.
void ResendPurchase(Call& call, const Offer& offer) {
    call.Reply["status"] = static_cast<int>(Status::AlreadyReceived);
    for (const Json::Value& present : call.Player.Read("presents"))
        if (present["messageCd"] == static_cast<int>(Reason::Bought))
            call.Reply["addPresents"].append(present);
    if (offer.Row["shop_item_kind"] == AddLoginBonus) GiveLoginBonuses(call);
}

// Credits a paid purchase exactly once, even if the offer has ended or changed since.
void Purchase(Call& call) {
    const Offer offer = OfferFor(call, "ShopPurchase");
    const Receipt receipt = ReadReceipt(call, call.Text("receipt"));
    if (receipt.Product != call.Number("shopListId")) throw Refusal(Status::InvalidReceipt);
    const bool isNew = MarkCredited(call, receipt);
    if (!isNew) return ResendPurchase(call, offer);
    AddToHistory(call, "purchaseHistories", offer, /*count=*/1);
    Deliver(call, offer.Row["shop_item_kind"].asInt(), offer.Row["shop_item_id"].asInt(),
            offer.Row["shop_item_amount"].asInt(), Reason::Bought);
}

// Exchange

void Pay(Call& call, const Json::Value& row, int count) {
    const int kind = row["exchange_item_kind"].asInt();
    // A video can be watched once a day, whatever the limit says.
    if (kind == Advertise && WasTakenToday(call, call.Number("shopId"), call.Number("shopListId")))
        throw Refusal(Status::OverLimitCount);
    Spend(call, kind, row["exchange_item_id"].asInt(), row["exchange_item_amount"].asInt() * count);
}

int CountOf(Call& call) {
    const int count = call.Number("count");
    if (count < 1 || count > MaxExchangesAtOnce) throw Refusal(Status::InvalidParameter);
    return count;
}

void PreCheckExchange(Call& call) {
    if (!OfferFor(call, "ShopExchange").IsOpen) throw Refusal(Status::OverLimitedDuration);
}

Reason ReasonOf(Call& call, const Offer& offer) {
    constexpr int crystalShop = 1; // a type of the table ShopMain
    if (offer.Row["exchange_item_kind"] == Advertise) return Reason::Video;
    const Json::Value& shop = call.Master.Find("shop", "ShopMain", "shop_id", call.Number("shopId"));
    return shop["shop_type"] == crystalShop ? Reason::Bought : Reason::Exchanged;
}

void Exchange(Call& call) {
    const Offer offer = OfferFor(call, "ShopExchange");
    const int count = CountOf(call);
    if (!offer.IsOpen) throw Refusal(Status::Expired);
    if (offer.Remaining < count) throw Refusal(Status::OverLimitCount);
    CheckIsOfUse(call, offer, count);
    Pay(call, offer.Row, count);
    AddToHistory(call, "exchangeHistories", offer, count);
    Deliver(call, offer.Row["shop_item_kind"].asInt(), offer.Row["shop_item_id"].asInt(),
            offer.Row["shop_item_amount"].asInt() * count, ReasonOf(call, offer));
}

// The player's age

enum AgeLimit { Below16 = 1, Below20 = 2, Adult = 3 };

void SetAgeLimit(Call& call, int type) {
    Json::Value& user = call.Player.Change("user");
    user["purchaseLimitType"] = type;
    user["purchaseLimitLastModifyDate"] = call.Clock.DateText();
}

void UpdateAgeLimit(Call& call) {
    const int type = call.Number("limitType");
    if (type < Below16 || type > Adult) throw Refusal(Status::InvalidParameter);
    SetAgeLimit(call, type);
}

// The player states the month of birth, "yyyyMM". A birthday counts from the end of its month.
void UpdateAgeLimitForm(Call& call) {
    constexpr int earliest = 190001;
    const int born = call.Number("formattedDate");
    const int now = std::stoi(call.Clock.DateText().substr(0, MonthLength));
    const bool isMonth = born % 100 >= 1 && born % 100 <= 12;
    if (born < earliest || born >= now || !isMonth) throw Refusal(Status::InvalidParameter);

    const auto countMonths = [](int yearAndMonth) { return yearAndMonth / 100 * 12 + yearAndMonth % 100; };
    const int age = (countMonths(now) - countMonths(born) - 1) / 12;
    SetAgeLimit(call, age < 16 ? Below16 : age < 20 ? Below20 : Adult);
}

const Category shop{"shop",
                    {{"getUserData", GetUserData, {"purchaseHistories", "exchangeHistories", "user"}},
                     {"preCheckPurchase", PreCheckPurchase},
                     {"purchase", Purchase},
                     {"preCheckExchange", PreCheckExchange},
                     {"exchange", Exchange},
                     {"updateAgeLimit", UpdateAgeLimit},
                     {"updateAgeLimitForm", UpdateAgeLimitForm}}};

const Category pcPlatform{"lumexExe", {{"updateOnetimeToken", nullptr}}};

} // namespace

} // namespace Server
