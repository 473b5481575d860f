#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Campaign {

// The screen with the current events and campaigns. The player returns here from the screens they lead to.
class CampaignContext : public ScreenContext<CampaignContext> {
    COMPONENT(CampaignContext)
public:
    static constexpr auto SceneName = LoadSceneConst::CAMPAIGN;
    static constexpr auto Point = MoveScenePoint::Campaign;

    void StartCommand() override;
};

} // namespace Gui::Campaign
