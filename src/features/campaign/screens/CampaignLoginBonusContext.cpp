#include "features/campaign/screens/CampaignLoginBonusContext.h"

#include "features/campaign/screens/CampaignLoginBonusView.h"
#include "scenes/Screens.h"
#include "scenes/UnloadAssetUtils.h"

namespace Gui::CampaignLoginbonus {

COMPONENT_TYPE(CampaignLoginBonusContext, Core::BaseBehaviour);

void CampaignLoginBonusContext::AddUnloadList(const std::string& bundleName) {
    UnloadAssetUtils::AddUnloadList(MoveScenePoint::CampaignLoginBonus, bundleName);
}
void CampaignLoginBonusContext::UnloadScene() {
    Screens::Close(MoveScenePoint::CampaignLoginBonus);
}

void CampaignLoginBonusContext::StartCommand() {
    UnloadAssetUtils::Init(MoveScenePoint::CampaignLoginBonus);
    Host().GetComponentBelow<CampaignLoginBonusView>(/*withHidden=*/true)->InitiallizeFromService();
}

} // namespace Gui::CampaignLoginbonus
