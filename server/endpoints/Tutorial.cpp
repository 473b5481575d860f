#include "server/calls/Call.h"
#include "server/calls/Category.h"

namespace Server {

namespace {

// The table says what follows; 0 is the end.
void UpdateStep(Call& call) {
    Json::Value& user = call.Player.Change("user");
    if (user["isFinishedTutorial"].asInt() != 0) return;
    const int next =
        call.Master.Find("user", "UserTutorial", "step", user["tutorialStep"])["next_step"].asInt();
    user["tutorialStep"] = next;
    user["isFinishedTutorial"] = next == 0 ? 1 : 0;
}

const Category tutorial{"tutorial", {{"updateStep", UpdateStep}}};

} // namespace

} // namespace Server
