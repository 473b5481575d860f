#pragma once

#include "engine/assets/Asset.h"
#include "framework/sound/BgmType.h"
#include "framework/sound/SeType.h"

#include <vector>

namespace Engine {
class AudioClip;
}

namespace Core::Sound {

struct BgmSoundSet {
    BgmType Type{};
    Engine::Ptr<Engine::AudioClip> Clip;
    bool isEnable = false;
};

struct SeSoundSet {
    SeType Type{};
    Engine::Ptr<Engine::AudioClip> Clip;
    bool isEnable = false;
};

// Maps sounds to clips of the same bundle:
//
//     bgm: {Home: home, Quest: quest}
//     se: {GetCoin: get_coin}
class SoundData final : public Engine::Asset {
public:
    static const Engine::AssetKind Kind;
    using Asset::Asset;

    std::vector<BgmSoundSet> bgm_;
    std::vector<SeSoundSet> se_;
    std::vector<Engine::Ptr<Engine::AudioClip>> voice_;
};

} // namespace Core::Sound
