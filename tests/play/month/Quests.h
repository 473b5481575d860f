#pragma once

#include "tests/play/month/Regular.h"

namespace CoreManager::Quest {
struct UserQuestModel;
}

namespace Play {

// Plays through the quests. After a defeat, other quests are played until the team is stronger.
class Quests {
public:
    void Play(Regular& me, int day); // until stamina and food are gone

    static bool Fight(Regular& me, int32_t questId);  // with the best team; true if won
    static void Repeat(Regular& me, int32_t questId); // reports a win to the server without fighting

    struct Attempts {
        std::string Name;
        int RecommendedLevel = 0;
        int FirstDay = 0, WonDay = 0; // 0: not yet
        int Lost = 0;
        int Level = 0, Strength = 0; // of the team, at the last attempt
        bool IsUseless = false;      // no gain in trying again until the team is stronger
    };
    const std::map<int32_t, Attempts>& All() const { return m_attempts; } // by the quests' ids

private:
    using Quest = Engine::Ptr<CoreManager::Quest::UserQuestModel>;
    using Priority = std::pair<int, int>; // how much a quest is wanted; the highest is played first
    static constexpr Priority NotNow{-1, 0};

    Priority PriorityOf(const CoreManager::Quest::UserQuestModel& quest) const;
    Quest Choose(int weekday) const;
    void FightFor(Regular& me, const Quest& quest, int day);

    std::map<int32_t, Attempts> m_attempts;
};

} // namespace Play
