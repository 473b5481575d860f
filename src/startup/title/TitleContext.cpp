#include "startup/title/TitleContext.h"

#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "startup/ErrorCanvasmanager.h"
#include "startup/boot/BootContext.h"
#include "startup/title/TitleView.h"
#include "texts/ErrorMessages.h"

namespace Gui {

COMPONENT_TYPE(TitleContext, Core::BaseBehaviour);

void TitleContext::StartCommand() {
    BootContext::Instance()->SetFrameRate();
    view = Host().GetComponentBelow<TitleView>(/*withHidden=*/true);
    service.LoadInitData([view = view] { view->InitiallizeFromService(); });
}

void TitleContext::GameStart(CoreManager::User::UserType userType) {
    using CoreManager::User::UserType;
    if (userType == UserType::UNKNOWN)
        return ErrorCanvasmanager::Instance()->OpenErrorPopup(MessageConstants::ErrMsg_UserTypeUNKNOWN);
    const std::string scene = userType == UserType::PLAYER ? LoadSceneConst::HOME : LoadSceneConst::TUTORIAL;
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::RegistKeyForNextScnetToAssetDownloaded,
                                          scene);
    LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::DOWNLOAD_ASSETBUNDLE, SceneLoadType::Load,
                                           SceneLoadModel::Single);
}

} // namespace Gui
