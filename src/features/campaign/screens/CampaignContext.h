#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Campaign {

// The events and campaigns that run now. Where they lead, the player comes back to it.
class CampaignContext : public ScreenContext<CampaignContext> {
    COMPONENT(CampaignContext)
public:
    static constexpr auto SceneName = LoadSceneConst::CAMPAIGN;
    static constexpr auto Point = MoveScenePoint::Campaign;

    void StartCommand() override;
};

} // namespace Gui::Campaign
