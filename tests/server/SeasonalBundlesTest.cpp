#include "Places.h"
#include "server/GameServer.h"
#include "tests/server/Caller.h"

#include <gtest/gtest.h>

namespace {

// The title's bundle keeps its name all year, so its version must rise whenever its content changes.
TEST(SeasonalBundles, VersionRisesWithEachSeasonalTitle) {
    Server::GameServer server({.Content = VELMORA_SOURCE_DIR "/content"});
    const Caller caller(server.Port());
    server.Files().Publish("AssetBundleList.csv", "item,5,Preload,1,1,1,1\n"
                                                  "title_background_canvas,7,Normal,2,2,2,2\n"
                                                  "title_christmas,8,Normal,3,3,3,3\n"
                                                  "title_new_year,9,Normal,4,4,4,4\n");
    for (const char* bundle : {"title_background_canvas", "title_christmas", "title_new_year"})
        server.Files().Publish(std::string("Android/") + bundle, bundle);
    int before = 0;
    for (const auto& [day, bundle, size] : {std::tuple{"20261130120000", "title_background_canvas", "2"},
                                            {"20261224120000", "title_christmas", "3"},
                                            {"20261231235900", "title_background_canvas", "2"},
                                            {"20270101000100", "title_new_year", "4"},
                                            {"20270110120000", "title_background_canvas", "2"}}) {
        server.Clock().SetNow(Server::ServerClock::ReadDate(day));
        EXPECT_EQ(caller.Get("/files/Android/title_background_canvas").Body, bundle);
        const std::string list = caller.Get("/files/AssetBundleList.csv").Body;
        EXPECT_TRUE(list.starts_with("item,5,Preload,1,1,1,1\n"));
        const size_t line = list.find("title_background_canvas,") + 24;
        const int version = std::atoi(list.c_str() + line);
        EXPECT_GT(version, before) << day;
        EXPECT_EQ(list.substr(list.find(",Normal,", line) + 8, 1), size) << day;
        before = version;
    }
}

} // namespace
