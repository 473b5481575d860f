#include "engine/Program.h"

#include "engine/Background.h"
#include "engine/ProgramWide.h"
#include "engine/assets/Resources.h"
#include "engine/audio/AudioMixer.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/input/InputDispatcher.h"
#include "engine/net/HttpClient.h"
#include "engine/platform/Platform.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/stage/Stage.h"
#include "engine/storage/DataFolder.h"
#include "engine/time/Clock.h"

#include <SDL.h>

#include <chrono>
#include <ctime>
#include <thread>

namespace Engine {
namespace {

using TextKey = InputDispatcher::TextKey;
using Time = std::chrono::steady_clock;

struct ProgramState {
    int FramesPerSecond = 60;
    bool IsOver = false;
    std::string Failure; // why it is over, if something went wrong
    bool IsPaused = false;
    bool RunsInBackground = false;
    Program::Events Events;
};

ProgramState& CurrentState() {
    static ProgramWide<ProgramState> s_state;
    return s_state.Get();
}

void RaiseFailure() {
    if (!CurrentState().Failure.empty()) throw std::runtime_error(CurrentState().Failure);
}

std::optional<TextKey> TextKeyOf(const SDL_Keysym& key) {
    const bool isCommand = (key.mod & (KMOD_CTRL | KMOD_GUI)) != 0;
    switch (key.sym) {
    case SDLK_LEFT:
        return TextKey::Left;
    case SDLK_RIGHT:
        return TextKey::Right;
    case SDLK_HOME:
        return TextKey::Start;
    case SDLK_END:
        return TextKey::End;
    case SDLK_BACKSPACE:
        return TextKey::Erase;
    case SDLK_DELETE:
        return TextKey::EraseNext;
    case SDLK_TAB:
        return TextKey::Next;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
        return TextKey::Submit;
    case SDLK_a:
        return isCommand ? std::optional(TextKey::SelectAll) : std::nullopt;
    case SDLK_c:
        return isCommand ? std::optional(TextKey::Copy) : std::nullopt;
    case SDLK_x:
        return isCommand ? std::optional(TextKey::Cut) : std::nullopt;
    case SDLK_v:
        return isCommand ? std::optional(TextKey::Paste) : std::nullopt;
    default:
        return {};
    }
}

// The longest time that a windowless run waits for servers in one frame before game time moves on.
constexpr std::chrono::milliseconds LongestWait(200);

// The longest frame, in seconds: animations must not jump to their end when the machine wakes up.
constexpr double LongestStep = 0.5;

// Keeps counting while the machine sleeps.
double SecondsSinceBoot() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

void WaitUntil(Time::time_point end) {
    while (HttpClient::IsBusy() && Time::now() < end)
        HttpClient::RunTransfers(std::chrono::ceil<std::chrono::milliseconds>(end - Time::now()));
    std::this_thread::sleep_until(end);
}

// Movement looks even only if each frame is shown for the same number of display refreshes.
struct FramePace {
    Time::time_point Start;
    int ReportedRate; // of the display, in Hz; 0 when unknown
    int Refreshes = std::max(1, (ReportedRate + 1) / Program::TargetRate()); // 59.94 Hz may be reported as 59

    Time::time_point AfterRefreshes(float count) const {
        const auto rate = static_cast<float>(ReportedRate > 0 ? ReportedRate : Program::TargetRate());
        const std::chrono::duration<float> seconds(count / rate);
        return Start + std::chrono::duration_cast<Time::duration>(seconds);
    }
};

// Shows the window's frame for all its refreshes. Returns false if these come too slowly, as when OpenGL
// waits for those of another display.
bool ShowFrame(Window& window, const FramePace& pace) {
    // From then on, showing the frame once more would delay the next one.
    const Time::time_point latestShow = pace.AfterRefreshes(static_cast<float>(pace.Refreshes) - 0.75f);
    int shown = 0;
    do {
        // Transfers stop while Show waits, so they get the first half of each refresh.
        if (HttpClient::IsBusy()) WaitUntil(pace.AfterRefreshes(static_cast<float>(shown) + 0.5f));
        window.Show();
        ++shown;
    } while (shown < pace.Refreshes && Time::now() < latestShow);
    return shown == pace.Refreshes;
}

} // namespace

int Program::TargetRate() {
    return CurrentState().FramesPerSecond;
}
void Program::SetTargetRate(int framesPerSecond) {
    CurrentState().FramesPerSecond = framesPerSecond;
}
void Program::Quit(const std::string& failure) {
    CurrentState().IsOver = true;
    CurrentState().Failure = failure;
}
Program::Events& Program::GetEvents() {
    return CurrentState().Events;
}
void Program::SetRunsInBackground(bool runs) {
    CurrentState().RunsInBackground = runs;
}

Program::Program(const ProgramOptions& options) {
    Resources::SetFolder(options.Content);
    DataFolder::Set(options.Data);
    // Created now, as they take part in every frame.
    Stage::Current();
    InputDispatcher::Instance();
    Renderer::Instance();
    Screen::Resize(options.Format.Width, options.Format.Height);
    if (options.HasWindow) {
        m_window = std::make_unique<Window>(options.Title, options.Format);
        m_window->FitDesktop();
        if (const Ptr<Picture> icon = Resources::Load<Picture>(options.Icon)) {
            m_window->SetIcon(icon->GetPixels());
            Platform::Current().SetIcon(icon->GetPixels());
        }
        AudioMixer::Current().OpenDevice();
    }
    OpenScenes();
    Stage::Current().GetScenes().Load(options.FirstScene);
}

Program::~Program() {
    GetEvents().Ending.Fire();
    EndProgram();
}

void Program::OpenScenes() {
    Stage::Current().GetScenes().SetBuilder([](const std::string& name) -> Scenes::Maker {
        const std::string path = "scenes/" + name;
        if (!Resources::All() || !Resources::All()->Contains(path)) return {};
        return [path](Scene& scene) { Resources::Load<ObjectTemplate>(path)->MakeAll(scene); };
    });
    Stage::Current().GetScenes().SetReader([](const std::string& name, std::function<void()> done) {
        const Ptr<Bundle>& all = Resources::All();
        if (!all) return done();
        // The bundle keeps the template for the builder above.
        all->LoadInBackground<ObjectTemplate>("scenes/" + name, *all, [done](const auto&) { done(); });
    });
}

void Program::Frame(float seconds) {
    Background::Finish();
    if (HttpClient::IsBusy()) HttpClient::RunTransfers(LongestWait);
    Stage::Current().Step(seconds);
    RaiseFailure();
}

void Program::Run() {
    double lastSinceBoot = SecondsSinceBoot();
    while (!CurrentState().IsOver && m_window->Poll([this](const SDL_Event& event) { HandleEvent(event); })) {
        DropLostFingers();
        const FramePace pace{.Start = Time::now(), .ReportedRate = m_window->RefreshRate()};
        const double sinceBoot = SecondsSinceBoot();
        const double passed = sinceBoot - std::exchange(lastSinceBoot, sinceBoot);
        bool hasTimeLeft = true;
        if (!CurrentState().IsPaused || CurrentState().RunsInBackground) {
            const double step = std::min(passed, LongestStep);
            Clock::Pass(passed - step); // after a longer pause, only the clock catches up
            Stage::Current().Step(static_cast<float>(step));
            m_window->TakeFrame();
            hasTimeLeft = ShowFrame(*m_window, pace);
            m_window->SetTextInput(InputDispatcher::Instance().CaretArea());
        } else {
            Clock::Pass(passed);
        }
        Platform::Current().ShowDueNotifications(Clock::DeviceMilliseconds());
        AudioMixer::Current().ReplaceLostDevice();
        // Sets the pace when Show doesn't wait for the display. When it does, the margin keeps this wait from
        // missing a refresh on displays that are a little faster than reported.
        const float margin = pace.ReportedRate > 0 ? 0.05f : 0;
        if (hasTimeLeft) WaitUntil(pace.AfterRefreshes(static_cast<float>(pace.Refreshes) - margin));
    }
    RaiseFailure();
}

void Program::HandleEvent(const SDL_Event& event) {
    InputDispatcher& dispatcher = InputDispatcher::Instance();
    switch (event.type) {
    case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT)
            Press(Pointer::Mouse, m_window->ToScreen(event.button.x, event.button.y));
        break;
    case SDL_MOUSEMOTION:
        dispatcher.Move(Pointer::Mouse, m_window->ToScreen(event.motion.x, event.motion.y));
        break;
    case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT) dispatcher.Release(Pointer::Mouse);
        break;
    case SDL_MOUSEWHEEL:
        dispatcher.TurnWheel({event.wheel.preciseX, event.wheel.preciseY});
        break;
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP:
        HandleFinger(event.tfinger);
        break;
    case SDL_TEXTINPUT:
        dispatcher.Type(event.text.text);
        break;
    case SDL_TEXTEDITING:
        dispatcher.Compose(event.edit.text, event.edit.start, event.edit.length);
        break;
    case SDL_TEXTEDITING_EXT:
        dispatcher.Compose(event.editExt.text, event.editExt.start, event.editExt.length);
        SDL_free(event.editExt.text);
        break;
    case SDL_KEYDOWN:
        dispatcher.PressKey(TextKeyOf(event.key.keysym), (event.key.keysym.mod & KMOD_SHIFT) != 0);
        break;
    case SDL_WINDOWEVENT:
        HandleWindowEvent(event.window.event);
        break;
    default:
        break;
    }
}

void Program::Press(int id, Vector2 place) {
    // A press confirms the text that an input method is composing. The input method must restart, or it would
    // send that text a second time.
    if (InputDispatcher::Instance().IsComposing()) m_window->SetTextInput({});
    InputDispatcher::Instance().Press(id, place);
}

void Program::HandleFinger(const SDL_TouchFingerEvent& event) {
    const SDL_TouchDeviceType device = SDL_GetTouchDeviceType(event.touchId);
    if (device == SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE || device == SDL_TOUCH_DEVICE_INDIRECT_RELATIVE)
        return; // a touchpad, which moves the mouse
    auto finger = std::find(m_fingers.begin(), m_fingers.end(), event.fingerId);
    if (finger == m_fingers.end()) {
        if (event.type != SDL_FINGERDOWN) return;
        // A new finger gets the lowest free number.
        finger = std::find(m_fingers.begin(), m_fingers.end(), std::nullopt);
        if (finger == m_fingers.end()) finger = m_fingers.emplace(finger);
        *finger = event.fingerId;
        m_touchscreen = event.touchId;
    }
    InputDispatcher& dispatcher = InputDispatcher::Instance();
    const int number = static_cast<int>(finger - m_fingers.begin());
    const Vector2 place = m_window->ToScreen(event);
    if (event.type == SDL_FINGERDOWN) {
        Press(number, place);
    } else if (event.type == SDL_FINGERMOTION) {
        dispatcher.Move(number, place);
    } else {
        dispatcher.Release(number);
        finger->reset();
    }
}

// When a desktop uses three fingers for a gesture of its own, there may be no event for their release.
void Program::DropLostFingers() {
    const auto isDown = [](const std::optional<int64_t>& finger) { return finger.has_value(); };
    // Before the first touch, SDL_GetTouchDeviceType would search for all devices again in every frame.
    if (std::ranges::none_of(m_fingers, isDown)) return;
    if (SDL_GetTouchDeviceType(m_touchscreen) != SDL_TOUCH_DEVICE_DIRECT) return;
    if (SDL_GetNumTouchFingers(m_touchscreen) > 0) return;
    for (size_t number = 0; number < m_fingers.size(); ++number) {
        if (!m_fingers[number]) continue;
        m_fingers[number].reset();
        InputDispatcher::Instance().Cancel(static_cast<int>(number));
    }
}

void Program::HandleWindowEvent(int event) {
    Events& events = GetEvents();
    if (event == SDL_WINDOWEVENT_FOCUS_GAINED) events.Focused.Fire(true);
    if (event == SDL_WINDOWEVENT_FOCUS_LOST) events.Focused.Fire(false);
    const bool isMinimised = event == SDL_WINDOWEVENT_MINIMIZED;
    if (!isMinimised && event != SDL_WINDOWEVENT_RESTORED) return;
    // A minimised game is silent. Its sound device can sleep meanwhile, or be replaced by another.
    if (isMinimised)
        AudioMixer::Current().CloseDevice();
    else
        AudioMixer::Current().OpenDevice();
    const bool wasPaused = std::exchange(CurrentState().IsPaused, isMinimised);
    if (wasPaused != isMinimised) events.Paused.Fire(isMinimised);
}

} // namespace Engine
