#pragma once

#include "features/advertising/records/AdvertisingRecords.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Advertising {

// Rewards for watched videos.
class AdvertisingManager : public Application::GameBaseManager {
public:
    // Called with null if the offer has expired. Any other error is shown instead of calling back.
    using DataCallback = std::function<void(const Engine::Ptr<AdvertisingDataModel>& data)>;
    using RewardCallback = std::function<void(const Engine::Ptr<AdvertisingWatchRewardModel>& reward)>;

    void GetHomeData(DataCallback callback);
    void GetWatchReward(int32_t masterId, RewardCallback callback); // the reward is then in the present box
};

} // namespace CoreManager::Advertising
