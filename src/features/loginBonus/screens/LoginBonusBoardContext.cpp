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
    const Bonuses monthly =
        Core::Library<CoreManager::LoginBonus::LoginBonusManager>()->GetMonthlyLoginBonusModel();
    if (monthly.empty()) return AlertPopupManager::Show(MessageConstants::OtherSettingNoneLoginBonus);
    Open(monthly);
}

void LoginBonusBoardContext::Open(const Bonuses& bonuses) {
    // Input stays locked until the scene is loaded.
    LoadSceneHelper::Instance()->LoadScene(
        LoadSceneConst::LOGIN_BONUS_BOARD, SceneLoadType::LoadAsync, SceneLoadModel::Additive,
        [bonuses, input = InputLock::Take()] {
            Instance()->Host().GetComponentBelow<LoginBonusBoardView>()->SetLoginBonusModels(bonuses);
        });
}

void LoginBonusBoardContext::AddUnloadList(const std::string& bundleName) {
    UnloadAssetUtils::AddUnloadList(MoveScenePoint::LoginBonusBoard, bundleName);
}
void LoginBonusBoardContext::UnloadScene() {
    Screens::Close(MoveScenePoint::LoginBonusBoard);
}

void LoginBonusBoardContext::StartCommand() {
    UnloadAssetUtils::Init(MoveScenePoint::LoginBonusBoard);
}

} // namespace Gui::Loginbonus
