#pragma once

#include "tests/play/Beginning.h"
#include "tests/play/month/Regular.h"

#include <iosfwd>

namespace CoreManager::Quest {
struct UserQuestModel;
}

namespace Play {

// Fights each quest of the story with a team that is just as strong as it recommends, and tells what that has
// cost: an ordinary one should cost something and not everything.
class LevelTrial {
public:
    static std::vector<Beginning> Beginnings(); // who has silver and stones for all levels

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
