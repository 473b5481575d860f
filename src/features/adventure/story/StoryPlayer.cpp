#include "features/adventure/story/StoryPlayer.h"

#include "engine/Log.h"
#include "engine/audio/AudioClip.h"
#include "engine/draw/Label.h"
#include "engine/net/HttpClient.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "features/adventure/story/StoryLog.h"
#include "features/adventure/story/StoryStage.h"
#include "features/adventure/story/StoryWindow.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundPlayer.h"
#include "player/UserManager.h"
#include "texts/StoryMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Adventure {

COMPONENT_TYPE(StoryPlayer, Core::BaseBehaviour, FIELD("stage", m_stage), FIELD("window", m_window),
               FIELD("log", m_log), FIELD("touch", m_touch), FIELD("answers", m_answers),
               FIELD("music", m_music), FIELD("effects", m_effects), FIELD("voices", m_voices),
               OPERATION(EndScenario), OPERATION(OpenBacklog), OPERATION(CloseBacklog),
               OPERATION(SwitchAutoPage), OPERATION(HideMessageWindow));

using Action = StoryScript::Action;

namespace {

constexpr float SkipPause = 0.06f; // seconds for which a skipped line stays visible

constexpr int MaxLoadAttempts = 3; // in case a reply gets lost
constexpr float PauseBetweenAttempts = 1, LoadTimeout = 20;
constexpr int NotFound = 404;

} // namespace

void StoryPlayer::OnCreated() {
    Listen(m_touch, Core::SeType::None, [this] { OnTap(); });
}

void StoryPlayer::Load(const std::string& url, Callback failed) {
    StartRoutine(LoadScript(url, std::move(failed)));
}

Engine::Routine StoryPlayer::LoadScript(std::string url, Callback failed) {
    Engine::Ptr<Engine::HttpExchange> exchange;
    for (int attempt = 1; attempt <= MaxLoadAttempts; ++attempt) {
        if (attempt > 1) co_await Engine::RealSeconds(PauseBetweenAttempts);
        exchange = Engine::HttpClient::Send(
            {.Url = url, .Timeout = LoadTimeout, .MaxBodySize = StoryScript::MaxFileSize});
        while (!exchange->IsDone()) co_await Engine::NextFrame();
        if (exchange->Error().empty()) break;
        // A missing script stays missing, and after a timeout the player has waited long enough.
        if (exchange->Status() == NotFound || exchange->IsTimedOut()) break;
    }
    try {
        if (!exchange->Error().empty()) throw StoryError(exchange->Error());
        m_script.emplace(exchange->Text());
        m_assets.Fetch(*m_script);
    } catch (const StoryError& error) {
        Engine::Log::Warning("the story can't be played: " + std::string(error.what()));
        failed();
    }
}

void StoryPlayer::StartGame() {
    StartAt(/*step=*/0, m_script->Steps().size());
}
void StoryPlayer::StartGame(const std::string& mark) {
    StartAt(FindMark(mark), m_script->Steps().size());
}
void StoryPlayer::StartSceneGallery(const std::string& mark) {
    const size_t begin = FindMark(mark);
    size_t end = m_script->Steps().size();
    for (const auto& [name, step] : m_script->Marks())
        if (step > begin) end = std::min(end, step);
    StartAt(begin, end);
}

size_t StoryPlayer::FindMark(const std::string& mark) const {
    const auto found = m_script->Marks().find(mark);
    if (found != m_script->Marks().end()) return found->second;
    Engine::Log::Warning("the story has no mark " + mark);
    return m_script->Steps().size();
}

void StoryPlayer::StartAt(size_t step, size_t end) {
    m_stage->Begin(*m_script, m_assets);
    // Set the stage as it is by then. This skips everything that takes time.
    SetSkip(true);
    for (m_next = 0; m_next < step; ++m_next) Perform(m_script->Steps()[m_next]);
    SetSkip(false);
    m_end = end;
    StartRoutine(Play());
}

void StoryPlayer::EndScenario() {
    m_isEnded = true;
    StopAllRoutines();
    m_music->AllStop();
    m_voices->AllStop();
}

void StoryPlayer::SetSkip(bool isSkip) {
    m_isSkip = m_stage->SkipsAnimations = isSkip;
}

void StoryPlayer::SetVolumes(float music, float effects, float voices, bool isMute) {
    m_musicVolume = music;
    m_effectVolume = effects;
    m_voiceVolume = voices;
    for (const auto& player : {m_music, m_effects, m_voices}) player->SetAllMute(isMute);
}

StoryPlayer::Status StoryPlayer::GetStatus() const {
    if (m_log->IsOpen()) return Status::Backlog;
    return m_isWindowHidden ? Status::HideMessageWindow : Status::Default;
}

bool StoryPlayer::IsPaused() const {
    return GetStatus() != Status::Default || AlertPopupManager::Instance()->IsActivedAlertPopup();
}

void StoryPlayer::OpenBacklog() {
    m_log->Open();
}
void StoryPlayer::CloseBacklog() {
    m_log->Close();
}
void StoryPlayer::HideMessageWindow() {
    m_isWindowHidden = m_window->Host().IsActiveSelf();
    if (m_isWindowHidden) m_window->Host().SetActive(false);
}

void StoryPlayer::OnTap() {
    if (std::exchange(m_isWindowHidden, false))
        m_window->Host().SetActive(true);
    else
        m_isTapped = true;
}

Engine::Routine StoryPlayer::Play() {
    while (m_next < m_end) {
        while (IsPaused()) co_await Engine::NextFrame();
        // The reference stays valid while a step waits: a loaded script never changes.
        const Step& step = m_script->Steps()[m_next++];
        if (step.What == Action::Say)
            co_await Say(step);
        else if (step.What == Action::Choose)
            co_await Choose(step);
        else if (step.What == Action::Go)
            m_next = step.Next;
        else
            Perform(step);
        if (step.Seconds > 0 && !m_isSkip) co_await Engine::Seconds(step.Seconds);
    }
    while (IsPaused()) co_await Engine::NextFrame();
    EndScenario();
}

void StoryPlayer::Perform(const Step& step) {
    switch (step.What) {
    case Action::Place:
        return m_stage->ShowPlace(step.Name);
    case Action::Enter:
        return m_stage->Enter(step.Who, step.Name);
    case Action::Leave:
        return m_stage->Leave(step.Who);
    case Action::Shake:
        if (!m_isSkip) m_stage->Quake(step.Seconds);
        return;
    case Action::Music:
        return PlayMusic(step.Name);
    case Action::Sound:
    case Action::Voice:
        return PlayOnce(step);
    default: // a Wait has only its Seconds, for which Play waits after each step
        return;
    }
}

void StoryPlayer::PlayMusic(const std::string& mood) {
    const auto clip = m_assets.Find<Engine::AudioClip>(StoryAssets::MusicName(mood));
    if (clip && m_music->IsPlaying(clip)) return;
    m_music->AllStop();
    if (clip) m_music->Play(clip, m_musicVolume, /*loop=*/true); // there is none for NoMusic
}

void StoryPlayer::PlayOnce(const Step& step) {
    const auto clip = m_assets.Find<Engine::AudioClip>(step.Name);
    if (!clip || m_isSkip) return;
    if (step.What == Action::Sound) return m_effects->Play(clip, m_effectVolume, /*loop=*/false);
    m_voices->AllStop();
    m_voices->Play(clip, m_voiceVolume, /*loop=*/false);
    m_voice = clip;
}

std::string StoryPlayer::Fill(const std::string& text) {
    constexpr std::string_view Placeholder = "{name}";
    const size_t place = text.find(Placeholder);
    if (place == text.npos) return text;
    const std::string& name = CoreManager::User::Player().UserInfo->UserName;
    return text.substr(0, place) + (name.empty() ? MessageConstants::Adv_Nameless : name) +
           Fill(text.substr(place + Placeholder.size()));
}

Engine::Routine StoryPlayer::Say(const Step& step) {
    const std::string text = Fill(step.Text);
    m_stage->Speak(step.Who, step.Name);
    m_window->Say(step.Who, text);
    m_log->Add(step.Who, text);
    m_isTapped = false;
    while (m_window->IsTyping()) {
        co_await Engine::NextFrame();
        if (m_isTapped || m_isSkip) m_window->ShowWholeText();
        m_isTapped = false; // this tap doesn't end the wait below
    }
    // The text is complete now. Wait for a tap, or until one of the two modes goes on by itself.
    for (float waited = 0; !m_isTapped; co_await Engine::NextFrame()) {
        if (IsPaused()) continue;
        waited += Engine::Clock::GameStep();
        if (m_isSkip && waited > SkipPause) break;
        const bool isRead = waited > m_window->ReadingTime();
        if (m_isAutoPage && isRead && !m_voices->IsPlaying(m_voice)) break;
    }
    m_window->HideContinueSign();
}

Engine::Routine StoryPlayer::Choose(const Step& step) {
    SetSkip(false); // the player has to choose
    // Shared with the buttons: if the player ends the story here, they outlive this routine.
    const auto answered = std::make_shared<bool>(false);
    for (size_t number = 0; number < step.Answers.size(); ++number) {
        const StoryScript::Answer& answer = step.Answers[number];
        Engine::SceneObject& button = m_answers[number]->Host();
        button.SetActive(true);
        button.GetComponentBelow<Engine::Label>(/*withHidden=*/true)->SetText(Fill(answer.Text));
        Listen(m_answers[number], [this, answered, &answer] {
            if (*answered) return; // another tap, before the buttons are hidden
            *answered = true;
            m_log->Add("", "＞ " + Fill(answer.Text));
            m_next = answer.Next;
        });
    }
    while (!*answered) co_await Engine::NextFrame();
    for (const auto& button : m_answers) button->Host().SetActive(false);
}

} // namespace Gui::Adventure
