#pragma once

#include "features/advertising/records/AdvertisingRecords.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Advertising {

// Rewards for watched videos.
class AdvertisingManager : public Application::GameBaseManager {
public:
    // Missing when the period is over. Any other failure is shown, and nobody is called.
    using DataCallback = std::function<void(const Engine::Ptr<AdvertisingDataModel>& data)>;
    using RewardCallback = std::function<void(const Engine::Ptr<AdvertisingWatchRewardModel>& reward)>;

    void GetHomeData(DataCallback callback);
    void GetWatchReward(int32_t masterId, RewardCallback callback); // it lies in the present box then
};

} // namespace CoreManager::Advertising
