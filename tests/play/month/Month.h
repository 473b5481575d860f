#pragma once

#include "tests/play/month/Quests.h"
#include "tests/play/month/Regular.h"

#include <iosfwd>

namespace Play {

// Plays a newcomer's first weeks, with a given number of visits a day, and reports how they went.
class Month {
public:
    Month(LocalServer& server, int visitsADay, std::ostream& report)
        : m_me(server), m_visitsADay(visitsADay), m_report(report) {}

    void Run(int days);

private:
    void Visit();
    void Try(const std::string& pastime,
             const std::function<void()>& play); // reports each kind of failure once
    void ReportProblem(const std::string& pastime, const std::string& trouble);
    void ReportDay();
    void ReportQuests();
    void ReportAccount();
    void ReportLeftovers();     // items left over, missions not completed
    int CountNewAchievements(); // things owned or reached for the first time since the last call

    Regular m_me;
    int m_visitsADay;
    int m_day = 0;
    Quests m_quests;
    std::set<std::string> m_troubles; // already reported
    std::set<std::string> m_reached;
    std::ostream& m_report;
};

} // namespace Play
