#include "features/character/widgets/CharacterPopup.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/text/Format.h"
#include "scenes/Screens.h"

namespace Gui {

COMPONENT_TYPE(CharacterPopup, Core::BaseBehaviour, FIELD("picture", m_characterImage));

void CharacterPopup::SetCharacterImage(int32_t characterAssetName) {
    m_assetName = Engine::Format(AssetBundleNameConst::AssetName_CharacterFull, characterAssetName);
    m_picture.Show(m_assetName, Screens::UnloadListOf(*this), FadeIntoImage(m_characterImage, m_fade));
}

void CharacterPopup::UnloadCharacterImage() {
    Core::IAssetBundles::Current().UnloadAsset(m_assetName);
}

} // namespace Gui
