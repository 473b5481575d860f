#pragma once

#include "framework/SimpleSingleTone.h"
#include "framework/sound/SoundData.h"
#include "framework/sound/SoundPlayer.h"
#include "framework/sound/VoiceType.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class AudioListener;
}

namespace Core::Sound {

// Plays all sounds: music, effects, and the voice lines of the player's five companions.
//
//     SoundManager::Instance()->PlaySe(SeType::Click);
//
// Some sounds are always available; the others depend on the sound data that screens load and unload. Playing
// a sound that is not available does nothing.
class SoundManager : public SimpleSingleTone<SoundManager> {
    COMPONENT(SoundManager)
public:
    using Clip = Engine::Ptr<Engine::AudioClip>;
    using Callback = std::function<void()>;
    using FadeCallback = SoundPlayer::FadeCallback;

    // Volumes, from 0 to 1
    float BgmVolume() const { return bgmVolume_; }
    void SetBgmVolume(float volume);
    float SeVolume() const { return seVolume_; }
    void SetSeVolume(float volume);
    float VoiceVolume() const { return voiceVolume_; }
    void SetVoiceVolume(float volume);
    bool IsMute() const { return isMute_; }
    void SetIsMute(bool isMute) { isMute_ = isMute; } // only sets the flag
    void MuteOn() { Mute(true); }
    void MuteOff() { Mute(false); }
    void InitVolumeParams();
    bool SaveVolumeParams() const;
    bool LoadVolumeParams(); // false if there are none, or they can't be read

    // Sound data
    void LoadOutGameSoundData(Callback callback = {});
    void LoadInGameSoundData(const std::string& assetName, Callback callback = {});
    void UpdateSoundData(const SoundData& data);
    void UpdateBgmSoundSets(const std::vector<BgmSoundSet>& sets);
    void UpdateSeSoundSets(const std::vector<SeSoundSet>& sets);
    void AddPackageBgmAndSe();
    void UnloadAllSound(); // except those that are always available
    void DisableAllSoundSets();

    // Music
    void PlayBgm(BgmType type); // does nothing if it is already playing
    void PlayBgmWithLoad(BgmType type);
    void ReplayBgm();
    void StopBgm();
    void ClearAllClip();
    void FadeOutBgm(FadeCallback callback);
    void FadeOutBgm(BgmType type, FadeCallback callback);
    void FadeInBgm(BgmType type, FadeCallback callback);

    // Effects. An effect that is requested several times in one frame is played once.
    void PlaySe(SeType type, bool loop = false);
    void StopSe(SeType type);
    void StopAllSe();
    void PlaySeWait(SeType type, float time);
    void PlaySeLoop(SeType type, int32_t loopCount);
    void PlaySeLoopWait(SeType type, int32_t loopCount, float time);
    void PlaySeLoopWaitInterval(SeType type, int32_t loopCount, float time, float interval);

    // Voices. A line is identified by its speaker and number, or by the name of its clip.
    void LoadVoiceData(VoiceType type, Callback callback = {}, bool isClear = true);
    void LoadCustomVoiceData(int32_t characterId, int32_t voiceId, Callback callback = {});
    void LoadTutorialVoiceForIos(const std::string& assetName, Callback callback);
    void VoiceDataClear() { voice_.clear(); }
    void VoiceDataClear(VoiceType speaker); // keeps other speakers' lines: other screens may use them
    void PlayVoice(VoiceType type, int32_t voiceId);
    void PlayVoice(std::string_view assetName);
    void PlayCurrentVoice(const Clip& clip);
    bool IsPlayingVoice(VoiceType type, int32_t voiceId) const;
    float VoiceLength(std::string_view assetName) const;
    void StopVoice(std::string_view assetName);
    void StopAllVoice();
    // Plays a line when another one has ended. Gives up if that one does not start within a minute.
    void PlayVoiceSequence(VoiceType typeBefore, int32_t idBefore, VoiceType type, int32_t id);
    // Loads the voices of two speakers, then plays a line of the first one and the other one's answer.
    void PlayDialogue(VoiceType speaker, int32_t line, VoiceType answerer, int32_t answer);
    void PushVoice(); // sets the loaded lines aside
    void PopVoice();  // restores them

    void SetAudioListenerActive(bool isActive); // if false, only the sound of stories is heard

    void OnCreated() override { AddPackageBgmAndSe(); }
    void OnEnabled() override;

private:
    static constexpr int32_t VoiceAmount = 25;

    void Mute(bool isMute);
    const BgmSoundSet* GetBgmSoundSet(BgmType type) const;
    const SeSoundSet* GetSeSoundSet(SeType type) const;
    Clip GetVoice(std::string_view assetName) const;
    void LoadVoiceClip(const std::string& bundle, const std::string& asset, Callback callback);
    Engine::Routine ClearSameFrameSeList();
    Engine::Routine PlaySeWaitCore(SeType type, float time);
    Engine::Routine PlaySeLoopCore(SeType type, int32_t loopCount, float time, float interval);
    Engine::Routine VoiceSequence(VoiceType typeBefore, int32_t idBefore, VoiceType type, int32_t id);

    Engine::Ref<SoundPlayer> bgmPlayer_, sePlayer_, voicePlayer_;
    std::vector<BgmSoundSet> bgmSoundSets_;
    std::vector<SeSoundSet> seSoundSets_;
    std::vector<Clip> voice_, voiceBup_;
    Engine::Ptr<SoundData> package_; // the sounds that are always available
    Engine::Ref<Engine::AudioListener> audioListener_;
    float bgmVolume_ = 0.5f, seVolume_ = 0.5f, voiceVolume_ = 0.5f;
    bool isMute_ = false;
    BgmType lastPlayBgmType_ = BgmType::Title;
    std::vector<std::string> sameFrameSeList_;
};

} // namespace Core::Sound
