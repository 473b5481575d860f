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

// Notes what the player would have seen of a failure.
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

// The game's managers, without its screens, and a server that they talk to.
class OnlineWorld {
public:
    OnlineWorld();
    explicit OnlineWorld(std::filesystem::path content); // a test's own
    ~OnlineWorld();

    // The program ends and starts again on the same device, whose preferences stay.
    void Restart();

    void Wait(float seconds);
    // Raises when it does not come true in that time.
    void WaitUntil(const std::function<bool()>& isSo, float atMost = 30);

    // What the title does: all master data, then the player's.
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
