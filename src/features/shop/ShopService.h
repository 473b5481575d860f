#pragma once

#include "network/services/BaseDataService.h"

namespace CoreManager::Shop {

// The requests of the category "shop".
struct ShopService : Core::Network::BaseDataService {
    ShopService() : BaseDataService(Core::Network::ApiCategory::Shop) {}
    using BaseDataService::ConnectServer;
};
inline const ShopService Service;

} // namespace CoreManager::Shop
