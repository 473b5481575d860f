#include "battle/flow/BattlePlayView.h"
#include "battle/session/BattleManager.h"
#include "engine/time/Clock.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/deck/DeckManager.h"
#include "features/deck/DeckModel.h"
#include "features/quest/QuestManager.h"
#include "features/quest/records/UserQuestModel.h"
#include "framework/LibraryManager.h"
#include "network/player/UserInfoModel.h"
#include "scenes/LoadSceneConst.h"
#include "tests/play/Beginning.h"
#include "tests/play/month/Pastimes.h"

#include <gtest/gtest.h>

#include <iostream>

namespace Play {
namespace {
using namespace CoreManager;

TEST(MonthTrial, DISABLED_Levels) {
    std::string stones = R"({"masterId": 4600000, "count": 9000})";
    for (int id : {4610000, 4620000, 4630000, 4640000, 4650000, 4660000})
        stones += ", {\"masterId\": " + std::to_string(id) + ", \"count\": 9000}";
    LocalServer server(ContentWith({{"user.json", "\"gold\": ", "\"gold\": 900"},
                                    {"items.json", R"({"masterId": 4600000, "count": 20})", stones}}));
    Regular me(server);
    me.LeaveOutStories();
    me.ComeBack(server.Clock().Now() + 3600);
    TakeRewards(me);
    Scout(me);
    auto& battles = *Core::Library<Battle::BattleManager>();
    auto& decks = *Core::Library<Deck::DeckManager>();
    auto& characters = *Core::Library<Character::CharacterManager>();
    const int offset = std::getenv("OFFSET") ? std::atoi(std::getenv("OFFSET")) : 0;
    for (const char* ids = std::getenv("QUESTS") ? std::getenv("QUESTS") : "100101-200308"; ids;
         ids = nullptr) {
        int from = 0, to = 0;
        std::sscanf(ids, "%d-%d", &from, &to);
        std::set<int> done;
        while (true) {
            Engine::Ptr<Quest::UserQuestModel> next;
            for (const auto& quest : Core::Library<Quest::QuestManager>()->GetUserQuests())
                if (quest->QuestId >= 100101 && quest->QuestId <= to && !done.contains(quest->QuestId) &&
                    (!next || quest->QuestId < next->QuestId))
                    next = quest;
            if (!next) return;
            const int id = next->QuestId;
            done.insert(id);
            const int level = std::max(1, next->Mst_QuestData->RecommendationLevel + offset);
            Engine::Clock::Pass(6 * 3600);
            me.Wait(0.1f);
            if (id >= from) {
                const auto team = Regular::Team();
                for (const auto& hero : team) {
                    while (hero->Level < level) {
                        if (hero->Level >= hero->MaxLevel()) {
                            if (hero->AwakeningCount >= hero->MaxAwakeningCount()) break;
                            me.Ask("awaken", [&](auto done) { characters.Awakening(hero->ObjectCd, done); });
                        }
                        me.Ask("raise", [&](auto done) {
                            characters.Fortify(hero->ObjectCd,
                                               std::min(level, hero->MaxLevel()) - hero->Level, done);
                        });
                    }
                }
                if (std::getenv("DRESS")) VisitSmith(me);
                me.Ask("deck", [&](auto done) {
                    decks.Update(Core::DeckType::QUEST, 1, Regular::CodesOf(team), done);
                });
                me.Ask("start", [&](auto done) { battles.StartBattle(id, 1, {}, done); });
                const double began = Engine::Clock::GameSeconds();
                const bool won = me.Fight(Gui::LoadSceneConst::BATTLE_LOAD);
                std::cout << id << "\tL" << level << "\tteam " << Regular::LevelOf(team) << " "
                          << Regular::StrengthOf(team) << "\t" << (won ? "won" : "LOST") << "\tlife "
                          << int(me.WorstLife * 100) << "%\t" << int(Engine::Clock::GameSeconds() - began)
                          << " s" << std::endl;
                if (won) continue;
            }
            me.Ask("start", [&](auto done) { battles.StartBattle(id, 1, {}, done); });
            me.Ask("end", [&](auto done) {
                battles.BattleEnd(Core::BattleResultStatus::WIN, false, decks.GetMainDeck()->CharacterCds(),
                                  {}, done);
            });
        }
    }
}
} // namespace
} // namespace Play
