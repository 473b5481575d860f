#include "tests/play/RestlessPlayer.h"

#include "engine/draw/Canvas.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/input/InputDispatcher.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/Screens.h"
#include "tests/battle/flow/Battles.h"

#include <iostream>
#include <utility>

namespace Play {

using namespace Engine;
using Server::Fault;

namespace {

// Returns the button that a touch there would press, or null.
Ref<SceneObject> ButtonAt(Vector2 place) {
    const Ref<Graphic> touched = Renderer::Instance().TopmostAt(place);
    for (Ref<SceneObject> at = touched ? Ref(touched->Host()) : Ref<SceneObject>(); at; at = at->Parent())
        if (const Ref<Button> button = at->GetComponent<Button>()) return button->Reacts() ? at : nullptr;
    return nullptr;
}

Vector2 CentreOf(const SceneObject& object) {
    return Canvas::WorldToScreen(object.WorldTransform().Apply(object.Area().Centre()), object);
}

void Collect(const SceneObject& object, std::vector<Ref<SceneObject>>& found) {
    if (!object.IsActive()) return;
    if (object.GetComponent<Button>()) {
        const Ref<SceneObject> self(const_cast<SceneObject&>(object));
        const Vector2 place = CentreOf(object), screen = Screen::Size();
        const bool isInSight = place.X >= 0 && place.Y >= 0 && place.X < screen.X && place.Y < screen.Y;
        if (isInSight && ButtonAt(place) == self) found.push_back(self);
    }
    for (const SceneObject* child : object.Children()) Collect(*child, found);
}

} // namespace

RestlessPlayer::RestlessPlayer(LocalServer& server, uint32_t seed)
    : Tourist(server, Window::Formats[0]), m_seed(seed), m_dice(seed) {}

std::vector<Ref<SceneObject>> RestlessPlayer::Buttons() const {
    std::vector<Ref<SceneObject>> found;
    if (InputDispatcher::Instance().IsOn())
        for (const Ref<SceneObject>& root : Stage::Current().GetScenes().AllRoots()) Collect(*root, found);
    return found;
}

void RestlessPlayer::Note(const std::string& action) {
    m_actions.push_back(std::to_string(static_cast<int>(m_time)) + " s: " + action);
    if (m_actions.size() > 20) m_actions.pop_front();
    m_diary << m_actions.back() << std::endl;
}

Vector2 RestlessPlayer::PlaceOn(const SceneObject& button) {
    const Rectangle area = button.Area();
    for (int tries = 0; tries < 20; ++tries) {
        const Vector2 grip{area.X + Roll(0, area.Width), area.Y + Roll(0, area.Height)};
        const Vector2 place = Canvas::WorldToScreen(button.WorldTransform().Apply(grip), button);
        if (ButtonAt(place).Get() == &button) return place;
    }
    return CentreOf(button);
}

void RestlessPlayer::Touch(Vector2 place) {
    const Ref<SceneObject> button = InputDispatcher::Instance().IsOn() ? ButtonAt(place) : nullptr;
    bool isClicked = false;
    Subscription click;
    if (button) click = button->GetComponent<Button>()->Clicked.Add(button, [&] { isClicked = true; });
    InputDispatcher::Instance().Press(0, place);
    Wait(Roll(0.08f, 0.25f));
    InputDispatcher::Instance().Move(0, {place.X + Roll(-4, 4), place.Y + Roll(-4, 4)});
    // The tap may only get lost if something has covered or disabled the button in the meantime.
    const bool counts = button && InputDispatcher::Instance().IsOn() && ButtonAt(place) == button;
    InputDispatcher::Instance().Release(0);
    Wait(0.04f);
    if (counts && click.IsOn() && !isClicked) Log::Error("a tap had no effect on " + button->Path());
    click.Dispose();
}

void RestlessPlayer::ActRandomly() {
    const float whim = Roll(0, 1);
    const Vector2 place{Roll(0, Screen::Size().X), Roll(0, Screen::Size().Y)};
    const auto buttons = whim < 0.65f ? Buttons() : std::vector<Ref<SceneObject>>();
    if (!buttons.empty()) {
        const auto choose = [&]() -> const SceneObject& {
            return *buttons[static_cast<size_t>(Roll(0, 0.999f) * static_cast<float>(buttons.size()))];
        };
        const SceneObject& button = choose();
        Note("taps " + button.Path());
        const Vector2 at = PlaceOn(button);
        if (button.GetComponentInParents<ScrollView>() && Roll(0, 1) < 0.1f) {
            Note("after swiping its list");
            Drag(at, at + Vector2{Roll(-200, 200), Roll(-200, 200)}, 0.1f);
            Wait(Roll(0, 0.4f));
            return Touch(at);
        }
        const bool hasTwoThumbs = Roll(0, 1) < 0.05f;
        if (hasTwoThumbs) {
            const SceneObject& another = Roll(0, 1) < 0.5f ? button : choose();
            Note("and at the same time " + another.Path());
            InputDispatcher::Instance().Press(1, PlaceOn(another));
        }
        Touch(at);
        if (hasTwoThumbs) {
            InputDispatcher::Instance().Release(1);
            Wait(0.04f); // lets whatever this opens appear
        }
    } else if (whim < 0.9f) {
        const Ref<Graphic> touched = Renderer::Instance().TopmostAt(place);
        Note("taps at " + (touched ? touched->Host().Path() : "nothing"));
        Touch(place);
    } else if (whim < 0.95f) {
        Note("drags");
        Drag(place, {Roll(0, Screen::Size().X), Roll(0, Screen::Size().Y)}, Roll(0.05f, 0.5f));
    } else {
        Note("types");
        Type(Roll(0, 1) < 0.5f ? "ミナト" : "Ab 1😀12345678901234567890");
    }
    if (Roll(0, 1) < 0.4f) Wait(Roll(0, 1.2f));
}

void RestlessPlayer::AddRandomFault() {
    if (Roll(0, 1) < 0.1f) {
        Note("maintenance");
        return Server.Files().Publish("Maintenance.json",
                                      R"({"from_date": "20200101000000", "description": "修理中"})");
    }
    const Fault faults[] = {Fault::Late(0.5),
                            Fault::Late(3),
                            Fault::Drop(),
                            Fault::BreakOff(20),
                            Fault::BreakOff(10'000),
                            Fault::HttpStatus(500),
                            Fault::HttpStatus(503),
                            Fault::HttpStatus(403),
                            Fault::HttpStatus(404),
                            Fault::Word("<html>"),
                            Fault::Word("maintenance"),
                            Fault::Word("{}"),
                            Fault::Status(10001),
                            Fault::Status(10004),
                            Fault::Status(10022),
                            Fault::Status(10043),
                            Fault::Status(1001)};
    const char* routes[] = {"*", "*", "*/*", "Android/*", "user/*", "*.json", "*.csv", "auth/*"};
    const auto fault = static_cast<size_t>(Roll(0, 0.999f) * std::size(faults));
    const char* route = routes[static_cast<size_t>(Roll(0, 0.999f) * std::size(routes))];
    Note("fault " + std::to_string(fault) + " for " + route);
    Server.Faults().Next(route, faults[fault], static_cast<int>(Roll(1, 4)));
}

void RestlessPlayer::ClearFaults() {
    Server.Faults().Clear();
    Server.Files().Withdraw("Maintenance.json");
}

// Leaves the game open but untouched for hours, so that new days and weeks begin in the meantime.
void RestlessPlayer::LeaveIdle() {
    const auto hours = static_cast<int>(Roll(1, 100));
    Note("leaves the game untouched for " + std::to_string(hours) + " h");
    Clock::Pass(hours * 3600);
}

// Prints each kind of error once. Errors don't end the run: many are expected while the server fails.
void RestlessPlayer::ReportErrors() {
    for (const std::string& error : TakeErrors()) {
        if (!m_reported.insert(error.substr(0, 60)).second) continue;
        std::cout << "  " << static_cast<int>(m_time) << " s: " << error << "\n    after " << m_actions.back()
                  << std::endl;
        m_diary << "ERROR " << error << std::endl;
    }
}

void RestlessPlayer::ComeHomeFromAnywhere() {
    Note("goes home");
    Gui::LoadSceneHelper::ReturnToTitle();
    WaitForScene("ReturnTitle");
    // After too many logins the game makes the player wait, with a message each time.
    for (float patience = 300; !Sees("Ui/Start"); patience -= 5) {
        if (patience <= 0) throw std::runtime_error("the title doesn't open");
        Wait(5);
        if (const auto buttons = Buttons(); !buttons.empty() && !Sees("Ui/Start"))
            TapAt(CentreOf(*buttons.front()));
    }
    ComeHome();
    if (Sees("確認")) Tap("確認"); // the result of a battle that was abandoned
}

std::string RestlessPlayer::WhyNothingAnswers() const {
    if (!InputDispatcher::Instance().IsOn()) return " input is disabled";
    if (Clock::TimeScale() <= 0) return " game time is stopped";
    const Ref<Graphic> cover = Renderer::Instance().TopmostAt(Screen::Size() * 0.5f);
    return cover ? " everything is covered by " + cover->Host().Path() : " there is no button";
}

void RestlessPlayer::Run(float minutes, const std::vector<std::string>& way) {
    m_diary.open("restless-" + std::to_string(m_seed) + ".txt", std::ios::trunc);
    float sinceAlive = 0;
    const auto pass = [&](auto act) {
        const float before = Clock::RealSeconds();
        act();
        m_time += Clock::RealSeconds() - before;
        sinceAlive = Buttons().empty() ? sinceAlive + Clock::RealSeconds() - before : 0;
    };
    WaitForScene("Title", 60);
    try {
        while (m_time < minutes * 60) {
            ComeHomeFromAnywhere();
            sinceAlive = 0;
            for (const std::string& step : way) {
                Note("goes to " + step);
                if (Gui::LoadSceneHelper::Instance()->Exists(step))
                    Gui::Screens::Open(step, Gui::MoveScenePoint::Home);
                else if (!Battles(*this).Start(step))
                    Tap(step);
                Wait(0.5f);
            }
            const bool hasLatency = Roll(0, 1) < 0.5f;
            Note(hasLatency ? "plays with network delays" : "plays without network delays");
            SimulateLatency(hasLatency);
            bool isCalm = false;
            for (const float end = m_time + 120; m_time < end;) {
                if (m_time > end - 60 && !std::exchange(isCalm, true)) ClearFaults();
                if (!isCalm && Roll(0, 1) < 0.1f) AddRandomFault();
                if (hasLatency && Roll(0, 1) < 0.3f) Server.Faults().Next("*", Fault::Late(Roll(0, 0.3f)));
                if (Roll(0, 1) < 0.01f) LeaveIdle();
                pass([this] { ActRandomly(); });
                ReportErrors();
                if (sinceAlive > 60)
                    throw std::runtime_error("the game no longer reacts;" + WhyNothingAnswers());
            }
            SimulateLatency(false);
            ClearFaults();
        }
    } catch (const std::exception& stuck) {
        std::string story = stuck.what();
        for (const std::string& action : m_actions) story += "\n  " + action;
        SavePicture("Restless");
        throw std::runtime_error(story);
    }
}

} // namespace Play
