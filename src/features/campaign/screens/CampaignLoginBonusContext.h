#pragma once

#include "framework/GameBaseContext.h"

#include <string>

namespace Gui::CampaignLoginbonus {

// What a login gives for this day alone, over the home screen. It goes by itself, at once when there is
// nothing to show.
class CampaignLoginBonusContext : public Core::GameBaseContext<CampaignLoginBonusContext> {
    COMPONENT(CampaignLoginBonusContext)
public:
    static void AddUnloadList(const std::string& bundleName);
    static void UnloadScene();

    void StartCommand() override;
};

} // namespace Gui::CampaignLoginbonus
