#include "bundles/AssetDataModel.h"

namespace Gui {

RECORD(AssetDataModel, FIELD("assetName", assetName), FIELD("assetVersion", assetVersion),
       FIELD("assetLoadCategory", assetLoadCategory), FIELD("iosFileSize", iosFileSize),
       FIELD("androidFileSize", androidFileSize), FIELD("osxFileSize", osxFileSize),
       FIELD("winFileSize", winFileSize));

RECORD(AssetListSaveModel, FIELD("AssetDataModels", AssetDataModels));

} // namespace Gui
