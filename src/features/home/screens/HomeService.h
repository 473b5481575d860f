#pragma once

#include "features/advertising/AdvertisingManager.h"
#include "features/chat/ChatStorage.h"
#include "features/town/widgets/map/HomeMapConfig.h"

#include <functional>
#include <string>
#include <vector>

namespace Gui {

// Remembers on this device which greetings and notices the player has seen at home, and sends the home
// screen's requests.
class HomeService {
public:
    using Callback = std::function<void()>;

    void LoadInitData(Callback callback); // the town from the server, then the save on this device

    // Whether today's notices have been shown. The save is read again whenever home is shown.
    bool CheckFinishedInfoAtToday() const { return m_lastCheckedTimeIsToday; }
    void FinishTodayInformationChecked() const;
    void LoadFirstInfoFlag();

    // The town's greeting on special days, shown once for each.
    bool CheckLandingPlayedFlag(LocalEventType eventType) const;
    void SaveLandingPlayed(LocalEventType eventType);

    // The seasonal hints, identified by the date from which they apply.
    bool CheckHomeTipsWatchedFlag(const std::string& fromDate) const {
        return fromDate.empty() || m_homeTipsWatched >= fromDate;
    }
    void SaveHomeTipsWatched(const std::string& fromDate);
    // Marks today's notices and the hints as seen, so that they don't follow the tutorial's many texts.
    void MarkNoticesAsSeen();

    void GetCollectGold(Callback callback); // shows the result in a popup

    // The rewards on offer for watching videos, and the reward for one watched. If the offer has expired, a
    // popup says so and the callback isn't called.
    using AdvertisingManager = CoreManager::Advertising::AdvertisingManager;
    void RequestGetHomeAdRewardData(AdvertisingManager::DataCallback callback);
    void RequestGetWatchReward(int32_t masterId, AdvertisingManager::RewardCallback callback);

    CoreManager::Chat::ChatStorage& Chat() { return m_chat; }

private:
    void LoadFlags();

    bool m_lastCheckedTimeIsToday = false;
    std::vector<std::string> m_landingPlayed;
    std::string m_homeTipsWatched;
    CoreManager::Chat::ChatStorage m_chat;
};

} // namespace Gui
