#include "battle/session/BossBattleManager.h"
#include "features/battleContents/BattleContentsManager.h"
#include "features/deck/DeckManager.h"
#include "features/deck/DeckModel.h"
#include "features/dungeon/DungeonManager.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/quest/QuestManager.h"
#include "features/raid/RaidManager.h"
#include "framework/LibraryManager.h"
#include "player/UserInfoModel.h"
#include "scenes/LoadSceneConst.h"
#include "tests/play/month/Pastimes.h"

namespace Play {

using namespace CoreManager;
using BattleContents::BattleAreaType;
using Gui::LoadSceneConst;

namespace {

bool IsOpen(Regular& me, BattleAreaType area) {
    auto& areas = *Core::Library<BattleContents::BattleContentsManager>();
    me.Ask("闘技場を見る", [&](auto done) { areas.GetBattleContents(done); });
    return areas.IsOpenBattleArea(area);
}

void Count(Regular& me, const std::string& fight, bool isWon) {
    me.Do(fight + (isWon ? "に勝つ" : "に負ける"), [] {});
}

} // namespace

void FightInArena(Regular& me) {
    if (!IsOpen(me, BattleAreaType::PLAYER_BATTLE)) return;
    auto& arena = *Core::Library<PlayerBattle::PlayerBattleManager>();
    me.Ask("武闘会を見る", [&](auto done) { arena.GetOpenList(done); });
    if (arena.playerBattleList.empty()) return;
    const auto contest = arena.playerBattleList.front();
    const int area = contest->PlayerBattleAreaId;
    const auto isRunning = [&] {
        const auto now = Server::ServerClock::DateText(me.Server.Clock().Now());
        return contest->FromDate <= now && now <= contest->ToDate;
    };
    const auto points = [&] {
        return contest->IsRanked() ? Regular::UserInfo().PlayerRankBattlePoint()
                                   : Regular::UserInfo().PlayerBattlePoint();
    };
    if (!isRunning() || points() == 0) return;
    const auto fighters = Regular::CodesOf(contest->HasRounds() ? Regular::Strongest(15) : Regular::Team());
    me.Ask("武闘会の部隊", [&](auto done) { arena.UpdateDeck(area, fighters, done); });
    while (points() > 0) {
        bool isOn = false; // the server may restore a point a moment later than the game
        me.Ask("武闘会", [&](auto done) {
            arena.PlayerBattleStart(area, [&isOn, done](int32_t, const auto& session) {
                isOn = session != nullptr;
                done();
            });
        });
        if (!isOn) return;
        Count(me, "武闘会", me.Fight(LoadSceneConst::PLAYER_BATTLE));
    }
}

void FightRaid(Regular& me) {
    auto& raids = *Core::Library<Raid::RaidManager>();
    const bool isInTeams = IsOpen(me, BattleAreaType::RAID_GROUP);
    if (!isInTeams && !IsOpen(me, BattleAreaType::RAID)) return;
    if (isInTeams) me.Ask("災凶戦の拠点", [&](auto done) { raids.RequestGetRaidTeamData(done); });
    while (Regular::UserInfo().RaidPoint() > 0) {
        Engine::Ptr<Raid::RaidBossStatusModel> boss;
        me.Ask("災凶戦を見る", [&](auto done) {
            raids.GetRaidStatus([&boss, done](const auto& status) {
                boss = status->BossStatusList.front();
                done();
            });
        });
        int refusal = 0;
        me.Ask("災凶戦", [&](auto done) {
            raids.StartRaidBossBattle(*boss, Core::Library<Deck::DeckManager>()->GetMainDeck(), done,
                                      [&refusal, done](int32_t status) {
                                          refusal = status;
                                          done();
                                      });
        });
        if (refusal != 0) return;
        // All players share the boss: most fights end when the time is up, and only the damage counts.
        const bool isBeaten = me.Fight(LoadSceneConst::BATTLE_LOAD);
        me.Do(isBeaten              ? "災凶戦のボスを討つ"
              : me.LowestHealth > 0 ? "災凶戦を戦いぬく"
                                    : "災凶戦で全滅",
              [] {});
    }
}

void GoIntoLabyrinth(Regular& me) {
    if (!IsOpen(me, BattleAreaType::DUNGEON)) return;
    auto& labyrinth = *Core::Library<BattleContents::DungeonManager>();
    const auto data = [&] { return labyrinth.GetDungeonData(); };
    me.Ask("地下迷宮を見る", [&](auto done) { labyrinth.GetOpenData(done); });
    const int id = data()->DungeonId;
    const auto run = [&] { return data()->UserDungeon; };
    if (!run() || run()->Floor == 0) {
        if (Regular::CountOf(data()->CostItemId) < data()->CostItemCount) return;
        const int floor = run() ? std::max(run()->DeepestFloor, 1) : 1;
        me.Ask("地下迷宮に入る", [&](auto done) { labyrinth.Enter(id, floor, done); });
    }
    while (run()->Status != BattleContents::DungeonPlayStatus::ALL_CLEAR) {
        if (!run()->SelectableSquares.empty()) {
            const auto square = run()->SelectableSquares.front();
            me.Ask("地下迷宮を進む",
                   [&](auto done) { labyrinth.SelectSquare(id, square->SquareNum, square->Position, done); });
        }
        Regular::Heroes standing = Regular::Strongest(1000);
        std::erase_if(standing,
                      [&](const Regular::Hero& hero) { return labyrinth.GetHpGauge(*hero) < 0.3f; });
        if (standing.empty()) break;
        standing.resize(std::min<size_t>(standing.size(), 5));
        const int square = run()->Squares.back()->SquareNum;
        me.Ask("地下迷宮", [&](auto done) {
            labyrinth.StartBattle(id, square, Engine::MakePtr<Deck::DeckModel>(1, standing), done);
        });
        const bool isWon = me.Fight(LoadSceneConst::BATTLE_LOAD);
        Count(me, "地下迷宮", isWon);
        if (!isWon) break;
    }
    me.Ask("地下迷宮を出る", [&](auto done) { labyrinth.Retire(id, done); });
}

void FightEventBoss(Regular& me) {
    const auto isPossible = [](const Quest::UserQuestModel& quest) {
        const auto& row = *quest.Mst_QuestData;
        return quest.IsBossEvent() && quest.Mst_QuestAreaData->IsOpenNow() &&
               Regular::CountOf(row.SortieItemId) >= row.SortieItemCount &&
               Regular::UserInfo().Stamina() >= row.Stamina;
    };
    for (const auto& quest : Core::Library<Quest::QuestManager>()->GetUserQuests())
        for (int fights = 0; fights < 2 && isPossible(*quest); ++fights) {
            const int area = quest->Mst_QuestData->AreaId;
            me.Ask("嵐の主の部隊", [&](auto done) {
                Core::Library<Deck::DeckManager>()->Update(Core::DeckType::BOSS_EVENT, area,
                                                           Regular::CodesOf(Regular::Strongest(10)), done);
            });
            me.Ask("嵐の主", [&](auto done) {
                Core::Library<BossBattle::BossBattleManager>()->Start(quest->QuestId, area, done);
            });
            Count(me, "嵐の主", me.Fight(LoadSceneConst::BATTLE_LOAD));
        }
}

} // namespace Play
