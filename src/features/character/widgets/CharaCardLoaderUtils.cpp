#include "features/character/widgets/CharaCardLoaderUtils.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Picture.h"
#include "engine/text/Format.h"

namespace Gui {
namespace {

std::string Load(std::string name, AssetBundleUtils::PictureReceiver callback) {
    AssetBundleUtils::LoadAsset<Engine::Picture>(name, std::move(callback));
    return name;
}

} // namespace

std::string CharaCardLoaderUtils::GetCharacterCardByAssets(int32_t characterId,
                                                           AssetBundleUtils::PictureReceiver callback) {
    return Load(Engine::Format(AssetBundleNameConst::AssetName_CharacterCard, characterId),
                std::move(callback));
}

std::string
CharaCardLoaderUtils::GetCharacterLLargeImageByAssets(int32_t characterAssetName,
                                                      AssetBundleUtils::PictureReceiver callback) {
    return Load(Engine::Format(AssetBundleNameConst::AssetName_CharacterFull, characterAssetName),
                std::move(callback));
}

} // namespace Gui
