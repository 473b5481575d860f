#include "bundles/AssetBundleUtils.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Picture.h"
#include "engine/figure/Figure.h"
#include "engine/text/Format.h"
#include "framework/sound/CharacterVoiceData.h"

namespace Gui {

using Core::ItemType;
using Engine::Format;
using Names = AssetBundleNameConst;

std::string AssetBundleUtils::GetAssetNameFormatBy(ItemType itemType) {
    if (itemType == ItemType::Character) return Names::AssetName_CharacterItemIcon;
    return itemType == ItemType::Equipment ? Names::AssetName_Equipment : Names::AssetName_Item;
}

std::string AssetBundleUtils::GetBundleNameBy(ItemType itemType) {
    if (itemType == ItemType::Character) return "";
    return itemType == ItemType::Equipment ? Names::BundleName_Equipment : Names::BundleName_Item;
}

AssetBundleUtils::AssetNames AssetBundleUtils::NamesOf(ItemType itemType, int32_t masterId) {
    const std::string asset = Format(GetAssetNameFormatBy(itemType), masterId);
    const std::string bundle = GetBundleNameBy(itemType);
    return {bundle.empty() ? asset : bundle, asset};
}

void AssetBundleUtils::LoadItemSpriteBy(ItemType itemType, int32_t masterId, PictureReceiver callback) {
    const auto [bundle, asset] = NamesOf(itemType, masterId);
    LoadAsset<Engine::Picture>(bundle, asset, std::move(callback));
}

void AssetBundleUtils::LoadSkeleton(int32_t resourceId, Receiver<Engine::FigureAsset> callback) {
    LoadAsset<Engine::FigureAsset>(Format(Names::AssetName_CharacterSkeleton, resourceId),
                                   std::move(callback));
}

void AssetBundleUtils::LoadBattleBg(int32_t backgroundId, PictureReceiver callback) {
    LoadAsset<Engine::Picture>(Format(Names::AssetName_BattleBg, backgroundId), std::move(callback));
}

void AssetBundleUtils::LoadVoiceAsset(int32_t characterAssetId,
                                      Receiver<Core::Sound::CharacterVoiceData> callback) {
    const std::string name = Format(Names::AssetName_Character_Voice, characterAssetId);
    AssetbundleHelper::Instance()->GetAssetFromLocal<Core::Sound::CharacterVoiceData>(
        name, name, callback, [callback] { callback(nullptr); });
}

void AssetBundleUtils::LoadCharacterHomeIcon(int32_t characterId, PictureReceiver callback) {
    const std::string name = Format(Names::AssetName_CharacterHomeIcon, characterId);
    AssetbundleHelper::Instance()->GetAssetFromLocal<Engine::Picture>(name, name, std::move(callback));
}

void AssetBundleUtils::LoadPlayerRankBattleRankIcon(int32_t rankType, PictureReceiver callback) {
    const std::string name = Format(Names::AssetName_PvpRankType, rankType);
    AssetbundleHelper::Instance()->GetAssetFromLocal<Engine::Picture>(name, name, std::move(callback));
}

} // namespace Gui
