#include "tests/play/month/Quests.h"

#include "battle/session/BattleManager.h"
#include "features/deck/DeckManager.h"
#include "features/deck/DeckModel.h"
#include "features/quest/QuestManager.h"
#include "features/quest/screens/QuestChecks.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadSceneConst.h"
#include "tests/play/month/Pastimes.h"

#include <cmath>

namespace Play {

using namespace CoreManager;
using CoreManager::Quest::QuestManager;
using CoreManager::Quest::UserQuestModel;

namespace {

constexpr int MainDeck = 1;

Battle::BattleManager& Fights() {
    return *Core::Library<Battle::BattleManager>();
}

void GoWithTheBest(Regular& me) {
    auto& decks = *Core::Library<Deck::DeckManager>();
    const auto team = Regular::CodesOf(Regular::Team());
    if (decks.GetMainDeck()->CharacterCds() != team)
        me.Ask("部隊", [&](auto done) { decks.Update(Core::DeckType::QUEST, MainDeck, team, done); });
}

int StarsOf(const UserQuestModel& quest) {
    return quest.FirstClearFlg + quest.DownClearFlg + quest.NoDownClearFlg;
}

bool IsOpen(const UserQuestModel& quest, int weekday) {
    constexpr int EveryDay = 9;
    const auto& area = quest.Mst_QuestAreaData;
    return quest.Mst_QuestData && area && area->IsOpenNow() && !quest.IsBossEvent() &&
           quest.CanPlayMoreOfToday() && (area->DayOfWeek == EveryDay || area->DayOfWeek == weekday);
}

// Tickets win a quest without a fight, if it has been won with all stars before.
bool HasTicketFor(const UserQuestModel& quest) {
    return quest.Mst_QuestData->IsSkip() && quest.CanSkipMoreOfToday() &&
           Regular::CountOf(quest.Mst_QuestData->SkipItemId) > 0;
}

void UseTicket(Regular& me, int32_t questId) {
    me.Do("クエスト", [&] {
        GoWithTheBest(me);
        me.Ask("連戦券で勝つ", [&](auto done) {
            Fights().BattleSkip(Core::BattleResultStatus::WIN, questId, MainDeck, 1, {},
                                [done](const auto&) { done(); });
        });
    });
}

} // namespace

bool Quests::Fight(Regular& me, int32_t questId) {
    bool isWon = false;
    me.Do("クエスト", [&] {
        GoWithTheBest(me);
        me.Ask("出撃", [&](auto done) { Fights().StartBattle(questId, MainDeck, {}, done); });
        isWon = me.Fight(Gui::LoadSceneConst::BATTLE_LOAD);
    });
    return isWon;
}

void Quests::Repeat(Regular& me, int32_t questId) {
    me.Do("クエスト", [&] {
        GoWithTheBest(me);
        me.Ask("出撃", [&](auto done) { Fights().StartBattle(questId, MainDeck, {}, done); });
        me.Ask("勝利", [&](auto done) {
            const auto team = Core::Library<Deck::DeckManager>()->GetMainDeck()->CharacterCds();
            Fights().BattleEnd(Core::BattleResultStatus::WIN, false, team, {}, done);
        });
    });
}

Quests::Priority Quests::PriorityOf(const UserQuestModel& quest) const {
    const int level = quest.Mst_QuestData->RecommendationLevel;
    if (quest.IsPerfectClear())
        return Priority(quest.Mst_QuestAreaData->Category == Core::QuestCategory::Normal ? 0 : 1, level);
    const auto known = m_attempts.find(quest.QuestId);
    if (known != m_attempts.end() && known->second.IsUseless &&
        Regular::StrengthOf(Regular::Team()) < known->second.Strength * 1.08)
        return NotNow;
    return Priority(quest.IsClear() ? 2 : 3, -level);
}

Quests::Quest Quests::Choose(int weekday) const {
    Quest best;
    Priority most = NotNow;
    for (const Quest& quest : Core::Library<QuestManager>()->GetUserQuests())
        if (IsOpen(*quest, weekday))
            if (const Priority priority = PriorityOf(*quest); priority > most) {
                best = quest;
                most = priority;
            }
    return best;
}

void Quests::FightFor(Regular& me, const Quest& quest, int day) {
    const int32_t id = quest->QuestId;
    const int stars = StarsOf(*quest);
    Attempts& attempts = m_attempts[id];
    if (attempts.FirstDay == 0)
        attempts = {.Name = quest->Mst_QuestData->QuestName,
                    .RecommendedLevel = quest->Mst_QuestData->RecommendationLevel,
                    .FirstDay = day};
    attempts.Level = Regular::LevelOf(Regular::Team());
    attempts.Strength = Regular::StrengthOf(Regular::Team());
    const bool isWon = Fight(me, id);
    if (!isWon) ++attempts.Lost;
    if (isWon && attempts.WonDay == 0) attempts.WonDay = day;
    attempts.IsUseless = StarsOf(*Core::Library<QuestManager>()->GetUserQuestData(id)) == stars;
}

void Quests::Play(Regular& me, int day) {
    while (true) {
        const Quest quest = Choose(me.Server.Clock().Weekday());
        if (!quest) return;
        while (!Gui::Quest::QuestChecks::HaveEnoughStamina(*quest))
            if (!Eat(me)) return;
        if (quest->IsPerfectClear() && HasTicketFor(*quest))
            UseTicket(me, quest->QuestId);
        else if (quest->IsPerfectClear())
            Repeat(me, quest->QuestId);
        else
            FightFor(me, quest, day);
        Strengthen(me);
    }
}

} // namespace Play
