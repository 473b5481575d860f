#include "startup/bundles/AssetBundleConst.h"

#include "engine/assets/Resources.h"
#include "startup/bundles/AssetBundleNameConst.h"

namespace Gui {

const std::vector<std::string> AssetBundleConst::TutorialAssets = {AssetBundleNameConst::BundleName_Tutorial};

std::filesystem::path AssetBundleConst::GetTutorialAssetPath(const std::string& fileName,
                                                             const std::string& subFolder) {
    return Engine::Resources::Folder() / (subFolder + fileName);
}

} // namespace Gui
