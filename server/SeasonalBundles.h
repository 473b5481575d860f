#pragma once

#include "server/StaticFiles.h"
#include "server/master/MasterData.h"

namespace Server {

// Serves seasonal versions of some bundles, as listed in content/master/bundle/Season.tsv. The game always
// requests the same name; a new version number in the bundle list makes it download the bundle again.
class SeasonalBundles {
public:
    SeasonalBundles(const StaticFiles& files, MasterData& master) : m_files(files), m_master(master) {}

    HttpReply Fetch(std::string_view name);

private:
    std::string ListForToday(const std::string& list);

    const StaticFiles& m_files;
    MasterData& m_master;
};

} // namespace Server
