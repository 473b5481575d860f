#include "features/playerBattle/screens/PvpHeaderCanvasView.h"

#include "bundles/AssetBundleNameConst.h"

namespace Gui::Pvp {

COMPONENT_TYPE(PvpHeaderCanvasView, CommonHeaderCanvasView);

void PvpHeaderCanvasView::OnStart() {
    using Names = AssetBundleNameConst;
    SetAssetBackBtnImage(Names::BundleName_PvpHeader, Names::AssetName_PvpHeader_BtnBack);
    SetAssetReturnBtnImage(Names::BundleName_PvpHeader, Names::AssetName_PvpHeader_BtnReturn);
    SetAssetTitleBg(Names::BundleName_PvpHeader, Names::AssetName_PvpHeader_TitleBar);
}

} // namespace Gui::Pvp
