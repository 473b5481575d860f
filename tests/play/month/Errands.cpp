#include "engine/time/Clock.h"
#include "features/advertising/AdvertisingManager.h"
#include "features/advertising/records/AdvertisingRecords.h"
#include "features/battlePass/BattlePassManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/deck/DeckManager.h"
#include "features/expedition/ExpeditionManager.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "features/friend/FriendManager.h"
#include "features/mission/MissionManager.h"
#include "features/present/PresentManager.h"
#include "features/present/records/UserPresentModel.h"
#include "features/quest/QuestManager.h"
#include "features/town/TownManager.h"
#include "features/town/records/UserTownUnitModel.h"
#include "framework/LibraryManager.h"
#include "player/PlayerModel.h"
#include "player/UserInfoModel.h"
#include "tests/play/month/Pastimes.h"

namespace Play {

using namespace CoreManager;

namespace {

bool IsFood(const Present::UserPresentModel& present) { // or drink, which is consumed on receipt
    return static_cast<int>(present.ItemKind) / 10 == static_cast<int>(Core::ItemType::Recovery) / 10;
}

void ReceiveMissions(Regular& me) {
    auto& missions = *Core::Library<Mission::MissionManager>();
    for (const auto& list :
         {missions.GetDailyMissions(me.Server.Clock().Weekday()), missions.GetNormalMissions()})
        for (const auto& mission : list)
            if (mission->IsCmMission() && !mission->IsReceivable())
                me.Ask("ミッションの動画", [&](auto done) {
                    missions.AchieveAdvertisingMission(mission->MissionBaseId, mission->MissionId, done);
                });
    for (auto ready = missions.GetReceivableMissions(); !ready.empty();
         ready = missions.GetReceivableMissions()) {
        Regular::Codes codes;
        for (const auto& mission : ready) codes.push_back(mission->MissionCd);
        me.Ask("ミッション", [&](auto done) { missions.Receive(codes, done); });
    }
}

void ReceivePass(Regular& me) {
    auto& pass = *Core::Library<BattlePass::BattlePassManager>();
    me.Ask("バトルパス", [&](auto done) { pass.GetBattlePassData(done); });
}

void ReceivePresents(Regular& me) {
    constexpr size_t AtOnce = 20;
    auto& box = *Core::Library<Present::PresentManager>();
    for (bool isTaken = true; isTaken;) {
        Regular::Codes codes;
        for (const auto& present : box.GetReceiveableUserPresents(false))
            if (!IsFood(*present) && codes.size() < AtOnce) codes.push_back(present->ObjectCd);
        if (codes.empty()) return;
        me.Ask("プレゼント", [&](auto done) {
            box.Receive(codes, [&isTaken, done](bool isSuccess) {
                isTaken = isSuccess;
                done();
            });
        });
    }
    throw std::runtime_error("the server refuses the presents");
}

} // namespace

void GoThroughTown(Regular& me) {
    auto& town = *Core::Library<Town::TownManager>();
    me.Ask("町を見る", [&](auto done) { town.GetUserTownData(done); });
    if (town.GetCollectableGold() > 0) me.Ask("町の銀貨", [&](auto done) { town.CollectGold(done, done); });
    Regular::Codes hearts, ideas;
    for (const auto& walker : Regular::Belongings().UserTownUnits)
        if (walker->ActionType() == Town::TownUnitActionType::FEALTY_UP_SELF)
            hearts.push_back(walker->CharacterCd);
        else if (walker->ActionType() != Town::TownUnitActionType::NONE)
            ideas.push_back(walker->CharacterCd);
    if (!hearts.empty()) me.Ask("町のハート", [&](auto done) { town.Collect({}, hearts, done, done); });
    for (const std::string& code : ideas)
        me.Ask("町の提案", [&](auto done) { town.Proposal(code, done, done); });
}

void MeetFriends(Regular& me) {
    auto& friends = *Core::Library<Friend::FriendManager>();
    me.Ask("盟友を見る", [&](auto done) { friends.UpdateUserData(done); });
    Regular::Codes asking, toGreet;
    for (const auto& person : friends.UnapprovedFriends) asking.push_back(person->UserCd);
    if (!asking.empty()) me.Ask("盟友になる", [&](auto done) { friends.Approve(asking, done); });
    for (const auto& person : friends.ApprovedFriends)
        if (Friend::FriendManager::IsAvailableGreet(person->LastGreetDate)) toGreet.push_back(person->UserCd);
    if (!toGreet.empty()) me.Ask("あいさつ", [&](auto done) { friends.Greet(toGreet, done); });
    me.Ask("あいさつを受ける", [&](auto done) { friends.ReceiveGreet(done); });
}

void WatchVideos(Regular& me) {
    auto& videos = *Core::Library<Advertising::AdvertisingManager>();
    Engine::Ptr<Advertising::AdvertisingDataModel> data;
    me.Ask("動画を見る", [&](auto done) {
        videos.GetHomeData([&data, done](const auto& answer) {
            data = answer;
            done();
        });
    });
    if (data && data->ReceivableDate.empty())
        me.Ask("動画", [&](auto done) { videos.GetWatchReward(data->MasterId, done); });
}

void TakeRewards(Regular& me) {
    ReceiveMissions(me);
    ReceivePass(me);
    ReceivePresents(me);
}

bool Eat(Regular& me) {
    auto& box = *Core::Library<Present::PresentManager>();
    for (const auto& present : box.GetReceiveableUserPresents(false)) {
        if (present->ItemKind != Core::ItemType::RecoveryStamina) continue;
        me.Ask("食べる", [&](auto done) { box.Receive({present->ObjectCd}, done); });
        return true;
    }
    return false;
}

void SendOut(Regular& me) {
    auto& journeys = *Core::Library<Expedition::ExpeditionManager>();
    if (journeys.IsAnyBack()) me.Ask("探索", [&](auto done) { journeys.CollectEnd(done); });
    auto places = journeys.GetExpeditionMasters();
    std::ranges::reverse(places); // the last are the best
    for (const auto& place : places) {
        const auto journey = journeys.GetUserExpedition(place->ExpeditionId);
        const auto way = Core::Library<Quest::QuestManager>()->GetUserQuestData(place->OpenQuestId);
        const int price = journeys.GetExpeditionStartGold(*place);
        if (!journey || !journey->StartDate.empty() || !way || !way->IsClear() ||
            price > Regular::UserInfo().Gold / 4)
            continue;
        Regular::Heroes free = Regular::Strongest(1000);
        const Regular::Heroes team = Regular::Team();
        std::erase_if(free, [&](const Regular::Hero& hero) {
            return std::ranges::find(team, hero) != team.end() ||
                   Core::Library<Deck::DeckManager>()->IsDeckMember(hero->ObjectCd);
        });
        if (free.size() < 5) return;
        free.resize(5);
        me.Ask("探索に出す",
               [&](auto done) { journeys.Start(place->ExpeditionId, Regular::CodesOf(free), done); });
    }
}

} // namespace Play
