#include "battle/flow/AssetBundleModel.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/text/Format.h"

namespace Gui::Battle {

namespace {

const char* NameFormatOf(LoadAssetType type) {
    switch (type) {
    case LoadAssetType::MapIcon:
        return AssetBundleNameConst::AssetName_BattleBg;
    case LoadAssetType::CharaModel:
        return AssetBundleNameConst::AssetName_CharacterSkeleton;
    case LoadAssetType::CharaBigImage:
        return AssetBundleNameConst::AssetName_CharacterFull;
    case LoadAssetType::CharaSmallImage:
        return AssetBundleNameConst::AssetName_CharacterItemIcon;
    case LoadAssetType::CharaSkillImage:
        return AssetBundleNameConst::AssetName_CharacterSkillName;
    case LoadAssetType::BossSkillImage:
        return AssetBundleNameConst::AssetName_BossSkillName;
    default:
        return "{0}"; // the key of an effect or sound set is its name
    }
}

} // namespace

AssetBundleModel::AssetBundleModel(LoadAssetType assetType, std::string keyId, int32_t waveNo)
    : AssetType(assetType), KeyId(std::move(keyId)),
      AssetName(Engine::Format(NameFormatOf(assetType), KeyId)), WaveNo(waveNo) {
    // All sounds share a bundle; every other asset has one of its own.
    BundleName = assetType == LoadAssetType::BattleSound ? AssetBundleNameConst::BundleName_Sound : AssetName;
}

} // namespace Gui::Battle
