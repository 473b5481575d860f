#include "features/loginBonus/screens/LoginBonusBoardContext.h"

#include "features/loginBonus/LoginBonusManager.h"
#include "features/loginBonus/screens/LoginBonusBoardView.h"
#include "framework/EventSystemUtils.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/Screens.h"
#include "scenes/UnloadAssetUtils.h"
#include "texts/SettingMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Loginbonus {

COMPONENT_TYPE(LoginBonusBoardContext, Core::BaseBehaviour);

void LoginBonusBoardContext::Open() {
    if (Core::Library<CoreManager::LoginBonus::LoginBonusManager>()->GetMonthlyLoginBonusModel().empty())
        return AlertPopupManager::Show(MessageConstants::OtherSettingNoneLoginBonus);
    // The callback only keeps input locked until the scene is loaded.
    LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::LOGIN_BONUS_BOARD, SceneLoadType::LoadAsync,
                                           SceneLoadModel::Additive, [input = InputLock::Take()] {});
}

void LoginBonusBoardContext::AddUnloadList(const std::string& bundleName) {
    UnloadAssetUtils::AddUnloadList(MoveScenePoint::LoginBonusBoard, bundleName);
}
void LoginBonusBoardContext::UnloadScene() {
    Screens::Close(MoveScenePoint::LoginBonusBoard);
}

void LoginBonusBoardContext::StartCommand() {
    UnloadAssetUtils::Init(MoveScenePoint::LoginBonusBoard);
    Host().GetComponentBelow<LoginBonusBoardView>(/*withHidden=*/true)->InitiallizeFromService();
}

} // namespace Gui::Loginbonus
