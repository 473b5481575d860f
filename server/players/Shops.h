#pragma once

#include <json/value.h>

#include <string>

namespace Server {

struct Call;

// What a shop offers, and whether the player may have it now.
struct Offer {
    const Json::Value& Row;
    bool IsOpen;       // by the days of the shop and its own, and once it is its turn in a chain
    int64_t Remaining; // how often still, until its limit starts anew
};

// The offer of the table that "shopId" and "shopListId" name.
Offer OfferFor(Call& call, const char* table);

// Refuses what would bring the player nothing: double experience at the highest level, or somebody whose
// limits are all broken, or will be by those who wait in the present box.
void CheckIsOfUse(Call& call, const Offer& offer, int count);

// How much of each offer the player has had: in all, this month and today. A new day begins anew.
void SettleHistories(Call& call);
void AddToHistory(Call& call, const char* list, const Offer& offer, int count);
bool WasTakenToday(Call& call, int shopId, int shopListId); // of the exchange

// What a store gives for real money: TRANSACTION.PRODUCT.DATE.SIGNATURE.
struct Receipt {
    std::string Transaction;
    int Product;
};
// A forged one, and one that is still to be paid, refuse the call.
Receipt ReadReceipt(Call& call, const std::string& text);
bool MarkCredited(Call& call, const Receipt& receipt); // false for one that was credited before, to anybody

} // namespace Server
