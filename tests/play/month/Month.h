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
    void TellWhatIsLeft(); // things that were given and not used, missions that were not reached
    int CountNews();       // what the player owns or has reached for the first time

    Regular m_me;
    int m_visitsADay;
    int m_day = 0;
    Quests m_quests;
    std::set<std::string> m_troubles; // told already
    std::set<std::string> m_reached;
    std::ostream& m_report;
};

} // namespace Play
