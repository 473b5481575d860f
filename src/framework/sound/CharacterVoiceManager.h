#pragma once

#include "framework/SingletonBehaviour.h"
#include "framework/sound/CharacterVoiceData.h"

#include <functional>
#include <map>
#include <vector>

namespace Core::Sound {

class SoundPlayer;

// Plays the characters' voice lines, in battle and elsewhere. They are loaded by asset id and stay until
// ClearAllData. Characters without voice lines are silent.
class CharacterVoiceManager : public SingletonBehaviour<CharacterVoiceManager> {
    COMPONENT(CharacterVoiceManager)
public:
    using Clip = CharacterVoiceList::Clip;
    using Callback = std::function<void()>;

    static void LoadVoiceData(int32_t assetId, Callback callback); // also calls back on failure
    static void LoadVoices(std::vector<int32_t> assetIds, Callback onSuccess);
    static void ClearAllData();
    static bool IsExistUniqueAssetBundle(int32_t assetId); // whether the bundle voice_<id> is downloaded
    static bool IsExistAssetBundle(int32_t assetId);       // whether the voice lines are downloaded

    static void Play(int32_t assetId, CharacterVoiceType type, int32_t index);
    static int32_t Play(int32_t assetId, CharacterVoiceType type); // plays a random line; -1 if there is none
    static void PlaySequentially(int32_t assetId, float interval, std::vector<CharacterVoiceType> types);
    static void Stop(int32_t assetId, CharacterVoiceType type, int32_t index);
    static bool IsPlaying(int32_t assetId, CharacterVoiceType type, int32_t index);

    static Clip GetClip(int32_t assetId, CharacterVoiceType type, int32_t index);
    static int32_t GetLength(int32_t assetId, CharacterVoiceType type);
    static bool IsExistList(int32_t assetId, CharacterVoiceType type);

private:
    static const CharacterVoiceList* Find(int32_t assetId, CharacterVoiceType type);
    void Load(int32_t assetId, Callback callback);
    Engine::Routine LoadVoicesAsync(std::vector<int32_t> assetIds, Callback onFinished);
    Engine::Routine WaitForPlaying(int32_t assetId, float interval, std::vector<CharacterVoiceType> types);

    Engine::Ref<SoundPlayer> voicePlayer;
    std::map<int32_t, Engine::Ptr<CharacterVoiceData>> voiceDataMap;
};

} // namespace Core::Sound
