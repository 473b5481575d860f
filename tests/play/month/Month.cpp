#include "tests/play/month/Month.h"

#include "features/character/records/UserCharacterModel.h"
#include "features/character/records/UserEquipSkillModel.h"
#include "features/dungeon/DungeonManager.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/item/records/ItemMasterModel.h"
#include "features/item/records/UserItemModel.h"
#include "features/mission/MissionManager.h"
#include "features/quest/QuestManager.h"
#include "features/quest/records/UserQuestModel.h"
#include "features/town/records/UserFacilityModel.h"
#include "features/town/records/UserTownModel.h"
#include "framework/LibraryManager.h"
#include "player/PlayerModel.h"
#include "player/UserInfoModel.h"
#include "scenes/LoadSceneHelper.h"
#include "tests/play/month/Pastimes.h"

#include <algorithm>
#include <ostream>

namespace Play {

namespace {

struct Progress {
    int Story = 0, Hard = 0, Special = 0;
};

Progress CountCleared() {
    Progress sum;
    for (const auto& quest : Core::Library<CoreManager::Quest::QuestManager>()->GetUserQuests())
        if (quest->IsClear())
            ++(quest->QuestId < 200000 ? sum.Story : quest->QuestId < 300000 ? sum.Hard : sum.Special);
    return sum;
}

int HighestBuilding() {
    int level = 0;
    for (const auto& building : Regular::Belongings().UserFacilities)
        level = std::max(level, building->Level);
    return level;
}

} // namespace

void Month::ReportProblem(const std::string& pastime, const std::string& trouble) {
    if (!m_troubles.insert(pastime + trouble.substr(0, 60)).second) return;
    m_report << "! " << pastime << ": " << trouble << std::endl;
    m_me.SavePicture("Month-" + std::to_string(m_day) + "-" + pastime);
}

void Month::Try(const std::string& pastime, const std::function<void()>& play) {
    try {
        play();
    } catch (const std::exception& trouble) {
        ReportProblem(pastime, trouble.what());
        Gui::LoadSceneHelper::ReturnToTitle();
        m_me.ComeHome();
    }
    for (const std::string& error : m_me.TakeErrors()) ReportProblem(pastime, error);
}

void Month::Visit() {
    const std::pair<const char*, void (*)(Regular&)> pastimes[] = {
        {"town", GoThroughTown},
        {"friends", MeetFriends},
        {"videos", WatchVideos},
        {"rewards", TakeRewards},
        {"explorations", SendOut},
        {"scouting", Scout},
        {"exchange", TradeIn},
        {"vote", Vote},
        {"strengthening", Strengthen},
        {"smithy", VisitSmith},
        {"event boss", FightEventBoss},
        {"quests", nullptr},
        {"arena", FightInArena},
        {"raid", FightRaid},
        {"labyrinth", GoIntoLabyrinth},
        {"rewards", TakeRewards},
        {"scouting", Scout},
        {"strengthening", Strengthen},
    };
    for (const auto& [name, play] : pastimes)
        Try(name, [&, play = play] { play ? play(m_me) : m_quests.Play(m_me, m_day); });
}

int Month::CountNewAchievements() {
    const size_t before = m_reached.size();
    const auto reach = [&](const char* what, int id, int level = 0) {
        m_reached.insert(what + std::to_string(id) + "/" + std::to_string(level));
    };
    const auto& mine = Regular::Belongings();
    for (const auto& quest : Core::Library<CoreManager::Quest::QuestManager>()->GetUserQuests())
        if (quest->IsClear()) reach("quest", quest->QuestId);
    for (const auto& hero : mine.UserCharacters) reach("hero", hero->MasterId, hero->AwakeningCount);
    for (const auto& piece : mine.UserEquipments) reach("piece", piece->MasterId);
    for (const auto& building : mine.UserFacilities) reach("building", building->FacilityId, building->Level);
    for (const auto& skill : mine.UserEquipSkills) reach("skill", skill->MasterId);
    for (const auto& mission : Core::Library<CoreManager::Mission::MissionManager>()->GetNormalMissions())
        reach("mission", mission->MissionBaseId, mission->MissionId);
    const auto labyrinth = Core::Library<CoreManager::BattleContents::DungeonManager>()->GetDungeonData();
    if (labyrinth && labyrinth->UserDungeon) reach("floor", labyrinth->UserDungeon->DeepestFloor);
    reach("town", mine.UserTown->TownLevel);
    return static_cast<int>(m_reached.size() - before);
}

void Month::ReportDay() {
    const auto& purse = Regular::UserInfo();
    const Progress cleared = CountCleared();
    const auto team = Regular::Team();
    m_report << m_day << '\t' << purse.Level << '\t' << Regular::LevelOf(team) << '\t'
             << Regular::StrengthOf(team) << '\t' << cleared.Story << '\t' << cleared.Hard << '\t'
             << cleared.Special << '\t' << purse.TotalGem() << '\t' << purse.Gold << '\t' << purse.Stamina()
             << '\t' << Regular::Belongings().UserCharacters.size() << '\t'
             << Regular::Belongings().UserTown->TownLevel << '\t' << HighestBuilding() << '\t'
             << CountNewAchievements() << std::endl;
}

void Month::ReportQuests() {
    m_report << "\nquest\tfor level\tfirst day\twon on day\tlost\tlast level\tname\n";
    for (const auto& [id, tries] : m_quests.All())
        m_report << id << '\t' << tries.RecommendedLevel << '\t' << tries.FirstDay << '\t' << tries.WonDay
                 << '\t' << tries.Lost << '\t' << tries.Level << '\t' << tries.Name << '\n';
}

void Month::ReportAccount() {
    m_report << "\ntimes\tsilver\tcrystals\ttickets\tfor\n";
    for (const auto& [purpose, sums] : m_me.Account)
        m_report << sums.Times << '\t' << sums.Silver << '\t' << sums.Crystals << '\t' << sums.Tickets << '\t'
                 << purpose << '\n';
}

void Month::ReportLeftovers() {
    m_report << "\nleft\tof\n";
    for (const auto& item : Regular::Belongings().UserItems)
        if (item->Count > 0 && item->MainMaster)
            m_report << item->Count << '\t' << item->MainMaster->ItemName << '\n';
    m_report << "\nreached\tof\tfor the mission\n";
    const auto missions = Core::Library<CoreManager::Mission::MissionManager>();
    for (const auto& list : {missions->GetNormalMissions(), missions->GetEventMissions()})
        for (const auto& mission : list)
            m_report << mission->ClearCount << '\t' << mission->MissionCount() << '\t'
                     << mission->MissionText() << '\n';
}

void Month::Run(int days) {
    constexpr int64_t Hour = 3600, FirstVisit = 7 * Hour, LastVisit = 23 * Hour, Japan = 9 * Hour;
    const int64_t morning = m_me.Server.Clock().Now() / (24 * Hour) * 24 * Hour - Japan;
    m_me.RemoveStories();
    m_report << "day\trank\tteam\tstrength\tstory\thard\tother\t"
                "crystals\tsilver\tstamina\tpeople\ttown\tbuilding\tnew\n";
    for (m_day = 1; m_day <= days; ++m_day) {
        for (int visit = 0; visit < m_visitsADay; ++visit) {
            const int64_t pause = (LastVisit - FirstVisit) / std::max(m_visitsADay - 1, 1);
            m_me.ComeBack(morning + m_day * 24 * Hour + FirstVisit + visit * pause);
            Visit();
        }
        ReportDay();
    }
    ReportQuests();
    ReportAccount();
    ReportLeftovers();
}

} // namespace Play
