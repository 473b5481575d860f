#pragma once

#include "records/ItemType.h"
#include "startup/bundles/AssetbundleHelper.h"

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
        LoadNext<T>(std::move(assetNames), {}, std::move(callback));
    }

private:
    template <class T>
    static void LoadNext(std::vector<std::string> names, std::vector<Engine::Ptr<T>> loaded,
                         std::function<void(const std::vector<Engine::Ptr<T>>& assets)> callback) {
        if (loaded.size() == names.size()) return callback(loaded);
        const std::string name = names[loaded.size()];
        const auto goOn = [names, loaded, callback](const Engine::Ptr<T>& asset) {
            std::vector<Engine::Ptr<T>> more = loaded;
            more.push_back(asset);
            LoadNext<T>(names, std::move(more), callback);
        };
        AssetbundleHelper::Instance()->GetAssetFromLocal<T>(name, name, goOn, [goOn] { goOn(nullptr); });
    }
};

} // namespace Gui
