#pragma once

#include "engine/ProgramWide.h"
#include "engine/stage/SceneObject.h"
#include "network/errors/FailureWindows.h"
#include "server/GameServer.h"
#include "startup/GameInitManager.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace NetworkTests {

// Records the windows that would have told the player about a failure.
struct NotedFailures : Core::Network::FailureWindows {
    std::vector<std::string> Shown; // "fatal 1004", "alert スタミナが足りません", "retry", "update"
    std::string LastMessage;
    std::function<void()> Retry;

    void ShowFatal(const std::string& message, const std::string& code) override {
        Note("fatal " + code, message);
    }
    void ShowAlert(const std::string& message) override { Note("alert " + message, message); }
    void ShowRetry(const std::string& message, std::function<void()> retry) override {
        Retry = std::move(retry);
        Note("retry", message);
    }
    void ShowAppUpdate(const std::string& message) override { Note("update", message); }

private:
    void Note(std::string what, const std::string& message) {
        Shown.push_back(std::move(what));
        LastMessage = message;
    }
};

// The game's managers without its screens, and a server for them to talk to.
class OnlineWorld {
public:
    OnlineWorld();
    explicit OnlineWorld(std::filesystem::path content); // with content of the test's own
    ~OnlineWorld();

    // Ends the program and starts it again on the same device, with the same preferences.
    void Restart();

    void Wait(float seconds);
    // Throws when the condition isn't met in time.
    void WaitUntil(const std::function<bool()>& isSo, float atMost = 30);

    // Loads all master data and then the player's, as the title does.
    void StartGame();
    bool LoadMasterData();
    bool LoadUserData();

    Server::GameServer Server;
    std::shared_ptr<NotedFailures> Failures;

private:
    void Start();

    std::unique_ptr<Gui::GameInitManager> m_init;
};

} // namespace NetworkTests
