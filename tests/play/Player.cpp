#include "tests/play/Player.h"

#include "Places.h"
#include "engine/Background.h"
#include "engine/assets/Resources.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Screen.h"
#include "engine/input/InputDispatcher.h"
#include "engine/net/HttpClient.h"
#include "engine/stage/ObjectTemplate.h"
#include "engine/stage/Stage.h"
#include "engine/time/Clock.h"
#include "engine/widgets/Button.h"
#include "network/settings/ExternalSettingsStore.h"
#include "server/GameServer.h"
#include "tests/play/FlashMeter.h"
#include "tests/play/LocalServer.h"
#include "tools/scenes/SceneText.h"

#include <thread>

namespace Play {

using namespace Engine;

namespace {

constexpr float Step = 1.0f / 45;

bool IsTransparent(const SceneObject& object) {
    for (Ref<SceneObject> at(const_cast<SceneObject&>(object)); at; at = at->Parent())
        if (const Ref<OpacityGroup> group = at->GetComponent<OpacityGroup>())
            if (group->Alpha() <= 0) return true;
    return false;
}

template <class Visit> void ForEachVisible(const SceneObject& object, const Visit& visit) {
    if (!object.IsActive()) return;
    visit(object);
    for (const SceneObject* child : object.Children()) ForEachVisible(*child, visit);
}

template <class Visit> void ForEachVisible(const Visit& visit) {
    for (const Ref<SceneObject>& root : Stage::Current().GetScenes().AllRoots()) ForEachVisible(*root, visit);
}

bool IsCalled(const SceneObject& object, const std::string& what) {
    if (what.ends_with(object.Name())) {
        const std::string path = object.Path();
        if (path.ends_with("/" + what) || path.ends_with(":" + what)) return true;
    }
    const Ref<Label> label = object.GetComponent<Label>();
    return label && label->Text() == what;
}

Vector2 CentreOnScreen(const SceneObject& object) {
    return Canvas::WorldToScreen(object.WorldTransform().Apply(object.Area().Centre()), object);
}

} // namespace

Player::Player(const PlayerOptions& options) : m_server(options.Server) {
    Log::SetListener(&Player::OnLogMessage, this);
    m_program = std::make_unique<Program>(ProgramOptions{
        .Content = VELMORA_CONTENT_DIR,
        .Data = options.Data,
        .FirstScene = options.FirstScene,
        .Format = options.Format,
        .HasWindow = false,
    });
    if (FlashMeter::IsWanted()) m_flashes = std::make_unique<FlashMeter>();
    Renderer::Instance().SetDrawing(options.Draws || m_flashes);
    if (!options.Scenes.empty()) AddScenes(options.Scenes);
    if (m_server) {
        Clock::SetDeviceMilliseconds(m_server->Clock().Now() * 1000);
        Core::Network::ExternalSettingsStore::Instance().ReplaceExternalSettings(SettingsFor(*m_server));
    }
}

void Player::Frame(float seconds) {
    if (m_server) m_server->Clock().SetNow(Clock::DeviceMilliseconds() / 1000);
    if (m_hasLatency) {
        Stage::Current().Step(seconds);
        std::this_thread::sleep_for(std::chrono::milliseconds(4));
    } else {
        WaitForReplies();
        m_program->Frame(seconds);
    }
    if (m_flashes) m_flashes->See(Renderer::Instance().Frame(), seconds);
}

// Game time stands still meanwhile, or a busy machine would look like a slow connection.
void Player::WaitForReplies() {
    Background::Finish(); // may send further requests
    const auto isDelayedOnPurpose = [this] { return m_server && m_server->Faults().IsDelaying(); };
    constexpr std::chrono::milliseconds CheckInterval(10); // RunTransfers doesn't notice that a delay begins
    while (HttpClient::IsBusy() && !isDelayedOnPurpose()) HttpClient::RunTransfers(CheckInterval);
}

void Player::AddScenes(const std::filesystem::path& folder) {
    const Tools::SceneText text(VELMORA_SOURCE_DIR "/content/parts");
    PackWriter writer("scenes of the test");
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        const std::string packed = text.Pack(entry.path());
        writer.Add(entry.path().stem().string(), "template",
                   StoredBytes::Make(std::as_bytes(std::span(packed))));
    }
    const Ptr<Bundle> bundle = Bundle::Open("scenes of the test", SharedBytes(writer.Write()));
    Stage::Current().GetScenes().SetBuilder([bundle](const std::string& name) -> Scenes::Maker {
        Ptr<ObjectTemplate> found = bundle->Load<ObjectTemplate>(name);
        if (!found) found = Resources::Load<ObjectTemplate>("scenes/" + name);
        if (!found) return {};
        return [found](Scene& scene) { found->MakeAll(scene); };
    });
}

Player::~Player() {
    m_program.reset();
    Log::SetListener(nullptr, nullptr);
}

void Player::OnLogMessage(LogLevel level, std::string_view message, void* player) {
    if (level == LogLevel::Error) static_cast<Player*>(player)->m_errors.emplace_back(message);
}

std::vector<std::string> Player::TakeErrors() {
    return std::exchange(m_errors, {});
}

void Player::Wait(float seconds) {
    for (float left = seconds; left > 0; left -= Step) Frame(std::min(left, Step));
}

void Player::WaitUntil(const std::string& what, const std::function<bool()>& isSo, float atMost) {
    for (float left = atMost; !isSo(); left -= Step) {
        if (left <= 0) throw std::runtime_error("timed out waiting until " + what + ";" + DescribeScreen());
        Frame(Step);
    }
}

void Player::WaitForScene(const std::string& name, float atMost) {
    WaitUntil(
        "scene " + name + " is loaded", [&] { return Stage::Current().GetScenes().IsLoaded(name); }, atMost);
}

void Player::WaitFor(const std::string& what, float atMost) {
    WaitUntil(
        what + " is visible", [&] { return Sees(what); }, atMost);
}

void Player::WaitUntilGone(const std::string& what, float atMost) {
    WaitUntil(
        what + " is gone", [&] { return !Sees(what); }, atMost);
}

bool Player::Sees(const std::string& what) const {
    return static_cast<bool>(Find(what));
}

Ref<SceneObject> Player::Find(const std::string& what) const {
    Ref<SceneObject> found;
    ForEachVisible([&](const SceneObject& object) {
        if (!found && IsCalled(object, what) && !IsTransparent(object))
            found = const_cast<SceneObject&>(object);
    });
    return found;
}

void Player::Tap(const std::string& what) {
    // Something in front of it, or input that is switched off, would stop a real player as well.
    const auto isReachable = [&] {
        const Ref<SceneObject> object = Find(what);
        if (!object || !InputDispatcher::Instance().IsOn()) return false;
        const Vector2 place = CentreOnScreen(*object), screen = Screen::Size();
        if (place.X < 0 || place.Y < 0 || place.X >= screen.X || place.Y >= screen.Y) return false;
        Ref<SceneObject> touched;
        if (const Ref<Graphic> graphic = Renderer::Instance().TopmostAt(place)) touched = graphic->Host();
        for (Ref<SceneObject> at = touched; at; at = at->Parent())
            if (at == object) return true;
        for (Ref<SceneObject> at = object; at; at = at->Parent())
            if (at == touched) return true;
        return false;
    };
    WaitUntil(what + " can be tapped", isReachable);
    if (m_flashes) { // players take time to read: turning pages isn't flashing
        Wait(1);
        WaitUntil(what + " can be tapped", isReachable);
    }
    TapAt(PlaceOf(what));
}

Vector2 Player::PlaceOf(const std::string& what) const {
    return CentreOnScreen(*Find(what));
}

void Player::TapAt(Vector2 place) {
    InputDispatcher::Instance().Press(0, place);
    Wait(2 * Step);
    InputDispatcher::Instance().Release(0);
    Wait(2 * Step);
}

void Player::Hold(const std::string& what, float seconds) {
    const Vector2 place = CentreOnScreen(*Find(what));
    Drag(place, place, seconds);
}

void Player::Drag(Vector2 from, Vector2 to, float seconds) {
    InputDispatcher::Instance().Press(0, from);
    for (float time = 0; time < seconds; time += Step) {
        Wait(Step);
        InputDispatcher::Instance().Move(0, from + (to - from) * std::min(1.0f, (time + Step) / seconds));
    }
    Wait(Step);
    InputDispatcher::Instance().Release(0);
    Wait(Step);
}

void Player::Type(const std::string& text) {
    InputDispatcher::Instance().Type(text);
}

void Player::SavePicture(const std::string& name) const {
    std::filesystem::create_directories(VELMORA_PICTURES_DIR);
    Renderer::Instance().DrawNow();
    Renderer::Instance().SavePicture(std::string(VELMORA_PICTURES_DIR) + "/" + name + ".png");
}

std::vector<std::string> Player::OverflowingTexts() const {
    std::vector<std::string> found;
    ForEachVisible([&](const SceneObject& object) {
        const Ref<Label> label = object.GetComponent<Label>();
        if (label && label->IsEnabled() && !IsTransparent(object) && label->Overflows())
            found.push_back(object.Path() + ": " + label->Text());
    });
    return found;
}

std::vector<std::string> Player::BlockingButtons() const {
    const auto buttonAt = [](Ref<SceneObject> at) {
        while (at && !at->GetComponent<Button>()) at = at->Parent();
        return at;
    };
    std::vector<std::string> found;
    ForEachVisible([&](const SceneObject& object) {
        const Ref<Button> button = object.GetComponent<Button>();
        if (!button || (button->Reacts() && !button->Clicked.IsEmpty())) return;
        const Ref<SceneObject> below = buttonAt(object.Parent());
        if (!below || !below->GetComponent<Button>()->Reacts()) return;
        const Ref<Graphic> touched = Renderer::Instance().TopmostAt(CentreOnScreen(object));
        if (touched && buttonAt(touched->Host()) == button->Host()) found.push_back(object.Path());
    });
    return found;
}

std::string Player::DescribeScreen() const {
    std::string seen;
    ForEachVisible([&](const SceneObject& object) {
        const Ref<Label> label = object.GetComponent<Label>();
        if (label && !label->Text().empty() && !IsTransparent(object))
            seen += "\n  " + object.Path() + ": " + label->Text();
    });
    for (const std::string& name : Stage::Current().GetScenes().LoadedNames()) seen += "\n  scene " + name;
    for (const std::string& error : m_errors) seen += "\n  error " + error;
    return " on the screen:" + seen;
}

} // namespace Play
