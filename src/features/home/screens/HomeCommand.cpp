#include "features/home/screens/HomeCommand.h"

#include "bundles/UnloadAssetUtils.h"

namespace Gui {

void HomeCommand::AddUnloadList(const std::string& bundleName) {
    UnloadAssetUtils::AddUnloadList(MoveScenePoint::Home, bundleName);
}

void HomeCommand::UnloadViewAndAssets() {
    UnloadAssetUtils::UnloadBundles(MoveScenePoint::Home);
}

} // namespace Gui
