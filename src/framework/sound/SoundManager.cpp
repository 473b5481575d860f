#include "framework/sound/SoundManager.h"

#include "engine/Log.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioListener.h"
#include "engine/text/Format.h"
#include "engine/time/Clock.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/EnumUtils.h"
#include "framework/IAssetBundles.h"
#include "framework/JsonUtils.h"
#include "framework/sound/VolumeModel.h"

namespace Core::Sound {

using Engine::AudioClip;
using Engine::Format;
using Engine::Ref;
using Gui::OtherSetting::VolumeModel;

COMPONENT_TYPE(SoundManager, BaseBehaviour, FIELD("bgmPlayer_", bgmPlayer_), FIELD("sePlayer_", sePlayer_),
               FIELD("voicePlayer_", voicePlayer_), FIELD("package_", package_),
               FIELD("audioListener_", audioListener_));

namespace {

const std::string SoundBundle = "sound";
const std::string OutGame = "out_game";

std::string VoiceName(int32_t speaker, int32_t line) {
    return Format("{0}{1:00}", speaker, line);
}

template <class Set, class Type> Set* Find(std::vector<Set>& sets, Type type) {
    const auto found = std::ranges::find(sets, type, &Set::Type);
    return found == sets.end() ? nullptr : &*found;
}

// Copies the sets, so that clearing one in the table does not change the asset that it came from.
template <class Set> void Merge(std::vector<Set>& table, const std::vector<Set>& sets) {
    for (Set set : sets) {
        set.isEnable = true;
        if (Set* present = Find(table, set.Type))
            *present = std::move(set);
        else
            table.push_back(std::move(set));
    }
}

template <class Set> void DisableAllBut(const std::vector<Set>& lasting, std::vector<Set>& table) {
    for (Set& set : table)
        if (std::ranges::find(lasting, set.Type, &Set::Type) == lasting.end())
            set = {set.Type, /*Clip=*/nullptr, /*isEnable=*/false};
}

} // namespace

void SoundManager::OnEnabled() {
    StartRoutine(ClearSameFrameSeList());
}

void SoundManager::SetBgmVolume(float volume) {
    bgmVolume_ = volume;
    bgmPlayer_->SetVolume(volume);
}

void SoundManager::SetSeVolume(float volume) {
    seVolume_ = volume;
    sePlayer_->SetVolume(volume);
}

void SoundManager::SetVoiceVolume(float volume) {
    voiceVolume_ = volume;
    voicePlayer_->SetVolume(volume);
}

void SoundManager::Mute(bool isMute) {
    isMute_ = isMute;
    for (const Ref<SoundPlayer>& player : {bgmPlayer_, sePlayer_, voicePlayer_}) player->SetAllMute(isMute);
}

void SoundManager::InitVolumeParams() {
    SetBgmVolume(0.5f);
    SetSeVolume(0.5f);
    SetVoiceVolume(0.7f);
    MuteOff();
}

bool SoundManager::SaveVolumeParams() const {
    const VolumeModel volumes{bgmVolume_, seVolume_, voiceVolume_, isMute_};
    EasySaveUtils::SaveData(Engine::ToJson(volumes).ToIndentedText(), EasySaveKeyConst::ES_GameSetting);
    return true;
}

bool SoundManager::LoadVolumeParams() {
    const std::string saved = EasySaveUtils::LoadData(EasySaveKeyConst::ES_GameSetting).value_or("");
    if (saved.empty()) {
        Engine::Log::Debug("string.IsNullOrEmpty(data)");
        return false;
    }
    VolumeModel volumes;
    try {
        Engine::ReadJson(JsonUtils::Parse(saved), VolumeModel::Type, &volumes);
    } catch (const Engine::DataError& error) {
        Engine::Log::Warning(std::string("the saved volumes can't be read: ") + error.what());
        return false;
    }
    SetBgmVolume(volumes.bgmVolume);
    SetSeVolume(volumes.seVolume);
    SetVoiceVolume(volumes.VoiceVolume);
    Mute(volumes.mute);
    return true;
}

void SoundManager::LoadOutGameSoundData(Callback callback) {
    LoadInGameSoundData(OutGame, std::move(callback));
}

void SoundManager::LoadInGameSoundData(const std::string& assetName, Callback callback) {
    const auto update = [self = Ref(this), callback](const Engine::Ptr<Engine::Object>& asset) {
        const auto data = std::dynamic_pointer_cast<SoundData>(asset.Shared());
        if (!self || !data) return;
        self->UpdateSoundData(*data);
        if (callback) callback();
    };
    IAssetBundles::Current().GetAsset(SoundBundle, assetName, SoundData::Kind, update, /*error=*/{});
}

void SoundManager::UpdateSoundData(const SoundData& data) {
    UpdateBgmSoundSets(data.bgm_);
    UpdateSeSoundSets(data.se_);
}

void SoundManager::UpdateBgmSoundSets(const std::vector<BgmSoundSet>& sets) {
    Merge(bgmSoundSets_, sets);
}

void SoundManager::UpdateSeSoundSets(const std::vector<SeSoundSet>& sets) {
    Merge(seSoundSets_, sets);
}

void SoundManager::AddPackageBgmAndSe() {
    if (package_) UpdateSoundData(*package_);
}

void SoundManager::UnloadAllSound() {
    bgmPlayer_->AllStop();
    sePlayer_->AllStop();
    DisableAllSoundSets();
    bgmPlayer_->ClearAllClip();
    sePlayer_->ClearAllClip();
}

void SoundManager::DisableAllSoundSets() {
    const SoundData nothing("");
    const SoundData& lasting = package_ ? *package_ : nothing;
    DisableAllBut(lasting.bgm_, bgmSoundSets_);
    DisableAllBut(lasting.se_, seSoundSets_);
}

const BgmSoundSet* SoundManager::GetBgmSoundSet(BgmType type) const {
    const auto found = std::ranges::find(bgmSoundSets_, type, &BgmSoundSet::Type);
    return found != bgmSoundSets_.end() && found->isEnable && found->Clip ? &*found : nullptr;
}

const SeSoundSet* SoundManager::GetSeSoundSet(SeType type) const {
    const auto found = std::ranges::find(seSoundSets_, type, &SeSoundSet::Type);
    return found != seSoundSets_.end() && found->isEnable && found->Clip ? &*found : nullptr;
}

void SoundManager::PlayBgm(BgmType type) {
    const BgmSoundSet* set = GetBgmSoundSet(type);
    if (!set || bgmPlayer_->IsPlaying(set->Clip)) return;
    bgmPlayer_->AllStop();
    bgmPlayer_->Play(set->Clip, bgmVolume_, /*loop=*/true);
    lastPlayBgmType_ = type;
}

void SoundManager::PlayBgmWithLoad(BgmType type) {
    LoadOutGameSoundData([this, type] { PlayBgm(type); });
}

void SoundManager::ReplayBgm() {
    PlayBgm(lastPlayBgmType_);
}

void SoundManager::StopBgm() {
    bgmPlayer_->AllStop();
}

void SoundManager::ClearAllClip() {
    bgmPlayer_->ClearAllClip();
}

void SoundManager::FadeOutBgm(FadeCallback callback) {
    bgmPlayer_->FadeOut(std::move(callback));
}

void SoundManager::FadeOutBgm(BgmType type, FadeCallback callback) {
    if (const BgmSoundSet* set = GetBgmSoundSet(type))
        bgmPlayer_->FadeOut(set->Clip->Name(), std::move(callback));
}

void SoundManager::FadeInBgm(BgmType type, FadeCallback callback) {
    const BgmSoundSet* set = GetBgmSoundSet(type);
    if (!set) return;
    bgmPlayer_->Play(set->Clip, /*volume=*/0, /*loop=*/true);
    bgmPlayer_->FadeIn(bgmVolume_, std::move(callback));
    lastPlayBgmType_ = type;
}

void SoundManager::PlaySe(SeType type, bool loop) {
    const SeSoundSet* set = GetSeSoundSet(type);
    if (!set) return;
    const std::string& name = set->Clip->Name();
    const bool wasStartedInThisFrame = std::ranges::find(sameFrameSeList_, name) != sameFrameSeList_.end();
    if (wasStartedInThisFrame) return;
    sePlayer_->Play(set->Clip, seVolume_, loop);
    sameFrameSeList_.push_back(name);
}

Engine::Routine SoundManager::ClearSameFrameSeList() {
    while (true) {
        sameFrameSeList_.clear();
        co_await Engine::NextFrame();
    }
}

void SoundManager::StopSe(SeType type) {
    if (const SeSoundSet* set = GetSeSoundSet(type)) sePlayer_->Stop(set->Clip->Name());
}

void SoundManager::StopAllSe() {
    sePlayer_->AllStop();
}

void SoundManager::PlaySeWait(SeType type, float time) {
    StartRoutine(PlaySeWaitCore(type, time));
}

Engine::Routine SoundManager::PlaySeWaitCore(SeType type, float time) {
    co_await Engine::Seconds(time);
    PlaySe(type);
}

void SoundManager::PlaySeLoop(SeType type, int32_t loopCount) {
    PlaySeLoopWaitInterval(type, loopCount, /*time=*/0, /*interval=*/0);
}

void SoundManager::PlaySeLoopWait(SeType type, int32_t loopCount, float time) {
    PlaySeLoopWaitInterval(type, loopCount, time, /*interval=*/0);
}

void SoundManager::PlaySeLoopWaitInterval(SeType type, int32_t loopCount, float time, float interval) {
    StartRoutine(PlaySeLoopCore(type, loopCount, time, interval));
}

Engine::Routine SoundManager::PlaySeLoopCore(SeType type, int32_t loopCount, float time, float interval) {
    co_await Engine::Seconds(time);
    const SeSoundSet* set = GetSeSoundSet(type);
    if (!set) co_return;
    const Clip clip = set->Clip; // a copy: the set may be unloaded during the waits below
    for (int32_t count = 0; count < loopCount; ++count) {
        PlaySe(type);
        while (sePlayer_->IsPlaying(clip)) co_await Engine::NextFrame();
        if (interval > 0) co_await Engine::Seconds(interval);
    }
}

void SoundManager::LoadVoiceData(VoiceType type, Callback callback, bool isClear) {
    if (isClear) VoiceDataClear();
    const int32_t speaker = static_cast<int32_t>(type);
    const std::string bundle = Format("voice_{0}", speaker);
    const auto loadLines = [self = Ref(this), speaker, bundle, callback = std::move(callback)] {
        if (!self) return;
        const auto linesLoaded = std::make_shared<int32_t>(0); // shared by the callbacks of all lines
        for (int32_t line = 1; line <= VoiceAmount; ++line)
            self->LoadVoiceClip(bundle, VoiceName(speaker, line), [linesLoaded, callback] {
                ++*linesLoaded; // also counts lines that the bundle doesn't have
                if (*linesLoaded == VoiceAmount && callback) callback();
            });
    };
    IAssetBundles::Current().LoadAssetBundle(bundle, loadLines, [bundle] {
        Engine::Log::Debug("<color=red>Load voice is failed! [" + bundle + "]</color>");
    });
}

void SoundManager::VoiceDataClear(VoiceType speaker) {
    for (int32_t line = 1; line <= VoiceAmount; ++line)
        std::erase(voice_, GetVoice(VoiceName(static_cast<int32_t>(speaker), line)));
}

void SoundManager::LoadCustomVoiceData(int32_t characterId, int32_t voiceId, Callback callback) {
    VoiceDataClear();
    LoadVoiceClip(Format("voice_{0}", characterId), VoiceName(characterId, voiceId), std::move(callback));
}

void SoundManager::LoadTutorialVoiceForIos(const std::string& assetName, Callback callback) {
    VoiceDataClear();
    LoadVoiceClip("tutorial_assets", assetName, std::move(callback));
}

void SoundManager::LoadVoiceClip(const std::string& bundle, const std::string& asset, Callback callback) {
    IAssetBundles::Current().GetAsset(
        bundle, asset, AudioClip::Kind,
        [self = Ref(this), callback = std::move(callback)](const Engine::Ptr<Engine::Object>& clip) {
            if (!self) return;
            const Clip voice = std::dynamic_pointer_cast<AudioClip>(clip.Shared());
            if (voice && !self->GetVoice(voice->Name())) self->voice_.push_back(voice);
            if (callback) callback();
        },
        /*error=*/{});
}

SoundManager::Clip SoundManager::GetVoice(std::string_view assetName) const {
    for (const Clip& clip : voice_)
        if (clip && clip->Name() == assetName) return clip;
    return nullptr;
}

void SoundManager::PlayVoice(VoiceType type, int32_t voiceId) {
    PlayVoice(VoiceName(static_cast<int32_t>(type), voiceId));
}

void SoundManager::PlayVoice(std::string_view assetName) {
    if (const Clip clip = GetVoice(assetName)) PlayCurrentVoice(clip);
}

void SoundManager::PlayCurrentVoice(const Clip& clip) {
    voicePlayer_->Play(clip, voiceVolume_, /*loop=*/false);
}

bool SoundManager::IsPlayingVoice(VoiceType type, int32_t voiceId) const {
    return voicePlayer_->IsPlaying(GetVoice(VoiceName(static_cast<int32_t>(type), voiceId)));
}

float SoundManager::VoiceLength(std::string_view assetName) const {
    const Clip clip = GetVoice(assetName);
    return clip ? clip->Length() : 0;
}

void SoundManager::StopVoice(std::string_view assetName) {
    if (GetVoice(assetName)) voicePlayer_->Stop(assetName);
}

void SoundManager::StopAllVoice() {
    voicePlayer_->AllStop();
}

void SoundManager::PlayVoiceSequence(VoiceType typeBefore, int32_t idBefore, VoiceType type, int32_t id) {
    StartRoutine(VoiceSequence(typeBefore, idBefore, type, id));
}

Engine::Routine SoundManager::VoiceSequence(VoiceType typeBefore, int32_t idBefore, VoiceType type,
                                            int32_t id) {
    constexpr float MaxWait = 60; // seconds until the other line has to start
    float waited = 0;
    while (!IsPlayingVoice(typeBefore, idBefore)) {
        co_await Engine::NextFrame();
        waited += Engine::Clock::GameStep();
        if (waited >= MaxWait) {
            Engine::Log::Error(Format("VoiceSequence Timeout : waiting {0}({1})",
                                      std::string(EnumUtils::GetName(typeBefore)), idBefore));
            co_return;
        }
    }
    while (IsPlayingVoice(typeBefore, idBefore)) co_await Engine::NextFrame();
    PlayVoice(type, id);
}

void SoundManager::PlayDialogue(VoiceType speaker, int32_t line, VoiceType answerer, int32_t answer) {
    const auto play = [=] {
        Instance()->PlayVoice(speaker, line);
        Instance()->PlayVoiceSequence(speaker, line, answerer, answer);
    };
    LoadVoiceData(speaker, [answerer, play] {
        // Keeps the lines that have just been loaded.
        Instance()->LoadVoiceData(answerer, play, /*isClear=*/false);
    });
}

void SoundManager::PushVoice() {
    voiceBup_ = std::exchange(voice_, {});
}

void SoundManager::PopVoice() {
    voice_ = std::exchange(voiceBup_, {});
}

void SoundManager::SetAudioListenerActive(bool isActive) {
    audioListener_->SetEnabled(isActive);
}

} // namespace Core::Sound
