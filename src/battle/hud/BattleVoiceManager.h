#pragma once

#include "engine/Event.h"
#include "engine/Object.h"
#include "engine/Ref.h"
#include "framework/sound/CharacterVoiceType.h"

#include <map>
#include <vector>

namespace Gui::Battle {

class CharacterBase;

// One character's voice in a battle.
class BattleCharacterVoiceController : public Engine::Object {
public:
    explicit BattleCharacterVoiceController(int32_t assetName) : m_assetName(assetName) {}

    void Play(Core::CharacterVoiceType type); // interrupts what it is saying
    void Play(Core::CharacterVoiceType type, float delay);
    void PlayForSkill();
    void StopCurrent();
    bool IsPlaying() const;

private:
    int32_t m_assetName;
    int32_t currentPlayingIndex = -1; // none
    Core::CharacterVoiceType currentPlayingType{};
    Engine::Subscription delaySubject;
};

// Plays the voices of the player's characters, identified by their asset number. Play() does nothing while
// three of them are speaking; the other functions always play.
class BattleVoiceManager {
public:
    using Characters = std::vector<Engine::Ref<CharacterBase>>;

    explicit BattleVoiceManager(const Characters& characters);

    void Play(int32_t characterAssetName, Core::CharacterVoiceType type);
    void PlaySkill(int32_t characterAssetName);
    void PlayStartVoice();
    void PlayBossWaveVoice(const Characters& aliveCharacters);
    void PlayWinVoice(const Characters& aliveCharacters);
    // Plays the voices of `count` of them, chosen at random, each after its own random delay.
    void PlayAtRandom(const std::vector<int32_t>& assetNames, Core::CharacterVoiceType type, int32_t count,
                      float delayFrom, float delayTo);
    void StopAll();
    int32_t PlayingCount() const;
    void Dispose(); // releases the voices

private:
    static constexpr int32_t PLAYABLE_AT_ONCE = 3;
    std::map<int32_t, BattleCharacterVoiceController> voiceControllerMap;
};

} // namespace Gui::Battle
