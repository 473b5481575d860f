#pragma once

#include "framework/GameBaseContext.h"

#include <string>

namespace Gui::CampaignLoginbonus {

// Shows one-day login bonuses over the home screen. Closes itself, at once if there is nothing to show.
class CampaignLoginBonusContext : public Core::GameBaseContext<CampaignLoginBonusContext> {
    COMPONENT(CampaignLoginBonusContext)
public:
    static void AddUnloadList(const std::string& bundleName);
    static void UnloadScene();

    void StartCommand() override;
};

} // namespace Gui::CampaignLoginbonus
