#pragma once

#include <json/value.h>

#include <string>

namespace Server {

struct Call;

// One offer of a shop, and whether the player can have it now.
struct Offer {
    const Json::Value& Row;
    bool IsOpen;       // on sale now and, in a chain, next in turn
    int64_t Remaining; // how many more can be bought before the limit resets
};

// Returns the offer that the parameters "shopId" and "shopListId" select from a table.
Offer OfferFor(Call& call, const char* table);

// Refuses an offer that is of no use to the player: double experience at the highest level, or a character
// whose limit breaks are all done, counting the copies in the present box.
void CheckIsOfUse(Call& call, const Offer& offer, int count);

// The histories count what the player has bought of each offer: in total, this month and today. Updating them
// resets the counts of past days and months.
void UpdateHistories(Call& call);
void AddToHistory(Call& call, const char* list, const Offer& offer, int count);
bool WasTakenToday(Call& call, int shopId, int shopListId); // for offers of the exchange

// A platform store's receipt for real money: TRANSACTION.PRODUCT.DATE.SIGNATURE.
struct Receipt {
    std::string Transaction;
    int Product;
};
// Refuses the call if the receipt is forged or its payment is still pending.
Receipt ReadReceipt(Call& call, const std::string& text);
bool MarkCredited(Call& call, const Receipt& receipt); // false if it was credited before, to any player

} // namespace Server
