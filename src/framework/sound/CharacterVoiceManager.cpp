#include "framework/sound/CharacterVoiceManager.h"

#include "engine/Random.h"
#include "engine/text/Format.h"
#include "framework/IAssetBundles.h"
#include "framework/sound/SoundManager.h"
#include "framework/sound/SoundPlayer.h"

namespace Core::Sound {

using Engine::Ref;

COMPONENT_TYPE(CharacterVoiceManager, Engine::Component, OPTIONAL_FIELD("voicePlayer", voicePlayer));

namespace {

// The bundle with a character's voice lines. The data in it has the same name.
std::string BundleName(int32_t assetId) {
    return Engine::Format("voice_asset_{0}", assetId);
}

} // namespace

void CharacterVoiceManager::LoadVoiceData(int32_t assetId, Callback callback) {
    Instance()->Load(assetId, std::move(callback));
}

void CharacterVoiceManager::Load(int32_t assetId, Callback callback) {
    const auto finish = [callback] {
        if (callback) callback();
    };
    IAssetBundles::Current().GetAssetFromLocal(
        BundleName(assetId), BundleName(assetId), CharacterVoiceData::Kind,
        [self = Ref(this), assetId, finish](const Engine::Ptr<Engine::Object>& asset) {
            const auto data = std::dynamic_pointer_cast<CharacterVoiceData>(asset.Shared());
            if (self && data) self->voiceDataMap.emplace(assetId, data);
            finish();
        },
        finish);
}

void CharacterVoiceManager::LoadVoices(std::vector<int32_t> assetIds, Callback onSuccess) {
    Instance()->StartRoutine(Instance()->LoadVoicesAsync(std::move(assetIds), std::move(onSuccess)));
}

Engine::Routine CharacterVoiceManager::LoadVoicesAsync(std::vector<int32_t> assetIds, Callback onFinished) {
    for (const int32_t assetId : assetIds) {
        const auto isDone = std::make_shared<bool>(false);
        Load(assetId, [isDone] { *isDone = true; });
        do co_await Engine::NextFrame(); // waits at least one frame for each
        while (!*isDone);
    }
    if (onFinished) onFinished();
}

void CharacterVoiceManager::ClearAllData() {
    for (const auto& [assetId, data] : std::exchange(Instance()->voiceDataMap, {}))
        IAssetBundles::Current().UnloadAssetWithDependencies(BundleName(assetId));
    IAssetBundles::Current().UnloadUnusedAssets();
}

bool CharacterVoiceManager::IsExistUniqueAssetBundle(int32_t assetId) {
    return IAssetBundles::Current().ContainsLocalFiles(Engine::Format("voice_{0}", assetId));
}

bool CharacterVoiceManager::IsExistAssetBundle(int32_t assetId) {
    return IAssetBundles::Current().ContainsLocalFiles(BundleName(assetId));
}

void CharacterVoiceManager::Play(int32_t assetId, CharacterVoiceType type, int32_t index) {
    if (const Clip clip = GetClip(assetId, type, index))
        Instance()->voicePlayer->Play(clip, SoundManager::Instance()->VoiceVolume(), /*loop=*/false);
}

int32_t CharacterVoiceManager::Play(int32_t assetId, CharacterVoiceType type) {
    const int32_t count = GetLength(assetId, type);
    if (count == 0) return -1;
    const int32_t index = Engine::Random::Integer(0, count);
    Play(assetId, type, index);
    return index;
}

void CharacterVoiceManager::PlaySequentially(int32_t assetId, float interval,
                                             std::vector<CharacterVoiceType> types) {
    Instance()->StartRoutine(Instance()->WaitForPlaying(assetId, interval, std::move(types)));
}

Engine::Routine CharacterVoiceManager::WaitForPlaying(int32_t assetId, float interval,
                                                      std::vector<CharacterVoiceType> types) {
    for (const CharacterVoiceType type : types) {
        const int32_t index = Play(assetId, type);
        while (index >= 0 && IsPlaying(assetId, type, index)) co_await Engine::NextFrame();
        co_await Engine::Seconds(interval);
    }
}

void CharacterVoiceManager::Stop(int32_t assetId, CharacterVoiceType type, int32_t index) {
    if (const Clip clip = GetClip(assetId, type, index)) Instance()->voicePlayer->Stop(clip);
}

bool CharacterVoiceManager::IsPlaying(int32_t assetId, CharacterVoiceType type, int32_t index) {
    const Clip clip = GetClip(assetId, type, index);
    return clip && Instance()->voicePlayer->IsPlaying(clip);
}

CharacterVoiceManager::Clip CharacterVoiceManager::GetClip(int32_t assetId, CharacterVoiceType type,
                                                           int32_t index) {
    const CharacterVoiceList* list = Find(assetId, type);
    return list ? list->Get(index) : nullptr;
}

int32_t CharacterVoiceManager::GetLength(int32_t assetId, CharacterVoiceType type) {
    const CharacterVoiceList* list = Find(assetId, type);
    return list ? list->Count() : 0;
}

bool CharacterVoiceManager::IsExistList(int32_t assetId, CharacterVoiceType type) {
    return Find(assetId, type) != nullptr;
}

const CharacterVoiceList* CharacterVoiceManager::Find(int32_t assetId, CharacterVoiceType type) {
    const auto& all = Instance()->voiceDataMap;
    const auto data = all.find(assetId);
    if (data == all.end()) return nullptr;
    const CharacterVoiceTable& table = data->second->Table();
    const auto list = table.find(type);
    return list == table.end() ? nullptr : &list->second;
}

} // namespace Core::Sound
