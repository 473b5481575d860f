#pragma once

#include "network/services/ApiCategory.h"
#include "network/services/BaseDataService.h"

namespace CoreManager::Shop {

inline const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Shop);

} // namespace CoreManager::Shop
