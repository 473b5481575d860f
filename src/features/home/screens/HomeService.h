#pragma once

#include "features/advertising/AdvertisingManager.h"
#include "features/chat/ChatMemory.h"
#include "features/town/widgets/map/HomeMapConfig.h"

#include <functional>
#include <string>
#include <vector>

namespace Gui {

// What the home screen remembers on this device: which greetings the player has had.
class HomeService {
public:
    using Callback = std::function<void()>;

    void LoadInitData(Callback callback); // also what the server knows of the town

    // The notices of the day. The save is read again whenever home is shown.
    bool CheckFinishedInfoAtToday() const { return m_lastCheckedTimeIsToday; }
    void FinishTodayInformationChecked() const;
    void LoadFirstInfoFlag();

    // The town's greeting on special days, once for each.
    bool CheckLandingPlayedFlag(LocalEventType eventType) const;
    void SaveLandingPlayed(LocalEventType eventType);

    // The hints of the season, by the date from which they hold.
    bool CheckHomeTipsWatchedFlag(const std::string& fromDate) const {
        return fromDate.empty() || m_homeTipsWatched >= fromDate;
    }
    void SaveHomeTipsWatched(const std::string& fromDate);
    void SkipReading(); // the notices and hints of today: a newcomer has read enough

    void GetCollectGold(Callback callback); // tells what came of it

    // What videos may give, and what one has given. When their time is over the player is told, and nobody
    // is called.
    using AdvertisingManager = CoreManager::Advertising::AdvertisingManager;
    void RequestGetHomeAdRewardData(AdvertisingManager::DataCallback callback);
    void RequestGetWatchReward(int32_t masterId, AdvertisingManager::RewardCallback callback);

    CoreManager::Chat::ChatMemory& Chat() { return m_chat; }

private:
    void LoadFlags();

    bool m_lastCheckedTimeIsToday = false;
    std::vector<std::string> m_landingPlayed;
    std::string m_homeTipsWatched;
    CoreManager::Chat::ChatMemory m_chat;
};

} // namespace Gui
