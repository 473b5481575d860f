#pragma once

#include <json/value.h>

#include <filesystem>
#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

namespace Server {

// The game's tables, one text file each: CATEGORY/TABLE.tsv, columns separated by tabs.
//
//     config_id   value       # the first row names the columns; a line that begins with # is a remark
//     1           99999999
//
// A column holds whole numbers, unless its name says otherwise: "name:text", "rate:number". An empty cell is
// left out of its row. \n in a text breaks the line. An edited file is seen when the game next fetches its
// bundle.
//
// A column "season:text" stays here: its row counts only in that part of the year, "1201-1226", and a row
// without one all year round. The game takes the first row that fits, so seasons stand before everyday.
//
// A date may leave open what today tells, so that there is something new every month: yyyyMM01000000 is the
// first of this month, yyyyMMLL235959 the end of its last day, Monday000000 and Sunday235959 hold for a week.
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

    // The day, "20261224", for which all tables are read from now on. Without one no season counts.
    void SetToday(const std::string& day);

    // All tables of a category as the game reads them; for a category without any, an empty bundle. A fault
    // in a file is thrown with its name and line.
    std::string Bundle(const std::string& category);

    // A table's rows, for the server's own rules. What these give lasts as long as the call: keep none of it.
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
};

} // namespace Server
