#include "server/players/Missions.h"

#include "server/calls/Call.h"
#include "server/players/Belongings.h"
#include "server/players/Friendship.h"
#include "server/players/Growth.h"
#include "server/players/Pass.h"
#include "server/players/Presents.h"

#include <algorithm>
#include <functional>
#include <map>
#include <optional>
#include <set>

namespace Server {

namespace {

enum Kind { Normal = 1, Daily = 2, Event = 3 };
// Mission goals that depend on the player's current state, not on actions.
enum State { PlayerLevel = 201, Friends = 203, HighestLevel = 502, MostLoyal = 505, AllOthers = 900 };

const char* StepTable(const Json::Value& group) {
    switch (group["mission_kind"].asInt()) {
    case Daily:
        return "MissionDaily";
    case Event:
        return "MissionEvent";
    default:
        return "MissionNormal";
    }
}

bool IsOfToday(Call& call, const Json::Value& group) {
    return call.Clock.IsDayOfWeek(group["week_display"].asInt());
}

// The period for which the group's counts are valid. They restart in the next one.
std::string PeriodOf(Call& call, const Json::Value& group) {
    return group["mission_kind"].asInt() == Daily ? call.Clock.Today() : group["from_date"].asString();
}

const Json::Value& GroupOf(Call& call, const Json::Value& mission) {
    return call.Master.Find("mission", "MissionMain", "mission_base_id", mission["missionBaseId"]);
}

const Json::Value& StepOf(Call& call, const Json::Value& mission) {
    for (const Json::Value& step : call.Master.Table("mission", StepTable(GroupOf(call, mission))))
        if (step["mission_base_id"] == mission["missionBaseId"] &&
            step["mission_id"] == mission["missionId"] && step["mission_index"] == mission["missionIndex"])
            return step;
    return Json::Value::nullSingleton();
}

bool IsDone(const Json::Value& mission, const Json::Value& step) {
    return !step.isNull() && mission["clearCount"].asInt() >= step["mission_count"].asInt();
}

// Returns the title from a step's name. Some names also have the task below it.
std::string TitleOf(const Json::Value& step) {
    const std::string name = step["mission_name"].asString();
    return name.substr(0, name.find("：\n"));
}

void Add(Json::Value& count, int times) {
    count = Json::Int(std::min<int64_t>(count.asInt64() + times, 999'999'999));
}

// The player's missions while they are being updated. Changes are written once, by Close().
class MissionBook {
public:
    explicit MissionBook(Call& call)
        : m_call(call), m_missions(call.Player.Read("missions")), m_notes(call.Player.Read("missionNotes")) {
        if (!m_notes.isObject()) m_notes = Json::objectValue;
    }

    bool BeginDay() {
        const std::string today = m_call.Clock.Today();
        if (m_notes["day"] == today) return false;
        m_notes["day"] = today;
        return true;
    }

    void RefreshList() {
        Json::Value listed(Json::arrayValue);
        for (const Json::Value& group : m_call.Master.Table("mission", "MissionMain")) {
            const bool isOpen = m_call.IsOpen(group) && IsOfToday(m_call, group);
            const std::string period = isOpen ? PeriodOf(m_call, group) : "";
            Json::Value& note = m_notes[group["mission_base_id"].asString()];
            if (!isOpen || note["period"] != period) { // the group has ended or begins anew
                PayLeftovers(group);
                note = Json::objectValue;
                note["period"] = period;
            }
            if (isOpen) List(group, note["done"], listed);
        }
        m_missions = std::move(listed);
    }

    void Count(PlayerAction action, int times, int of) {
        for (Json::Value& mission : m_missions) {
            const Json::Value& step = StepOf(m_call, mission);
            if (step["mission_achieve"].asInt() != static_cast<int>(action)) continue;
            const int condition = step["mission_condition"].asInt(); // 0: none
            if (condition == 0 || condition == of) Add(mission["clearCount"], times);
        }
    }

    void Watch(int groupId, int missionId) {
        const auto isAsked = [&](const Json::Value& mission) {
            return mission["missionBaseId"] == groupId && mission["missionId"] == missionId &&
                   StepOf(m_call, mission)["mission_achieve"].asInt() ==
                       static_cast<int>(PlayerAction::VideoWatched);
        };
        if (std::ranges::none_of(m_missions, isAsked)) throw Refusal(Status::Expired);
        Count(PlayerAction::VideoWatched, /*times=*/1, /*of=*/0);
    }

    // Returns false if the mission isn't completed. A reward that was taken earlier counts as success, but
    // isn't given again.
    bool Take(const std::string& code) {
        for (Json::Value& mission : m_missions) {
            if (mission["missionCd"] != code) continue;
            const Json::Value& step = StepOf(m_call, mission);
            if (!IsDone(mission, step)) return false;
            Receive(m_call, step["mission_item_kind"].asInt(), step["mission_item_id"].asInt(),
                    step["mission_item_amount"].asInt());
            m_notes[mission["missionBaseId"].asString()]["done"][mission["missionId"].asString()] =
                mission["missionIndex"];
            Add(mission["receiveCount"], 1);
            // Prevents a second payment if the code is listed twice, or when the mission's day ends.
            mission["missionCd"] = "";
            mission["missionIndex"] = mission["missionIndex"].asInt() + 1;
            break;
        }
        return true;
    }

    // Updates the missions that depend on the player's state, then those that require all others.
    void Settle() {
        for (Json::Value& mission : m_missions)
            if (const std::optional<int> state = StateFor(StepOf(m_call, mission)))
                mission["clearCount"] = std::max(mission["clearCount"].asInt(), *state);
        for (Json::Value& mission : m_missions)
            if (StepOf(m_call, mission)["mission_achieve"].asInt() == AllOthers)
                mission["clearCount"] = CountOthers(GroupOf(m_call, mission));
    }

    void Close() {
        if (m_missions != m_call.Player.Read("missions")) m_call.Player.Change("missions") = m_missions;
        if (m_notes != m_call.Player.Read("missionNotes"))
            m_call.Player.ChangeUnsent("missionNotes") = m_notes;
    }

private:
    // Lists each mission with its first unrewarded step. The count carries over from step to step. If the
    // tables get a new step for a finished mission, the count starts from the last step's goal.
    void List(const Json::Value& group, const Json::Value& done, Json::Value& listed) const {
        std::set<int> listedIds;
        std::map<int, int> rewardedGoals; // the last rewarded step's goal, by mission
        for (const Json::Value& step : m_call.Master.Table("mission", StepTable(group))) {
            const int id = step["mission_id"].asInt();
            if (step["mission_base_id"] != group["mission_base_id"] || step["is_enable"].asInt() == 0)
                continue;
            const bool isRewarded =
                done.isObject() && step["mission_index"].asInt() <= done[std::to_string(id)].asInt();
            if (isRewarded) {
                rewardedGoals[id] = step["mission_count"].asInt();
                continue;
            }
            const bool isNextStep = listedIds.insert(id).second;
            if (!isNextStep) continue;
            Json::Value mission = KnownOrNew(group["mission_base_id"], id, rewardedGoals[id]);
            mission["missionIndex"] = step["mission_index"];
            mission["missionKind"] = group["mission_kind"];
            mission["missionCd"] = group["mission_base_id"].asString() + "-" + std::to_string(id) + "-" +
                                   step["mission_index"].asString();
            listed.append(std::move(mission));
        }
    }

    Json::Value KnownOrNew(const Json::Value& groupId, int id, int initialCount) const {
        for (const Json::Value& mission : m_missions)
            if (mission["missionBaseId"] == groupId && mission["missionId"] == id) return mission;
        Json::Value mission;
        mission["missionBaseId"] = groupId;
        mission["missionId"] = id;
        mission["clearCount"] = initialCount;
        mission["receiveCount"] = 0;
        return mission;
    }

    // Removes the group's missions. Rewards that were earned but not collected are sent as presents.
    void PayLeftovers(const Json::Value& group) {
        Json::Value others(Json::arrayValue);
        for (const Json::Value& mission : m_missions) {
            if (mission["missionBaseId"] != group["mission_base_id"]) {
                others.append(mission);
                continue;
            }
            for (const Json::Value& step : m_call.Master.Table("mission", StepTable(group))) {
                const bool isOfMission = step["mission_base_id"] == group["mission_base_id"] &&
                                         step["mission_id"] == mission["missionId"];
                const bool isUnrewarded = step["mission_index"] >= mission["missionIndex"];
                if (!isOfMission || !isUnrewarded || step["is_enable"].asInt() == 0 || !IsDone(mission, step))
                    continue;
                SendPresent(m_call, step["mission_item_kind"].asInt(), step["mission_item_id"].asInt(),
                            step["mission_item_amount"].asInt(), Reason::Mission, TitleOf(step));
            }
        }
        m_missions = std::move(others);
    }

    std::optional<int> StateFor(const Json::Value& step) {
        switch (step["mission_achieve"].asInt()) {
        case PlayerLevel:
            return m_call.Player.Read("user")["level"].asInt();
        case Friends:
            return CountFriends(m_call.Player);
        case HighestLevel: {
            int highest = 0;
            for (const Json::Value& character : m_call.Player.Read("characters"))
                highest = std::max(highest, character["level"].asInt());
            return highest;
        }
        case MostLoyal:
            return CountLoyal();
        default:
            return std::nullopt;
        }
    }

    // A character that has once reached full loyalty counts for good, because the next awakening raises the
    // maximum.
    int CountLoyal() {
        Json::Value& loyal = m_notes["loyal"];
        for (const Json::Value& character : m_call.Player.Read("characters"))
            if (character["loyalty"].asInt() >= MaxLoyaltyOf(m_call, character))
                loyal[character["objectCd"].asString()] = 1;
        return static_cast<int>(loyal.size());
    }

    // For a daily mission, "others" are the missions of all of today's groups.
    int CountOthers(const Json::Value& group) const {
        if (group["mission_kind"].asInt() != Daily) return CountDone(group);
        int count = 0;
        for (const Json::Value& other : m_call.Master.Table("mission", "MissionMain"))
            if (other["mission_kind"].asInt() == Daily && IsOfToday(m_call, other)) count += CountDone(other);
        return count;
    }

    // Counts the completed steps of the group's other missions, rewarded or not.
    int CountDone(const Json::Value& group) const {
        const Json::Value& id = group["mission_base_id"];
        const Json::Value rewarded = m_notes[id.asString()].get("done", Json::objectValue);
        int count = 0;
        for (const Json::Value& step : m_call.Master.Table("mission", StepTable(group))) {
            if (step["mission_base_id"] != id || step["is_enable"].asInt() == 0 ||
                step["mission_achieve"].asInt() == AllOthers)
                continue;
            const Json::Value& missionId = step["mission_id"];
            const auto completesStep = [&](const Json::Value& mission) {
                return mission["missionBaseId"] == id && mission["missionId"] == missionId &&
                       IsDone(mission, step);
            };
            const bool isRewarded = step["mission_index"].asInt() <= rewarded[missionId.asString()].asInt();
            if (isRewarded || std::ranges::any_of(m_missions, completesStep)) ++count;
        }
        return count;
    }

    Call& m_call;
    Json::Value m_missions;
    // For each group, its "period" and, as "done", the last rewarded step of each mission. Also the "day" of
    // the last update and the "loyal" characters.
    Json::Value m_notes;
};

void Update(Call& call, const std::function<void(MissionBook&)>& change) {
    MissionBook book(call);
    const bool isNewDay = book.BeginDay();
    book.RefreshList();
    if (isNewDay) {
        book.Count(PlayerAction::NewDay, /*times=*/1, /*of=*/0);
        CountForPass(call, PlayerAction::NewDay, /*times=*/1);
    }
    change(book);
    book.Settle();
    book.Close();
}

} // namespace

void Count(Call& call, PlayerAction action, int times, int of) {
    Update(call, [&](MissionBook& book) { book.Count(action, times, of); });
    CountForPass(call, action, times);
}

void UpdateMissions(Call& call) {
    Update(call, [](MissionBook&) {});
}

// Pays the missions as the player last saw them, before updating the list: the day may have ended since.
void ReceiveMissions(Call& call, const std::vector<std::string>& codes) {
    bool isAnyDone = false;
    MissionBook lastSeen(call);
    for (const std::string& code : codes)
        if (lastSeen.Take(code)) isAnyDone = true;
    lastSeen.Close();
    UpdateMissions(call);
    if (!isAnyDone) throw Refusal(Status::Expired);
}

void WatchForMission(Call& call, int groupId, int missionId) {
    Update(call, [&](MissionBook& book) { book.Watch(groupId, missionId); });
    CountForPass(call, PlayerAction::VideoWatched, /*times=*/1);
}

} // namespace Server
