#include "engine/Log.h"

#include <gtest/gtest.h>

#include <fstream>
#include <pty.h>
#include <sstream>
#include <unistd.h>

namespace {

std::string TextOf(const std::filesystem::path& file) {
    std::ostringstream text;
    text << std::ifstream(file).rdbuf();
    return text.str();
}

// Connects stderr to a terminal and reads what appears there.
class Watcher {
public:
    Watcher() {
        int terminal = -1;
        EXPECT_EQ(openpty(&m_eyes, &terminal, nullptr, nullptr, nullptr), 0);
        dup2(terminal, STDERR_FILENO);
        close(terminal);
    }
    // Restores stderr and returns everything that was written. Can only be called once.
    std::string Leave() {
        dup2(m_before, STDERR_FILENO);
        close(m_before);
        std::string seen;
        char piece[256];
        for (ssize_t size; (size = read(m_eyes, piece, sizeof piece)) > 0;)
            seen.append(piece, static_cast<size_t>(size));
        close(m_eyes);
        return seen;
    }

private:
    int m_eyes = -1, m_before = dup(STDERR_FILENO);
};

TEST(LogTest, ListenersReceiveMessagesWhileLoggingIsDisabled) {
    std::vector<std::string> heard;
    Engine::Log::SetListener(
        [](Engine::LogLevel, std::string_view message, void* context) {
            static_cast<std::vector<std::string>*>(context)->emplace_back(message);
        },
        &heard);
    Engine::Log::SetEnabled(false);
    Engine::Log::Error("<color=red>gone</color>");
    Engine::Log::SetEnabled(true);
    Engine::Log::SetListener(nullptr, nullptr);
    EXPECT_EQ(heard, std::vector<std::string>{"<color=red>gone</color>"});
}

TEST(LogTest, TerminalShowsOnlyErrorsAndTheFileEverything) {
    const auto folder = std::filesystem::path(testing::TempDir()) / "log-test";
    std::filesystem::create_directories(folder);
    Watcher watcher;
    for (const std::string game : {"first", "second", "third"}) {
        const Engine::LogFile file(folder);
        Engine::Log::Warning(game);
        Engine::Log::Error("<color=red>broken</color>");
        std::fputs("a library's words\n", stderr);
        // The file is already complete, in case the game crashes now.
        EXPECT_EQ(TextOf(folder / "log"), "warning: " + game + "\nerror: broken\na library's words\n");
    }
    std::fputs("the end", stderr);
    const std::string error = "\x1b[31merror: broken\x1b[0m\r\n";
    EXPECT_EQ(watcher.Leave(), error + error + error + "the end");
    EXPECT_TRUE(TextOf(folder / "log.old").starts_with("warning: second\n"));
    std::filesystem::remove_all(folder);
}

} // namespace
