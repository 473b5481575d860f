#pragma once

#include "tests/play/month/Quests.h"
#include "tests/play/month/Regular.h"

#include <iosfwd>

namespace Play {

// A player's first weeks, with so many visits a day, and what is to be learned from them.
class Month {
public:
    Month(LocalServer& server, int visitsADay) : m_me(server), m_visitsADay(visitsADay) {}

    void Live(int days, std::ostream& report);

private:
    void Visit();
    void Try(const std::string& pastime,
             const std::function<void()>& play); // what keeps from it is told once
    void TellDay(std::ostream& report);
    void TellQuests(std::ostream& report) const;
    void TellAccount(std::ostream& report) const;
    void TellTroubles(std::ostream& report) const;

    Regular m_me;
    int m_visitsADay;
    int m_day = 0;
    Quests m_quests;
    std::map<std::string, int> m_troubles; // and how often
};

} // namespace Play
