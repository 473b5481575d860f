#include "bundles/AssetBundleConst.h"

#include "engine/assets/Resources.h"

namespace Gui {

std::filesystem::path AssetBundleConst::GetTutorialAssetPath(const std::string& fileName,
                                                             const std::string& subFolder) {
    return Engine::Resources::Folder() / (subFolder + fileName);
}

} // namespace Gui
