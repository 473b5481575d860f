#pragma once

#include <json/value.h>

#include <filesystem>
#include <map>
#include <memory>
#include <mutex>
#include <set>
#include <string>
#include <vector>

namespace Server {

// The game's tables, one text file each: CATEGORY/TABLE.tsv, columns separated by tabs.
//
//     config_id   value       # the first row names the columns; a line that begins with # is a remark
//     1           99999999
//
// Columns contain whole numbers unless their name says otherwise: "name:text", "rate:number". Empty cells are
// left out of the row. \n in a text starts a new line. An edited file takes effect when the game next fetches
// its bundle, or any bundle if only the server reads it.
//
// A column "season:text" isn't sent to the game. It limits a row to a part of the year, "1201-1226"; a row
// without a season is valid all year round. The game uses the first matching row, so seasonal rows go first.
//
// Dates can be relative to today, so that there is something new every month: yyyyMM01000000 is the first of
// this month, yyyyMMLL235959 the end of its last day. Monday000000 and Sunday235959 are the beginning and end
// of this week.
//
// An address that begins with http://HERE leads to this server.
class MasterData {
public:
    struct Moment {
        std::string Day;     // "20261224"
        std::string Address; // "http://127.0.0.1:8484"
    };

    explicit MasterData(std::filesystem::path folder);

    void SetAddress(const std::string& address); // before anything is read

    // Sets the day, "20261224", for which tables are read from now on. Without a day, all seasonal rows are
    // left out.
    void SetToday(const std::string& day);

    // Returns all tables of a category in the format the game reads; an empty bundle if it has none. Errors
    // in a file are thrown with its name and line.
    std::string Bundle(const std::string& category);

    // Returns a table's rows, for the server's own rules. References into tables are valid only during the
    // current call, so don't keep any.
    const Json::Value& Table(const std::string& category, const std::string& table);

    // The first row whose column holds the value, or null.
    const Json::Value& Find(const std::string& category, const std::string& table, const std::string& column,
                            const Json::Value& value);

private:
    struct Category {
        std::filesystem::file_time_type Changed;
        size_t Files = 0;
        std::string Day;
        Json::Value Tables;
        std::string Bundle;
    };

    const Category& Load(const std::string& category);

    std::filesystem::path m_folder;
    Moment m_now;
    std::mutex m_mutex;
    std::map<std::string, std::vector<std::unique_ptr<const Category>>> m_categories; // the latest comes last
    std::set<std::string> m_current; // categories that Table() can use without looking for changed files
    std::set<std::string> m_fetched; // categories of which the game has a copy
};

} // namespace Server
