#include "tests/play/month/Month.h"

#include "Places.h"
#include "tests/play/month/LevelTrial.h"

#include <gtest/gtest.h>

#include <ctime>
#include <iostream>

namespace Play {
namespace {

int EnvironmentNumber(const char* name, int otherwise) {
    const char* value = std::getenv(name);
    return value ? std::atoi(value) : otherwise;
}

// Run by hand, with tests/month: it tries out the balance of the game's tables, and takes a while.
TEST(MonthPlayer, DISABLED_Plays) {
    LocalServer server;
    server.Raids().Release();
    Month(server, EnvironmentNumber("MONTH_VISITS", 2), std::cout).Run(EnvironmentNumber("MONTH_DAYS", 30));
}

// Run by hand as well: tests/month account
TEST(MonthPlayer, DISABLED_LeavesAnAccount) {
    constexpr int64_t day = 24 * 3600;
    const int days = EnvironmentNumber("MONTH_DAYS", 20);
    LocalServer server(VELMORA_SOURCE_DIR "/content", false, std::filesystem::current_path() / "build/month");
    server.Clock().SetNow(std::time(nullptr) - (days + 1) * day); // so that the last day is yesterday
    server.Raids().Release();
    Month(server, EnvironmentNumber("MONTH_VISITS", 2), std::cout).Run(days);
}

// Run by hand as well: tests/month levels
TEST(MonthPlayer, DISABLED_TriesLevels) {
    LocalServer server(ContentWith(LevelTrial::NewPlayerChanges()));
    LevelTrial(server).Run(std::cout);
}

} // namespace
} // namespace Play
