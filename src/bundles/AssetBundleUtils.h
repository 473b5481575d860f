#pragma once

#include "bundles/AssetbundleHelper.h"
#include "records/ItemType.h"

#include <functional>
#include <string>
#include <vector>

namespace Engine {
class FigureAsset;
class Picture;
} // namespace Engine
namespace Core::Sound {
class CharacterVoiceData;
}

namespace Gui {

// Loads the pictures, figures and voices that screens need most, by their ids in the records. Unless noted
// otherwise, the callback isn't called when a bundle can't be loaded.
struct AssetBundleUtils {
    template <class T> using Receiver = std::function<void(const Engine::Ptr<T>& asset)>;
    using PictureReceiver = Receiver<Engine::Picture>;

    static std::string GetAssetNameFormatBy(Core::ItemType itemType);
    static std::string GetBundleNameBy(Core::ItemType itemType); // empty: the bundle is named like the asset

    struct AssetNames {
        std::string Bundle, Asset;
    };
    static AssetNames NamesOf(Core::ItemType itemType, int32_t masterId); // the names for an item's picture

    static void LoadItemSpriteBy(Core::ItemType itemType, int32_t masterId, PictureReceiver callback);
    static void LoadSkeleton(int32_t resourceId, Receiver<Engine::FigureAsset> callback);
    static void LoadBattleBg(int32_t backgroundId, PictureReceiver callback);

    // The next three use GetAssetFromLocal. If a voice can't be loaded, the callback gets null.
    static void LoadVoiceAsset(int32_t characterAssetId, Receiver<Core::Sound::CharacterVoiceData> callback);
    static void LoadCharacterHomeIcon(int32_t characterId, PictureReceiver callback);
    static void LoadPlayerRankBattleRankIcon(int32_t rankType, PictureReceiver callback);

    template <class T> static void LoadAsset(const std::string& assetName, Receiver<T> callback) {
        LoadAsset<T>(assetName, assetName, std::move(callback));
    }
    template <class T>
    static void LoadAsset(const std::string& bundleName, const std::string& assetName, Receiver<T> callback) {
        AssetbundleHelper::Instance()->GetAsset<T>(bundleName, assetName, std::move(callback));
    }

    // Loads the assets one by one with GetAssetFromLocal. The result is in the order of the names, with null
    // for missing assets.
    template <class T>
    static void LoadAssetsAsync(std::vector<std::string> assetNames,
                                std::function<void(const std::vector<Engine::Ptr<T>>& assets)> callback) {
        LoadNext(std::make_shared<Listed<T>>(Listed<T>{std::move(assetNames), std::move(callback)}));
    }

private:
    template <class T> struct Listed {
        std::vector<std::string> Names;
        std::function<void(const std::vector<Engine::Ptr<T>>& assets)> Callback;
        std::vector<Engine::Ptr<T>> Loaded = {};
    };
    template <class T> static void LoadNext(const std::shared_ptr<Listed<T>>& list) {
        if (list->Loaded.size() == list->Names.size()) return list->Callback(list->Loaded);
        const std::string name = list->Names[list->Loaded.size()];
        const auto goOn = [list](const Engine::Ptr<T>& asset) {
            list->Loaded.push_back(asset);
            LoadNext(list);
        };
        AssetbundleHelper::Instance()->GetAssetFromLocal<T>(name, name, goOn, [goOn] { goOn(nullptr); });
    }
};

} // namespace Gui
