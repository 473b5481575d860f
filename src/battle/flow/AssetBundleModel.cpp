#include "battle/flow/AssetBundleModel.h"

namespace Gui::Battle {

namespace {

const char* PrefixOf(LoadAssetType type) {
    switch (type) {
    case LoadAssetType::MapIcon:
        return "battle_bg_";
    case LoadAssetType::CharaModel:
        return "u";
    case LoadAssetType::CharaBigImage:
        return "character_full_";
    case LoadAssetType::CharaSmallImage:
        return "character_item_icon_";
    case LoadAssetType::CharaSkillImage:
        return "spname_";
    case LoadAssetType::BossSkillImage:
        return "spname_boss_";
    default:
        return "";
    }
}

} // namespace

AssetBundleModel::AssetBundleModel(LoadAssetType assetType, std::string keyId, int32_t waveNo)
    : AssetType(assetType), KeyId(std::move(keyId)), AssetName(PrefixOf(assetType) + KeyId), WaveNo(waveNo) {
    BundleName = assetType == LoadAssetType::BattleSound ? "sound" : AssetName;
}

} // namespace Gui::Battle
