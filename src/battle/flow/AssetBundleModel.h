#pragma once

#include "engine/Ptr.h"

#include <cstdint>
#include <string>

namespace Engine {
class FigureAsset;
class ObjectTemplate;
class Picture;
} // namespace Engine

namespace Gui::Battle {

enum class LoadAssetType : int32_t {
    None = 0,
    MapIcon = 1, // the background
    BattleSound = 2,
    CharaModel = 3,
    CharaEffect = 4,
    CharaBigImage = 5,
    CharaSmallImage = 6,
    CharaSkillImage = 7, // the name of the character's skill, as a picture
    BossSkillImage = 8,
};

enum class LoadAssetStatus : int32_t { None = 0, Success = 1, Faild = 2 };

// An asset that a battle loads in advance.
struct AssetBundleModel {
    static constexpr int32_t WholeBattle = -1; // as a wave number

    // The key is a character's asset number, a background's number, or the name of an effect or sound set.
    AssetBundleModel(LoadAssetType assetType, std::string keyId, int32_t waveNo);

    LoadAssetStatus status{};
    LoadAssetType AssetType;
    int32_t LoadCount{}; // retries
    std::string KeyId;
    std::string BundleName, AssetName;

    Engine::Ptr<Engine::FigureAsset> MainModel;      // for CharaModel
    Engine::Ptr<Engine::ObjectTemplate> EffectModel; // for CharaEffect
    Engine::Ptr<Engine::Picture> AssetIcon;          // for all pictures

    bool isLoaded{};
    bool isUnloaded{}; // the asset has been released again
    int32_t WaveNo;    // from 0, or WholeBattle
};

} // namespace Gui::Battle
