#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Belongings.h"
#include "server/players/Growth.h"
#include "server/players/ItemKind.h"
#include "server/players/Lineup.h"
#include "server/players/Missions.h"
#include "server/players/Presents.h"

#include <array>
#include <iomanip>
#include <sstream>

namespace Server {

namespace {

enum CardStatus { Plain = 0, New = 1, Again = 2 };
enum DiscountType { First = 1 };

constexpr int MaxTickets = 10; // at once
constexpr int MaxStars = 6;

// The server's notes on what a player has drawn.
constexpr char Plays[] = "gachaPlays";

const Json::Value& GachaOf(Call& call, int gachaId) {
    return call.Master.Find("gacha", "GachaMain", "gachaId", gachaId);
}

// How often a button was pressed, in total and today.
struct Presses {
    int Ever = 0, Today = 0;
};
Presses PressesOf(Call& call, const Json::Value& button) {
    for (const Json::Value& note : call.Player.Read(Plays))
        if (note["gachaId"] == button["gachaId"] && note["buttonId"] == button["buttonId"])
            return {note["ever"].asInt(),
                    note["day"].asString() == call.Clock.Today() ? note["today"].asInt() : 0};
    return {};
}

void NotePresses(Call& call, const Json::Value& button, int count) {
    const Presses before = PressesOf(call, button);
    Json::Value& notes = call.Player.ChangeUnsent(Plays);
    Json::Value* note = nullptr;
    for (Json::Value& one : notes)
        if (one["gachaId"] == button["gachaId"] && one["buttonId"] == button["buttonId"]) note = &one;
    if (!note) note = &notes.append(Json::objectValue);
    (*note)["gachaId"] = button["gachaId"];
    (*note)["buttonId"] = button["buttonId"];
    (*note)["ever"] = before.Ever + count;
    (*note)["today"] = before.Today + count;
    (*note)["day"] = call.Clock.Today();
}

// A gacha limited to some hours starts separately for each player, when they first look at it.
bool IsOpen(Call& call, const Json::Value& gacha) {
    if (gacha.isNull() || !call.IsOpen(gacha, "fromDate", "toDate")) return false;
    if (gacha["hours"].asInt() == 0) return true;
    if (const Json::Value* limit = call.Player.Find("gachaLimits", "gachaId", gacha["gachaId"]))
        return call.IsOpen(*limit, "startDate", "endDate");
    Json::Value limit;
    limit["gachaId"] = gacha["gachaId"];
    limit["startDate"] = call.Clock.DateText();
    limit["endDate"] = ServerClock::DateText(call.Clock.Now() + gacha["hours"].asInt() * 3600);
    call.Player.Change("gachaLimits").append(limit);
    return true;
}

// Returns the next step of a step-up gacha: the first that was drawn less often than the one before it.
int NextStep(Call& call, const Json::Value& gachaId) {
    int before = -1;
    for (const Json::Value& button : call.Master.Table("gacha", "GachaButton")) {
        if (button["gachaId"] != gachaId || button["step"].asInt() == 0) continue;
        const int ever = PressesOf(call, button).Ever;
        if (before >= 0 && ever < before) return button["step"].asInt();
        before = ever;
    }
    return 1;
}

bool IsOffered(Call& call, const Json::Value& button) {
    const int most = button["mostPlays"].asInt();
    if (most > 0 && PressesOf(call, button).Ever >= most) return false;
    const int step = button["step"].asInt();
    return step == 0 || step == NextStep(call, button["gachaId"]);
}

bool IsReady(Call& call, const Json::Value& button) {
    const int most = button["mostPlaysADay"].asInt();
    return most == 0 || PressesOf(call, button).Today < most;
}

int DiscountedPriceOf(Call& call, const Json::Value& button) {
    const bool isOver = button["discountType"].asInt() == First && PressesOf(call, button).Ever > 0;
    return button[isOver ? "costItemCount" : "discountCostItemCount"].asInt();
}

Lineup LineupOf(Call& call, const Json::Value& button) {
    const Json::Value& own = button["lineupId"];
    return Lineup(call.Master,
                  (own.asInt() ? own : GachaOf(call, button["gachaId"].asInt())["lineupId"]).asInt());
}

// The list of open gachas

void GetList(Call& call) {
    for (const char* list : {"gacha", "buttons", "banners"}) call.Reply[list] = Json::arrayValue;
    for (const Json::Value& gacha : call.Master.Table("gacha", "GachaMain")) {
        if (!IsOpen(call, gacha)) continue;
        call.Reply["gacha"].append(gacha);
        for (const Json::Value& row : call.Master.Table("gacha", "GachaButton")) {
            if (row["gachaId"] != gacha["gachaId"] || !IsOffered(call, row)) continue;
            Json::Value& button = call.Reply["buttons"].append(row);
            button["discountCostItemCount"] = DiscountedPriceOf(call, row);
            button["playCount"] = PressesOf(call, row).Ever;
            button["enable"] = IsReady(call, row) ? 1 : 0;
        }
        for (const Json::Value& banner : call.Master.Table("gacha", "GachaBanner"))
            if (banner["gachaId"] == gacha["gachaId"]) call.Reply["banners"].append(banner);
    }
}

std::string Percent(double percent) {
    std::ostringstream text;
    text << std::fixed << std::setprecision(3) << percent;
    return text.str();
}

// "10連の最後の1人は★5以上：★6 18.750% ★5 81.250%"
std::string ExplainLastCards(Call& call, int gachaId) {
    std::string text;
    for (const Json::Value& button : call.Master.Table("gacha", "GachaButton")) {
        const int least = button["lastRarity"].asInt();
        if (button["gachaId"].asInt() != gachaId || least == 0) continue;
        const int step = button["step"].asInt();
        text += "\n" + (step ? "Step" + std::to_string(step) + "の" : std::string()) +
                button["drawCount"].asString() + "連の最後の1人は★" + std::to_string(least / 10) + "以上：";
        const Lineup lineup = LineupOf(call, button);
        for (int stars = MaxStars; stars * 10 >= least; --stars)
            if (const double percent = lineup.PercentOf(stars * 10, least); percent > 0)
                text += " ★" + std::to_string(stars) + " " + Percent(percent) + "%";
    }
    return text;
}

void GetLineup(Call& call) {
    const int gachaId = call.Number("gachaId"), buttonId = call.Number("buttonId");
    const Json::Value& gacha = GachaOf(call, gachaId);
    if (!IsOpen(call, gacha)) throw Refusal(Status::Expired);
    Json::Value asked = gacha; // used if there is no such button
    for (const Json::Value& button : call.Master.Table("gacha", "GachaButton"))
        if (button["gachaId"].asInt() == gachaId && button["buttonId"].asInt() == buttonId) asked = button;
    const Lineup lineup = LineupOf(call, asked);
    call.Reply["gachaId"] = gachaId;
    call.Reply["explain"] = gacha["explain"].asString() + ExplainLastCards(call, gachaId);
    call.Reply["caution"] = gacha["caution"];
    for (int stars = 1; stars <= MaxStars; ++stars)
        call.Reply["rate" + std::to_string(stars)] = lineup.RateOf(stars * 10);
    Json::Value& things = call.Reply["lineup"] = Json::arrayValue;
    for (const Lineup::Thing& thing : lineup.Things()) {
        Json::Value& told = things.append(Json::objectValue);
        told["itemKind"] = thing.Kind;
        told["itemId"] = thing.Id;
        told["lineupType"] = thing.Mark;
        told["lineupRate"] = Percent(lineup.PercentOf(thing));
    }
}

// The draw

void Pay(Call& call, const Json::Value& button, int count) {
    const int price = std::min(button["costItemCount"].asInt(), DiscountedPriceOf(call, button));
    Spend(call, button["costItemKind"].asInt(), button["costItemId"].asInt(), price * count);
}

int ExSkillLevelOf(Call& call, const Json::Value& character) {
    const Json::Value& limits = call.Master.Find("character", "CharacterExceedLimitType", "exceed_limit_type",
                                                 MainRowOf(call, character)["exceed_limit_type"]);
    int level = 0;
    for (int next = 1; next <= 4; ++next) {
        const int needed = limits["max_count_" + std::to_string(next)].asInt();
        if (needed > 0 && character["exceedLimitCount"].asInt() >= needed) level = next;
    }
    return level;
}

void GiveCard(Call& call, const Lineup::Thing& thing) {
    Json::Value card;
    card["itemKind"] = thing.Kind;
    card["itemId"] = thing.Id;
    card["amount"] = 1;
    card["status"] = Plain;
    if (thing.Kind == Character) {
        const Json::Value* held = call.Player.Find("characters", "masterId", thing.Id);
        card["status"] = held ? Again : New;
        card["beforeExSkillLevel"] = held ? ExSkillLevelOf(call, *held) : 0;
    }
    Receive(call, thing.Kind, thing.Id, 1);
    if (thing.Kind == Character) {
        const Json::Value& owned = *call.Player.Find("characters", "masterId", thing.Id);
        card["objectCd"] = owned["objectCd"];
        card["exceedLimitCount"] = owned["exceedLimitCount"].asInt();
        card["afterExSkillLevel"] = ExSkillLevelOf(call, owned);
    }
    call.Reply["cards"].append(card);
}

// Sends only the new and changed entries of long lists, instead of the whole lists.
class NewEntries {
public:
    explicit NewEntries(Call& call) : m_call(call) {
        for (size_t i = 0; i < Lists.size(); ++i) m_before[i] = call.Player.Read(Lists[i].Name).size();
    }

    void Send() const {
        for (size_t i = 0; i < Lists.size(); ++i) {
            const Json::Value& list = m_call.Player.Read(Lists[i].Name);
            for (Json::ArrayIndex entry = m_before[i]; entry < list.size(); ++entry)
                m_call.Reply[Lists[i].Added].append(list[entry]);
            m_call.Player.MarkSent(Lists[i].Name);
        }
        const Json::Value& characters = m_call.Player.Read("characters");
        for (Json::ArrayIndex entry = 0; entry < m_before[0]; ++entry)
            for (const Json::Value& card : m_call.Reply["cards"])
                if (card["objectCd"] == characters[entry]["objectCd"]) {
                    m_call.Reply["updateCharacters"].append(characters[entry]);
                    break;
                }
    }

private:
    struct List {
        const char *Name, *Added;
    };
    static constexpr std::array<List, 3> Lists{{{"characters", "addCharacters"},
                                                {"equipSkills", "addEquipSkills"},
                                                {"equipments", "addEquipments"}}};

    Call& m_call;
    std::array<Json::ArrayIndex, Lists.size()> m_before{};
};

// Gives the extra reward that comes with each draw, or at the end of each cycle of draws.
void GiveReward(Call& call, const Json::Value& button, int before, int count) {
    const int cycle = std::max(button["buttonPresentCountCondition"].asInt(), 1);
    const int times = (before + count) / cycle - before / cycle;
    if (button["rewardKind"].asInt() == 0 || times == 0) return;
    Json::Value& reward = call.Reply["reward"];
    reward["itemKind"] = button["rewardKind"];
    reward["itemId"] = button["rewardId"];
    reward["itemCount"] = button["rewardCount"].asInt() * times;
    SendPresent(call, reward["itemKind"].asInt(), reward["itemId"].asInt(), reward["itemCount"].asInt(),
                Reason::Scouting);
}

void Play(Call& call) {
    const int gachaId = call.Number("gachaId"), buttonId = call.Number("buttonId"),
              count = call.Number("count");
    const Json::Value* found = nullptr;
    for (const Json::Value& row : call.Master.Table("gacha", "GachaButton"))
        if (row["gachaId"].asInt() == gachaId && row["buttonId"].asInt() == buttonId) found = &row;
    if (!found) throw Refusal(Status::InvalidParameter);
    const Json::Value& button = *found;
    const bool isTicket = button["costItemKind"].asInt() == 402;
    if (count < 1 || count > (isTicket ? MaxTickets : 1)) throw Refusal(Status::InvalidParameter);
    if (!IsOpen(call, GachaOf(call, gachaId)) || !IsOffered(call, button) || !IsReady(call, button))
        throw Refusal(Status::Expired);
    Pay(call, button, count);
    const Lineup lineup = LineupOf(call, button);
    const NewEntries entries(call);
    const int cards = button["drawCount"].asInt();
    for (int press = 0; press < count; ++press)
        for (int card = 1; card <= cards; ++card)
            GiveCard(call, lineup.Draw(card == cards ? button["lastRarity"].asInt() : 0));
    entries.Send();
    Count(call, PlayerAction::Draw, cards * count);
    GiveReward(call, button, PressesOf(call, button).Ever, count);
    NotePresses(call, button, count);
}

const Category gacha{"gacha",
                     {{"getList", GetList}, {"getLineup", GetLineup}, {"play", Play, {"user", "items"}}}};

} // namespace

} // namespace Server
