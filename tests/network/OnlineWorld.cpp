#include "tests/network/OnlineWorld.h"

#include "Places.h"
#include "engine/Background.h"
#include "engine/net/HttpClient.h"
#include "engine/stage/Stage.h"
#include "engine/storage/DataFolder.h"
#include "framework/ServerTimer.h"
#include "framework/TaskManager.h"
#include "network/requests/ConnectRoutine.h"
#include "network/settings/ExternalSettingsStore.h"
#include "tests/TestDay.h"

namespace NetworkTests {
namespace {

constexpr float Frame = 1.0f / 45;

std::filesystem::path DeviceFolder() {
    return std::filesystem::temp_directory_path() / ("velmora-online-" + std::to_string(getpid()));
}

} // namespace

OnlineWorld::OnlineWorld() : OnlineWorld(VELMORA_SOURCE_DIR "/content") {}

OnlineWorld::OnlineWorld(std::filesystem::path content)
    : Server({.Content = std::move(content), .Consumers = {{"test-key", "test secret&"}}, .Now = TestDay}) {
    std::filesystem::remove_all(DeviceFolder());
    Start();
}

OnlineWorld::~OnlineWorld() {
    m_init.reset();
    Engine::EndProgram();
    Engine::DataFolder::Set({});
    std::filesystem::remove_all(DeviceFolder());
}

void OnlineWorld::Restart() {
    m_init.reset();
    Engine::EndProgram();
    Start();
}

void OnlineWorld::Start() {
    Engine::DataFolder::Set(DeviceFolder());
    Engine::Stage::Current();
    Engine::SceneObject& services = Engine::SceneObject::Make("services");
    services.AddComponent<Core::ServerTimer>();
    services.AddComponent<Core::Task::TaskManager>();
    Core::Network::ConnectRoutine& connection = services.AddComponent<Core::Network::ConnectRoutine>();
    Core::Network::ExternalSettingsStore::Instance().ReceiveExternalSettings(
        R"({"ProtocolHttp": "http://", "ServerName": "127.0.0.1", "ApiBaseName": "api/", "Log": true,
            "AppConsumerKey": "test-key", "AppConsumerSecret": "test secret&", "PortHttp": )" +
        std::to_string(Server.Port()) + "}");
    connection.StartAuth();
    Failures = std::make_shared<NotedFailures>();
    Core::Network::FailureWindows::SetCurrent(Failures);
    m_init = std::make_unique<Gui::GameInitManager>();
    m_init->RegistManager();
}

void OnlineWorld::Wait(float seconds) {
    for (float left = seconds; left > 0; left -= Frame) {
        Engine::Background::Finish();
        if (Engine::HttpClient::IsBusy()) Engine::HttpClient::RunTransfers(std::chrono::milliseconds(200));
        Engine::Stage::Current().Step(Frame);
    }
}

void OnlineWorld::WaitUntil(const std::function<bool()>& isSo, float atMost) {
    for (float left = atMost; !isSo(); left -= Frame) {
        if (left <= 0) throw std::runtime_error("timed out");
        Wait(Frame / 2);
    }
}

bool OnlineWorld::LoadMasterData() {
    bool isDone = false, hasFailed = false;
    m_init->LoadMasterdata([&] { isDone = true; }, [&] { hasFailed = true; });
    WaitUntil([&] { return isDone || hasFailed || !Failures->Shown.empty(); });
    return isDone;
}

bool OnlineWorld::LoadUserData() {
    bool isDone = false, hasFailed = false;
    m_init->LoadUserData([&] { isDone = true; }, [&] { hasFailed = true; });
    WaitUntil([&] { return isDone || hasFailed || !Failures->Shown.empty(); });
    return isDone;
}

void OnlineWorld::StartGame() {
    if (!LoadMasterData() || !LoadUserData())
        throw std::runtime_error("the game did not start: " + Failures->LastMessage);
}

} // namespace NetworkTests
