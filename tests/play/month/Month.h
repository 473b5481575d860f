#pragma once

#include "tests/play/month/Quests.h"
#include "tests/play/month/Regular.h"

#include <iosfwd>

namespace Play {

// A player's first weeks, with so many visits a day, and what is to be learned from them.
class Month {
public:
    Month(LocalServer& server, int visitsADay, std::ostream& report)
        : m_me(server), m_visitsADay(visitsADay), m_report(report) {}

    void Live(int days);

private:
    void Visit();
    void Try(const std::string& pastime,
             const std::function<void()>& play); // what keeps from it is told once
    void TellTrouble(const std::string& pastime, const std::string& trouble);
    void TellDay();
    void TellQuests();
    void TellAccount();

    Regular m_me;
    int m_visitsADay;
    int m_day = 0;
    Quests m_quests;
    std::set<std::string> m_troubles; // told already
    std::ostream& m_report;
};

} // namespace Play
