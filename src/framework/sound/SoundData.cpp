#include "framework/sound/SoundData.h"

#include "engine/Log.h"
#include "engine/assets/Bundle.h"
#include "engine/audio/AudioClip.h"
#include "engine/data/Json.h"
#include "framework/EnumUtils.h"

namespace Core::Sound {
namespace {

template <class Set> void AddSets(const Engine::Json& clips, Engine::Bundle& home, std::vector<Set>& sets) {
    for (const auto& [type, clip] : clips.Members()) {
        Set set{EnumUtils::ParseEnum<decltype(Set::Type)>(type), home.Load<Engine::AudioClip>(clip.Text())};
        if (!set.Clip) Engine::Log::Error(home.Name() + " has no sound " + std::string(clip.Text()));
        sets.push_back(std::move(set));
    }
}

} // namespace

const Engine::AssetKind SoundData::Kind{
    "data", [](const std::string& name, Engine::SharedBytes bytes) -> Engine::AssetMaker {
        return [name, content = Engine::Json::Parse(bytes.Text())](Engine::Bundle& home) {
            auto data = Engine::MakePtr<SoundData>(name);
            AddSets(content["bgm"], home, data->bgm_);
            AddSets(content["se"], home, data->se_);
            return data;
        };
    }};

} // namespace Core::Sound
