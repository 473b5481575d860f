#pragma once

#include "features/adventure/story/StoryAssets.h"
#include "features/adventure/story/StoryScript.h"
#include "framework/BaseBehaviour.h"

#include <optional>

namespace Core::Sound {
class SoundPlayer;
}
namespace Engine {
class AudioClip;
class Button;
} // namespace Engine

namespace Gui::Adventure {

class StoryLog;
class StoryStage;
class StoryWindow;

// Plays a story: loads its script, performs it on the stage of its scene, and reacts to the player.
class StoryPlayer : public Core::BaseBehaviour {
    COMPONENT(StoryPlayer)
public:
    enum class Status { Default, Backlog, HideMessageWindow };

    void Load(const std::string& url, Callback failed);
    bool IsWaitBootLoading() const { return !m_script || !m_assets.IsComplete(); }
    void StartGame();
    // Have no caller yet. Both start at a mark of the script, with the stage as it is by then; a replay ends
    // at the next mark.
    void StartGame(const std::string& mark);
    void StartSceneGallery(const std::string& mark);
    bool IsEndScenario() const { return m_isEnded; }
    void EndScenario(); // skips the rest of the story

    // Both modes advance the text automatically: skip at once, auto page after enough time to read it.
    bool IsSkip() const { return m_isSkip; }
    void SetSkip(bool isSkip);
    bool IsAutoPage() const { return m_isAutoPage; }
    void SetAutoPage(bool isAutoPage) { m_isAutoPage = isAutoPage; }
    void SwitchAutoPage() { m_isAutoPage = !m_isAutoPage; }

    void SetVolumes(float music, float effects, float voices, bool isMute);

    Status GetStatus() const;
    void OpenBacklog();
    void CloseBacklog();
    void HideMessageWindow(); // until the next tap

    void OnCreated() override;

private:
    using Step = StoryScript::Step;

    Engine::Routine LoadScript(std::string url, Callback failed);
    size_t FindMark(const std::string& mark) const; // the end of the story if there is none
    void StartAt(size_t step, size_t end);
    Engine::Routine Play();
    bool IsPaused() const; // by the log, a popup or the hidden window
    Engine::Routine Say(const Step& step);
    Engine::Routine Choose(const Step& step);
    void Perform(const Step& step);
    void PlayMusic(const std::string& mood);
    void PlayOnce(const Step& step);
    void OnTap();
    static std::string Fill(const std::string& text); // inserts the player's name

    Engine::Ref<StoryStage> m_stage;
    Engine::Ref<StoryWindow> m_window;
    Engine::Ref<StoryLog> m_log;
    Engine::Ref<Engine::Button> m_touch; // covers the whole screen
    std::vector<Engine::Ref<Engine::Button>> m_answers;
    Engine::Ref<Core::Sound::SoundPlayer> m_music, m_effects, m_voices;

    std::optional<StoryScript> m_script;
    StoryAssets m_assets;
    size_t m_next = 0; // index of the next step
    size_t m_end = 0;  // the story is over at this one
    bool m_isTapped = false, m_isWindowHidden = false, m_isEnded = false;
    bool m_isSkip = false, m_isAutoPage = false;
    Engine::Ptr<Engine::AudioClip> m_voice; // played last
    float m_musicVolume = 1, m_effectVolume = 1, m_voiceVolume = 1;
};

} // namespace Gui::Adventure
