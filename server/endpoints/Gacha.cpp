#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Belongings.h"
#include "server/players/Growth.h"
#include "server/players/ItemKind.h"
#include "server/players/Lineup.h"
#include "server/players/Missions.h"
#include "server/players/Presents.h"

#include <algorithm>
#include <array>
#include <iomanip>
#include <limits>
#include <optional>
#include <sstream>

namespace Server {

namespace {

enum CardStatus { Plain = 0, New = 1, Again = 2 }; // Plain: not a character
enum DiscountType { OnFirstPress = 1 };

constexpr int MaxTickets = 10; // at once
constexpr int MaxStars = 6, RarityOfStar = 10;

// The server's notes on how often a player pressed each button.
constexpr char Plays[] = "gachaPlays";

const Json::Value& GachaOf(Call& call, int gachaId) {
    return call.Master.Find("gacha", "GachaMain", "gachaId", gachaId);
}

// How often a button was pressed, in total and today.
struct Presses {
    int Ever = 0, Today = 0;
};

bool IsAbout(const Json::Value& note, const Json::Value& button) {
    return note["gachaId"] == button["gachaId"] && note["buttonId"] == button["buttonId"];
}

Presses PressesOf(Call& call, const Json::Value& button) {
    for (const Json::Value& note : call.Player.Read(Plays)) {
        if (!IsAbout(note, button)) continue;
        const bool isFromToday = note["day"].asString() == call.Clock.Today();
        return {.Ever = note["ever"].asInt(), .Today = isFromToday ? note["today"].asInt() : 0};
    }
    return {};
}

void NotePresses(Call& call, const Json::Value& button, int count) {
    const Presses before = PressesOf(call, button);
    Json::Value& notes = call.Player.ChangeUnsent(Plays);
    Json::Value* note = nullptr;
    for (Json::Value& known : notes)
        if (IsAbout(known, button)) note = &known;
    if (!note) note = &notes.append(Json::objectValue);
    (*note)["gachaId"] = button["gachaId"];
    (*note)["buttonId"] = button["buttonId"];
    (*note)["ever"] = before.Ever + count;
    (*note)["today"] = before.Today + count;
    (*note)["day"] = call.Clock.Today();
}

// A gacha limited to some hours starts separately for each player, when this is first called for them.
bool IsOpen(Call& call, const Json::Value& gacha) {
    if (gacha.isNull() || !call.IsOpen(gacha, "fromDate", "toDate") ||
        !call.Clock.IsDayOfWeek(gacha["weekType"].asInt()))
        return false;
    if (gacha["hours"].asInt() == 0) return true;
    if (const Json::Value* limit = call.Player.Find("gachaLimits", "gachaId", gacha["gachaId"]))
        return call.IsOpen(*limit, "startDate", "endDate");

    Json::Value limit;
    limit["gachaId"] = gacha["gachaId"];
    limit["startDate"] = call.Clock.DateText();
    limit["endDate"] = ServerClock::DateText(call.Clock.Now() + gacha["hours"].asInt() * Hour);
    call.Player.Change("gachaLimits").append(limit);
    return true;
}

// Returns the next step of a step-up gacha: the first that was drawn less often than the one before it.
int NextStep(Call& call, const Json::Value& gachaId) {
    std::optional<int> before;
    for (const Json::Value& button : call.Master.Table("gacha", "GachaButton")) {
        if (button["gachaId"] != gachaId || button["step"].asInt() == 0) continue;
        const int ever = PressesOf(call, button).Ever;
        if (before && ever < *before) return button["step"].asInt();
        before = ever;
    }
    return 1; // all equally often: the next round begins
}

// How many more times the player can press the gacha's buttons.
int PressesLeft(Call& call, const Json::Value& gachaId) {
    const int limit = GachaOf(call, gachaId.asInt())["gachaCount"].asInt();
    if (limit == 0) return std::numeric_limits<int>::max(); // any number of times
    int left = limit;
    for (const Json::Value& note : call.Player.Read(Plays))
        if (note["gachaId"] == gachaId) left -= note["ever"].asInt();
    return left;
}

// Whether the player gets to see the button.
bool IsOffered(Call& call, const Json::Value& button) {
    if (PressesLeft(call, button["gachaId"]) < 1) return false;
    const int step = button["step"].asInt();
    return step == 0 || step == NextStep(call, button["gachaId"]);
}

// Whether the button can be pressed today.
bool IsReady(Call& call, const Json::Value& button) {
    const int limit = button["mostPlaysADay"].asInt(); // 0: none
    return limit == 0 || PressesOf(call, button).Today < limit;
}

int DiscountedPriceOf(Call& call, const Json::Value& button) {
    const bool isUsedUp = button["discountType"].asInt() == OnFirstPress && PressesOf(call, button).Ever > 0;
    return button[isUsedUp ? "costItemCount" : "discountCostItemCount"].asInt();
}

Lineup LineupOf(Call& call, const Json::Value& button) {
    const int own = button["lineupId"].asInt(); // 0: that of its gacha
    if (own != 0) return Lineup(call.Master, own);
    return Lineup(call.Master, GachaOf(call, button["gachaId"].asInt())["lineupId"].asInt());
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

// For each button that promises a minimum rarity for its last card:
// "10連の最後の1人は★5以上：★6 18.750% ★5 81.250%"
std::string ExplainLastCards(Call& call, int gachaId) {
    std::string text;
    for (const Json::Value& button : call.Master.Table("gacha", "GachaButton")) {
        const int minRarity = button["lastRarity"].asInt();
        if (button["gachaId"].asInt() != gachaId || minRarity == 0) continue;

        text += '\n';
        const int step = button["step"].asInt();
        if (step != 0) text += "Step" + std::to_string(step) + "の";
        text += button["drawCount"].asString() + "連の最後の1人は★" +
                std::to_string(minRarity / RarityOfStar) + "以上：";

        const Lineup lineup = LineupOf(call, button);
        for (int stars = MaxStars; stars * RarityOfStar >= minRarity; --stars) {
            const double percent = lineup.PercentOf(stars * RarityOfStar, minRarity);
            if (percent > 0) text += " ★" + std::to_string(stars) + " " + Percent(percent) + "%";
        }
    }
    return text;
}

void GetLineup(Call& call) {
    const int gachaId = call.Number("gachaId"), buttonId = call.Number("buttonId");
    const Json::Value& gacha = GachaOf(call, gachaId);
    if (!IsOpen(call, gacha)) throw Refusal(Status::Expired);
    Json::Value source = gacha; // of the lineup, if there is no such button
    for (const Json::Value& button : call.Master.Table("gacha", "GachaButton"))
        if (button["gachaId"].asInt() == gachaId && button["buttonId"].asInt() == buttonId) source = button;
    const Lineup lineup = LineupOf(call, source);

    call.Reply["gachaId"] = gachaId;
    call.Reply["explain"] = gacha["explain"].asString() + ExplainLastCards(call, gachaId);
    call.Reply["caution"] = gacha["caution"];
    for (int stars = 1; stars <= MaxStars; ++stars)
        call.Reply["rate" + std::to_string(stars)] = lineup.RateOf(stars * RarityOfStar);
    call.Reply["lineup"] = Json::arrayValue;
    for (const Lineup::Prize& prize : lineup.Prizes()) {
        Json::Value& row = call.Reply["lineup"].append(Json::objectValue);
        row["itemKind"] = prize.Kind;
        row["itemId"] = prize.Id;
        row["lineupType"] = prize.Mark;
        row["lineupRate"] = Percent(lineup.PercentOf(prize));
    }
}

// The draw

// Charges the lower price, as the game shows it.
void Pay(Call& call, const Json::Value& button, int count) {
    const int price = std::min(button["costItemCount"].asInt(), DiscountedPriceOf(call, button));
    Spend(call, button["costItemKind"].asInt(), button["costItemId"].asInt(), price * count);
}

// The level depends on the character's limit breaks: "max_count_1" is how many level 1 needs.
int ExSkillLevelOf(Call& call, const Json::Value& character) {
    constexpr int maxLevel = 4;
    const Json::Value& limits = call.Master.Find("character", "CharacterExceedLimitType", "exceed_limit_type",
                                                 MainRowOf(call, character)["exceed_limit_type"]);
    int level = 0;
    for (int next = 1; next <= maxLevel; ++next) {
        const int needed = limits["max_count_" + std::to_string(next)].asInt(); // 0: there is no such level
        if (needed > 0 && character["exceedLimitCount"].asInt() >= needed) level = next;
    }
    return level;
}

void GiveCard(Call& call, const Lineup::Prize& prize) {
    Json::Value card;
    card["itemKind"] = prize.Kind;
    card["itemId"] = prize.Id;
    card["amount"] = 1;
    card["status"] = Plain;
    if (prize.Kind == Character) {
        const Json::Value* owned = call.Player.Find("characters", "masterId", prize.Id);
        card["status"] = owned ? Again : New;
        card["beforeExSkillLevel"] = owned ? ExSkillLevelOf(call, *owned) : 0;
    }
    Receive(call, prize.Kind, prize.Id, /*count=*/1);
    if (prize.Kind == Character) {
        const Json::Value& owned = *call.Player.Find("characters", "masterId", prize.Id);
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
            m_call.Player.MarkSent(Lists[i].Name); // or the whole list would be added to the reply
        }
        SendChangedCharacters();
    }

private:
    // Characters that the player already had change when they are drawn again.
    void SendChangedCharacters() const {
        const Json::Value& characters = m_call.Player.Read("characters");
        const Json::ArrayIndex countBefore = m_before[0]; // "characters" is the first of the lists
        for (Json::ArrayIndex i = 0; i < countBefore; ++i) {
            const bool isDrawn = std::ranges::any_of(m_call.Reply["cards"], [&](const Json::Value& card) {
                return card["objectCd"] == characters[i]["objectCd"];
            });
            if (isDrawn) m_call.Reply["updateCharacters"].append(characters[i]);
        }
    }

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
void GiveReward(Call& call, const Json::Value& button, int pressesBefore, int presses) {
    const int cycle = std::max(button["buttonPresentCountCondition"].asInt(), 1);
    const int cyclesEnded = (pressesBefore + presses) / cycle - pressesBefore / cycle;
    if (button["rewardKind"].asInt() == 0 || cyclesEnded == 0) return;
    Json::Value& reward = call.Reply["reward"];
    reward["itemKind"] = button["rewardKind"];
    reward["itemId"] = button["rewardId"];
    reward["itemCount"] = button["rewardCount"].asInt() * cyclesEnded;
    SendPresent(call, reward["itemKind"].asInt(), reward["itemId"].asInt(), reward["itemCount"].asInt(),
                Reason::Scouting);
}

const Json::Value& FindButton(Call& call, int gachaId, int buttonId) {
    for (const Json::Value& button : call.Master.Table("gacha", "GachaButton"))
        if (button["gachaId"].asInt() == gachaId && button["buttonId"].asInt() == buttonId) return button;
    throw Refusal(Status::InvalidParameter);
}

// Several tickets can be used at once; each counts as one press of the button.
void Play(Call& call) {
    const int gachaId = call.Number("gachaId"), buttonId = call.Number("buttonId");
    const int presses = call.Number("count");
    const Json::Value& button = FindButton(call, gachaId, buttonId);
    const int maxPresses = button["costItemKind"].asInt() == GachaTicket ? MaxTickets : 1;
    if (presses < 1 || presses > maxPresses) throw Refusal(Status::InvalidParameter);
    if (!IsOpen(call, GachaOf(call, gachaId)) || !IsOffered(call, button) || !IsReady(call, button) ||
        presses > PressesLeft(call, gachaId))
        throw Refusal(Status::Expired);
    Pay(call, button, presses);

    const Lineup lineup = LineupOf(call, button);
    const NewEntries entries(call);
    const int cards = button["drawCount"].asInt();
    for (int press = 0; press < presses; ++press) {
        for (int card = 1; card <= cards; ++card) {
            const bool isLast = card == cards; // it may have a minimum rarity
            GiveCard(call, lineup.Draw(isLast ? button["lastRarity"].asInt() : 0));
        }
    }
    entries.Send();

    Count(call, PlayerAction::Draw, cards * presses);
    GiveReward(call, button, PressesOf(call, button).Ever, presses);
    NotePresses(call, button, presses);
}

const Category gacha{"gacha",
                     {{"getList", GetList}, {"getLineup", GetLineup}, {"play", Play, {"user", "items"}}}};

} // namespace

} // namespace Server
