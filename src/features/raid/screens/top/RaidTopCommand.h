#pragma once

#include "features/raid/screens/top/RaidTopViewModel.h"

#include <functional>
#include <string>

namespace CoreManager::Deck {
struct DeckModel;
}
namespace CoreManager::Raid {
struct RaidStatusResponseModel;
}

namespace Gui::RaidTop {

class RaidTopContext;

// Handles the events of the raid screen: sends requests to the server, and opens other screens.
class RaidTopCommand {
public:
    explicit RaidTopCommand(RaidTopContext& context);

    void GetRaidStatus(); // and rebuilds the screen with it

    static Engine::Ptr<RaidTopViewModel>
    CreateRaidTopViewModel(const CoreManager::Raid::RaidStatusResponseModel& status);
    // The current boss comes first, then the defeated ones, the latest first.
    static std::vector<RaidBossViewModel>
    CreateBossList(std::vector<Engine::Ptr<CoreManager::Raid::RaidBossStatusModel>> statuses);

private:
    void Subscribe(RaidTopContext& context);
    void UpdateRaidViewModel(const Engine::Ptr<RaidTopViewModel>& model) const;

    void StartRaidBossBattle(const Engine::Ptr<CoreManager::Deck::DeckModel>& deck);
    void OnErrorStartRaidBossBattle(int32_t status);
    static void RecoverRaidPoint(const CommonItemModel& currency, bool isAll);
    static void GotoRaidGroup();

    Engine::Ref<RaidTopContext> m_context;
    RaidBossViewModel currentRaidBoss;
};

} // namespace Gui::RaidTop
