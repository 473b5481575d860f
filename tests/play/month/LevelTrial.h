#pragma once

#include "tests/play/NewPlayerChange.h"
#include "tests/play/month/Regular.h"

#include <iosfwd>

namespace CoreManager::Quest {
struct UserQuestModel;
}

namespace Play {

// Fights each story quest with a team raised to the recommended level, and reports how much health was left
// at the worst moment. In later chapters that is often nothing: players have equipment by then.
class LevelTrial {
public:
    static std::vector<NewPlayerChange> NewPlayerChanges(); // silver and stones enough for all levels

    explicit LevelTrial(LocalServer& server) : m_me(server) {}

    void Run(std::ostream& report);

private:
    using Quest = Engine::Ptr<CoreManager::Quest::UserQuestModel>;

    Quest Next() const;
    void Raise(const Regular::Hero& hero, int level);
    void Try(const Quest& quest, std::ostream& report);

    Regular m_me;
    int32_t m_last = 0;
};

} // namespace Play
