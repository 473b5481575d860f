#include "server/calls/Call.h"
#include "server/calls/Category.h"

namespace Server {

namespace {

void ChangeLeader(Call& call) {
    const std::string& code = call.Text("characterCd");
    if (!call.Player.Find("characters", "objectCd", code)) throw Refusal(Status::NotFoundCharacter);
    call.Player.Change("user")["leaderCharacterCd"] = code;
}

const Category character{
    "character",
    {{"getUserData", nullptr, {"characters", "equipSkills", "equipSkillItems", "proficiencies"}},
     {"changeLeader", ChangeLeader}}};

} // namespace

} // namespace Server
