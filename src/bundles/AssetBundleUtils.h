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

// The pictures, figures and voices that screens ask for most, by the numbers that records know them by. Where
// nothing else is said, nobody is called when a bundle does not come.
struct AssetBundleUtils {
    template <class T> using Receiver = std::function<void(const Engine::Ptr<T>& asset)>;
    using PictureReceiver = Receiver<Engine::Picture>;

    static std::string GetAssetNameFormatBy(Core::ItemType itemType);
    static std::string GetBundleNameBy(Core::ItemType itemType); // empty: the asset's own name

    struct AssetNames {
        std::string Bundle, Asset;
    };
    static AssetNames NamesOf(Core::ItemType itemType, int32_t masterId); // of an item's picture

    static void LoadItemSpriteBy(Core::ItemType itemType, int32_t masterId, PictureReceiver callback);
    static void LoadSkeleton(int32_t resourceId, Receiver<Engine::FigureAsset> callback);
    static void LoadBattleBg(int32_t backgroundId, PictureReceiver callback);

    // Only what has been downloaded. A character without a voice calls back with none.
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

    // One after another, only what has been downloaded; each at its place, and empty where there is none.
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
