#include "server/calls/Call.h"
#include "server/calls/Category.h"

namespace Server {

namespace {

// Moves on to the next step from the table. A step with a battle ends when the battle is won.
void UpdateStep(Call& call) {
    Json::Value& user = call.Player.Change("user");
    if (user["isFinishedTutorial"].asInt() != 0) return;
    const Json::Value& step = call.Master.Find("user", "UserTutorial", "step", user["tutorialStep"]);
    const Json::Value* battle = call.Player.Find("quests", "questId", step["quest_id"]); // null: it has none
    if (battle && (*battle)["clearCount"].asInt() == 0) throw Refusal(Status::NotMatchCondition);

    const int next = step["next_step"].asInt(); // 0 after the last step
    user["tutorialStep"] = next;
    user["isFinishedTutorial"] = next == 0 ? 1 : 0;
}

const Category tutorial{"tutorial", {{"updateStep", UpdateStep}}};

} // namespace

} // namespace Server
