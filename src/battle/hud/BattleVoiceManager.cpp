#include "battle/hud/BattleVoiceManager.h"

#include "battle/rules/BattleCharacterParam.h"
#include "battle/units/CharacterBase.h"
#include "engine/Random.h"
#include "engine/time/Timers.h"
#include "framework/ListUtils.h"
#include "framework/sound/CharacterVoiceManager.h"

namespace Gui::Battle {

using Core::CharacterVoiceType;
using Voices = Core::Sound::CharacterVoiceManager;

namespace {

std::vector<int32_t> AssetNames(const BattleVoiceManager::Characters& characters) {
    std::vector<int32_t> names;
    for (const auto& character : characters) names.push_back(character->CharaParam->BaseParameters.assetName);
    return names;
}

} // namespace

void BattleCharacterVoiceController::Play(CharacterVoiceType type) {
    StopCurrent();
    currentPlayingType = type;
    currentPlayingIndex = Voices::Play(m_assetName, type);
}

void BattleCharacterVoiceController::Play(CharacterVoiceType type, float delay) {
    delaySubject.Dispose();
    delaySubject = Engine::Timers::InGameTime(this, delay, /*interval=*/0, [this, type] { Play(type); });
}

void BattleCharacterVoiceController::PlayForSkill() {
    constexpr float INTERVAL_SKILL_VOICE = 0.1f;
    StopCurrent();
    Voices::PlaySequentially(m_assetName, INTERVAL_SKILL_VOICE,
                             {CharacterVoiceType::SkillPrepare, CharacterVoiceType::SkillName});
}

void BattleCharacterVoiceController::StopCurrent() {
    if (currentPlayingIndex >= 0) Voices::Stop(m_assetName, currentPlayingType, currentPlayingIndex);
}

bool BattleCharacterVoiceController::IsPlaying() const {
    return currentPlayingIndex >= 0 &&
           Voices::IsPlaying(m_assetName, currentPlayingType, currentPlayingIndex);
}

BattleVoiceManager::BattleVoiceManager(const Characters& characters) {
    for (const int32_t assetName : AssetNames(characters))
        if (Voices::IsExistAssetBundle(assetName)) voiceControllerMap.try_emplace(assetName, assetName);
}

void BattleVoiceManager::Play(int32_t characterAssetName, CharacterVoiceType type) {
    const auto found = voiceControllerMap.find(characterAssetName);
    if (found != voiceControllerMap.end() && PlayingCount() < PLAYABLE_AT_ONCE) found->second.Play(type);
}

void BattleVoiceManager::PlaySkill(int32_t characterAssetName) {
    const auto found = voiceControllerMap.find(characterAssetName);
    if (found != voiceControllerMap.end()) found->second.PlayForSkill();
}

void BattleVoiceManager::PlayStartVoice() {
    std::vector<int32_t> assetNames;
    for (const auto& entry : voiceControllerMap) assetNames.push_back(entry.first);
    PlayAtRandom(assetNames, CharacterVoiceType::BattleStart, /*count=*/1, /*delayFrom=*/0, /*delayTo=*/0.3f);
}

void BattleVoiceManager::PlayBossWaveVoice(const Characters& aliveCharacters) {
    PlayAtRandom(AssetNames(aliveCharacters), CharacterVoiceType::BossWaveStart, /*count=*/1,
                 /*delayFrom=*/0, /*delayTo=*/0.1f);
}

void BattleVoiceManager::PlayWinVoice(const Characters& aliveCharacters) {
    StopAll();
    PlayAtRandom(AssetNames(aliveCharacters), CharacterVoiceType::BattleWin, /*count=*/1,
                 /*delayFrom=*/0, /*delayTo=*/0.1f);
}

void BattleVoiceManager::PlayAtRandom(const std::vector<int32_t>& assetNames, CharacterVoiceType type,
                                      int32_t count, float delayFrom, float delayTo) {
    for (const int32_t assetName : Core::ListUtils::PickAtRandom(assetNames, count))
        if (const auto found = voiceControllerMap.find(assetName); found != voiceControllerMap.end())
            found->second.Play(type, Engine::Random::Float(delayFrom, delayTo));
}

void BattleVoiceManager::StopAll() {
    for (auto& entry : voiceControllerMap) entry.second.StopCurrent();
}

int32_t BattleVoiceManager::PlayingCount() const {
    return static_cast<int32_t>(std::ranges::count_if(
        voiceControllerMap, [](const auto& entry) { return entry.second.IsPlaying(); }));
}

void BattleVoiceManager::Dispose() {
    if (voiceControllerMap.empty()) return;
    voiceControllerMap.clear();
    Voices::ClearAllData();
}

} // namespace Gui::Battle
