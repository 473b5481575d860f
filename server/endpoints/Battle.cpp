#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Battles.h"
#include "server/players/Belongings.h"
#include "server/players/OtherPlayers.h"
#include "server/players/Quests.h"
#include "server/players/Stages.h"

#include <algorithm>

namespace Server {

namespace {

constexpr const char* Kind = "quest"; // of battle; see BeginBattle
constexpr int QuestDeck = 1;          // a deck type
constexpr int Win = 1;                // the "status" of a battle that was won

void Start(Call& call) {
    const int questId = call.Number("questId");
    QuestToPlay(call, questId); // refuses the call if it can't be played
    const Json::Value fighters = DeckToFight(call, QuestDeck, call.Number("deckId"));
    PayForQuest(call, questId);

    Json::Value facts;
    facts["questId"] = questId;
    facts["fighters"] = fighters;
    facts["drops"] = DrawDrops(call, questId, fighters);
    BeginBattle(call, Kind, facts);

    SendStage(call, questId, facts["drops"]);
    call.Reply["session"]["deckId"] = call.Number("deckId");
    call.Reply["reinforcementUsers"] = Json::arrayValue;
    if (const auto helper = FindHelper(call)) call.Reply["reinforcementUsers"].append(*helper);
    SendFriends(call);
}

void End(Call& call) {
    const Json::Value facts = EndBattle(call, Kind, Status::NotMatchCondition);
    const int questId = facts["questId"].asInt();
    const int fallen = CountFallen(facts["fighters"], call.Codes("aliveCharacterCds"));
    SendFriends(call); // there may be new friend requests
    if (call.Number("status") != Win) return LoseQuest(call, questId);
    WinQuest(call, questId, facts["fighters"], fallen, facts["drops"]);
}

void Skip(Call& call) {
    const int questId = call.Number("questId");
    const int count = call.Number("count");
    QuestToSkip(call, questId, count); // refuses the call if it can't be skipped
    const Json::Value fighters = DeckToFight(call, QuestDeck, call.Number("deckId"));
    SpendItem(call, QuestRow(call, questId)["skip_item_id"].asInt(), count);
    PayForQuest(call, questId, count);
    for (int play = 1; play <= count; ++play)
        WinQuest(call, questId, fighters, /*fallen=*/0, DrawDrops(call, questId, fighters), play);
    SendFriends(call);
}

const Category battle{"battle", {{"start", Start}, {"end", End}, {"skip", Skip}, {"continue", nullptr}}};

} // namespace

} // namespace Server
