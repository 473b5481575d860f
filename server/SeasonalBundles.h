#pragma once

#include "server/StaticFiles.h"
#include "server/master/MasterData.h"

namespace Server {

// Some bundles look different in a part of the year, as content/master/bundle/Season.tsv has it. The game
// knows one name for all: the list of bundles tells it when there is something new behind that.
class SeasonalBundles {
public:
    SeasonalBundles(const StaticFiles& files, MasterData& master) : m_files(files), m_master(master) {}

    HttpReply Fetch(std::string_view name);

private:
    std::string ForToday(const std::string& list);

    const StaticFiles& m_files;
    MasterData& m_master;
};

} // namespace Server
