#include "features/loginBonus/screens/LoginBonusContext.h"

#include "features/loginBonus/screens/LoginBonusView.h"
#include "scenes/Screens.h"
#include "scenes/UnloadAssetUtils.h"

namespace Gui::Loginbonus {

COMPONENT_TYPE(LoginBonusContext, Core::BaseBehaviour);

void LoginBonusContext::AddUnloadList(const std::string& bundleName) {
    UnloadAssetUtils::AddUnloadList(MoveScenePoint::LoginBonus, bundleName);
}
void LoginBonusContext::UnloadScene() {
    Screens::Close(MoveScenePoint::LoginBonus);
}

void LoginBonusContext::StartCommand() {
    UnloadAssetUtils::Init(MoveScenePoint::LoginBonus);
    Host().GetComponentBelow<LoginBonusView>(/*withHidden=*/true)->InitializeFromService();
}

} // namespace Gui::Loginbonus
