#include "features/adventure/screens/CustomScenarioMainGame.h"

#include "engine/widgets/Toggle.h"
#include "features/adventure/story/StoryPlayer.h"
#include "framework/sound/SoundManager.h"

namespace Gui::Adventure {

COMPONENT_TYPE(CustomScenarioMainGame, Core::GameBaseView, FIELD("engine", engine), FIELD("buttons", buttons),
               FIELD("skip", checkSkip), FIELD("auto", checkAuto));

void CustomScenarioMainGame::OpenStartGame(Callback closed) {
    Show(std::move(closed));
    engine->StartGame();
}
void CustomScenarioMainGame::OpenStartLabel(const std::string& mark, Callback closed) {
    Show(std::move(closed));
    engine->StartGame(mark);
}
void CustomScenarioMainGame::OpenSceneGallery(const std::string& mark, Callback closed) {
    Show(std::move(closed));
    engine->StartSceneGallery(mark);
}

void CustomScenarioMainGame::Show(Callback closed) {
    m_closed = std::move(closed);
    Host().SetActive(true);
    const Core::Sound::SoundManager& sound = *Core::Sound::SoundManager::Instance();
    engine->SetVolumes(sound.BgmVolume(), sound.SeVolume(), sound.VoiceVolume(), sound.IsMute());
    checkSkip->Changed.Add(this, [this](bool isOn) { engine->SetSkip(isOn); });
    checkAuto->Changed.Add(this, [this](bool isOn) { engine->SetAutoPage(isOn); });
}

void CustomScenarioMainGame::OnLateUpdate() {
    if (!m_closed) return; // not started, or already over
    buttons->SetActive(engine->GetStatus() == StoryPlayer::Status::Default);
    checkSkip->SetOn(engine->IsSkip());
    checkAuto->SetOn(engine->IsAutoPage());
    if (engine->IsEndScenario()) Close();
}

void CustomScenarioMainGame::Close() {
    engine->SetSkip(false);
    const Callback closed = std::exchange(m_closed, {});
    closed();
}

} // namespace Gui::Adventure
