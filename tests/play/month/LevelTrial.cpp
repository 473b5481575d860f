#include "tests/play/month/LevelTrial.h"

#include "engine/time/Clock.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/quest/QuestManager.h"
#include "framework/LibraryManager.h"
#include "tests/play/month/Pastimes.h"
#include "tests/play/month/Quests.h"

#include <ostream>

namespace Play {

using namespace CoreManager;

std::vector<NewPlayerChange> LevelTrial::NewPlayerChanges() {
    std::string stones = R"({"masterId": 4600000, "count": 9000})";
    for (const char* id : {"4610000", "4620000", "4630000", "4640000", "4650000", "4660000"})
        stones += std::string(R"(, {"masterId": )") + id + R"(, "count": 9000})";
    return {Silver(50'000'000), {"items.json", R"({"masterId": 4600000, "count": 20})", stones}};
}

// Returns the next quest by its id: the player's list is in order of opening, with hard quests in between.
LevelTrial::Quest LevelTrial::Next() const {
    Quest next;
    for (const Quest& quest : Core::Library<CoreManager::Quest::QuestManager>()->GetUserQuests())
        if (quest->Mst_QuestAreaData->Category == Core::QuestCategory::Normal && quest->QuestId > m_last &&
            (!next || quest->QuestId < next->QuestId))
            next = quest;
    return next;
}

void LevelTrial::Raise(const Regular::Hero& hero, int level) {
    auto& characters = *Core::Library<Character::CharacterManager>();
    while (hero->Level < level) {
        const int up = std::min(level, hero->MaxLevel()) - hero->Level;
        if (up > 0)
            m_me.Ask("鍛錬", [&](auto done) { characters.Fortify(hero->ObjectCd, up, done); });
        else if (hero->AwakeningCount < hero->MaxAwakeningCount())
            m_me.Ask("覚醒", [&](auto done) { characters.Awakening(hero->ObjectCd, done); });
        else
            return;
    }
}

void LevelTrial::Try(const Quest& quest, std::ostream& report) {
    const int level = quest->Mst_QuestData->RecommendationLevel;
    for (const Regular::Hero& hero : Regular::Team()) Raise(hero, level);
    const bool isWon = Quests::Fight(m_me, quest->QuestId);
    report << quest->QuestId << '\t' << level << '\t' << Regular::LevelOf(Regular::Team()) << '\t'
           << (isWon ? static_cast<int>(m_me.LowestHealth * 100) : 0) << '\t'
           << quest->Mst_QuestData->QuestName << std::endl;
    if (!isWon) Quests::Repeat(m_me, quest->QuestId); // to open the next quest
}

void LevelTrial::Run(std::ostream& report) {
    constexpr int64_t Rest = 6 * 3600; // until the stamina is back
    m_me.RemoveStories();
    m_me.ComeBack(m_me.Server.Clock().Now());
    TakeRewards(m_me);
    Scout(m_me);
    report << "quest\trecommended level\tteam\tlowest health, %\tname\n";
    while (const Quest quest = Next()) {
        m_last = quest->QuestId;
        Engine::Clock::Pass(Rest);
        m_me.Wait(1);
        Try(quest, report);
    }
}

} // namespace Play
