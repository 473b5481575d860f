#include "tests/play/month/Month.h"

#include "tests/play/month/LevelTrial.h"

#include <gtest/gtest.h>

#include <iostream>

namespace Play {
namespace {

// Run by hand, with tests/month: it judges what the tables say, and takes its time.
TEST(MonthPlayer, DISABLED_Plays) {
    const auto wish = [](const char* name, int otherwise) {
        const char* value = std::getenv(name);
        return value ? std::atoi(value) : otherwise;
    };
    LocalServer server;
    server.Raids().Release();
    Month(server, wish("MONTH_VISITS", 2), std::cout).Live(wish("MONTH_DAYS", 30));
}

// Run by hand as well: tests/month levels
TEST(MonthPlayer, DISABLED_TriesLevels) {
    LocalServer server(ContentWith(LevelTrial::Beginnings()));
    LevelTrial(server).Run(std::cout);
}

} // namespace
} // namespace Play
