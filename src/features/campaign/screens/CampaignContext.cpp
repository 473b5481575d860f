#include "features/campaign/screens/CampaignContext.h"

#include "features/campaign/screens/CampaignView.h"

namespace Gui::Campaign {

COMPONENT_TYPE(CampaignContext, Core::BaseBehaviour);

void CampaignContext::StartCommand() {
    ScreenContext::StartCommand();
    Host().GetComponentBelow<CampaignView>(/*withHidden=*/true)->InitializeFromService();
}

} // namespace Gui::Campaign
