#include "server/master/MasterData.h"

#include <gtest/gtest.h>
#include <json/json.h>

#include <filesystem>
#include <fstream>

namespace {

using Server::MasterData;

class MasterTextTest : public testing::Test {
protected:
    void SetUp() override { std::filesystem::create_directories(folder / "user"); }
    void TearDown() override { std::filesystem::remove_all(folder); }

    void Write(const std::string& text) { std::ofstream(folder / "user/UserConfig.tsv") << text; }

    std::string FaultOf(const std::string& text) {
        Write(text);
        try {
            MasterData(folder).Bundle("user");
        } catch (const std::runtime_error& error) {
            return error.what();
        }
        return "";
    }

    std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "velmora-master";
};

TEST_F(MasterTextTest, EncodesRowsAsCompactMaps) {
    Write("# remark\nconfig_id\tvalue\tname:text\trate:number\n\n1\t1000\n2\t-5\ta\\nb\t0.5\n");
    MasterData master(folder);
    EXPECT_EQ(master.Bundle("user"), "\x81\xAAUserConfig\x92"
                                     "\x82\xA9"
                                     "config_id\x01\xA5value\xCD\x03\xE8"
                                     "\x84\xA9"
                                     "config_id\x02\xA4name\xA3"
                                     "a\nb\xA4rate\xCB\x3F\xE0" +
                                         std::string(6, '\0') + "\xA5value\xFB");
    EXPECT_EQ(master.Find("user", "UserConfig", "config_id", 1)["value"], 1000);
    EXPECT_TRUE(master.Find("user", "UserConfig", "config_id", 3).isNull());
    EXPECT_EQ(master.Bundle("none"), "\x80");
}

// The mark used to become part of the first column's name.
TEST_F(MasterTextTest, ReadsFilesWithAByteOrderMark) {
    Write("\uFEFFconfig_id\tvalue\r\n1\t1000\r\n");
    EXPECT_EQ(MasterData(folder).Find("user", "UserConfig", "config_id", 1)["value"], 1000);
}

TEST_F(MasterTextTest, RowsCanBeLimitedToASeason) {
    Write("value\tseason:text\n7\t1227-0107\n4\t0320-0420\n1\n5\tMM25-MM31\n");
    MasterData master(folder);
    const auto valuesOn = [&](const char* day) {
        master.SetToday(*day ? std::string("2026") + day : "");
        std::string values;
        for (const Json::Value& row : master.Table("user", "UserConfig")) values += row["value"].asString();
        return values;
    };
    const std::pair<const char*, const char*> cases[] = {{"1226", "15"}, {"1227", "715"}, {"0107", "71"},
                                                         {"0108", "1"},  {"0320", "41"},  {"0420", "41"},
                                                         {"0421", "1"},  {"", "1"}};
    for (const auto& [day, values] : cases) EXPECT_EQ(valuesOn(day), values) << day;
    EXPECT_NE(FaultOf("a\tseason:text\n1\tspring\n").find(":2: \"spring\" isn't a season"),
              std::string::npos);
}

TEST_F(MasterTextTest, DatePatternsFollowTheCalendar) {
    Write("from:text\tto:text\nyyyyMM01000000\tyyyyMMLL205959\n20260101000000\tyyyyMMdd235959\n"
          "Monday000000\tSunday235959\n");
    MasterData master(folder);
    const auto dateOn = [&](const char* day, int row, const char* column) {
        master.SetToday(day);
        return master.Table("user", "UserConfig")[row][column].asString();
    };
    EXPECT_EQ(dateOn("20261224", 0, "from"), "20261201000000");
    EXPECT_EQ(dateOn("20261224", 0, "to"), "20261231205959");
    EXPECT_EQ(dateOn("20280203", 0, "to"), "20280229205959");
    EXPECT_EQ(dateOn("20280203", 1, "from"), "20260101000000");
    EXPECT_EQ(dateOn("20280203", 1, "to"), "20280203235959");
    for (const char* day : {"20261228", "20270101", "20270103"}) {
        EXPECT_EQ(dateOn(day, 2, "from"), "20261228000000") << day;
        EXPECT_EQ(dateOn(day, 2, "to"), "20270103235959") << day;
    }
}

// The game fetches its own tables at the title. Those of the server alone are read again at the same time.
TEST_F(MasterTextTest, EditedTablesTakeEffectWithTheNextBundle) {
    MasterData master(folder);
    const auto value = [&] { return master.Table("user", "UserConfig")[0]["value"].asInt(); };
    Write("value\nx\n");
    for (int time = 0; time < 2; ++time) EXPECT_THROW(value(), std::runtime_error);
    Write("value\n1\n");
    EXPECT_EQ(value(), 1);
    Write("value\n23\n");
    std::filesystem::last_write_time(folder / "user/UserConfig.tsv",
                                     std::filesystem::file_time_type::clock::now() + std::chrono::seconds(1));
    master.Bundle("item");
    EXPECT_EQ(value(), 23);

    master.Bundle("user");
    Write("value\n4\n");
    master.Bundle("item"); // the game still uses the old table
    EXPECT_EQ(value(), 23);
    master.Bundle("user");
    EXPECT_EQ(value(), 4);
}

TEST_F(MasterTextTest, ErrorsNameTheirLine) {
    EXPECT_NE(FaultOf("a\tb\n1\t2\n1\tx\n").find("UserConfig.tsv:3: \"x\" in column b"), std::string::npos);
    EXPECT_NE(FaultOf("a\n1\t2\n").find(":2: more cells"), std::string::npos);
    EXPECT_NE(FaultOf("a\n4294967295\n").find(":2: "), std::string::npos);
    EXPECT_NE(FaultOf("a:txt\n").find(":1: "), std::string::npos);
}

} // namespace
