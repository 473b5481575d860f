#pragma once

#include "features/shop/records/ShopExchangeItemModel.h"
#include "network/player/GameBaseManager.h"

namespace CoreManager::Shop {

// What is sold and exchanged.
class ShopManager : public Application::GameBaseManager {
public:
    using ExchangeItems = std::vector<Engine::Ptr<ShopExchangeItemModel>>;

    Engine::Ptr<const ShopMasterModel> ShopMaster;

    void Initialize() override;
    void LoadUserData() override;

    // Each open shop of that type with the first of its offers that the player can pay for in principle, the
    // highest order first. Without the condition those that are still to open count as well.
    ExchangeItems GetExchangeShopList(ShopType shopType, bool isValidStartTimeCondition) const;
    // Whether the offers of an exchange shop ask for different things.
    bool TakesSeveralItems(const ShopMainMasterModel& shop) const;

private:
    Engine::Ptr<const IShopExchangeItemModel> FirstOfferOf(const ShopMainMasterModel& shop) const;
};

} // namespace CoreManager::Shop
