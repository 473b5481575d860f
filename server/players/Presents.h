#pragma once

#include <string>
#include <vector>

namespace Server {

struct Call;
struct Reward;

// Why a present was sent. The table present/Reason has the text that the present box shows for it.
enum class Reason {
    LoginBonus = 2,
    Mission = 3,
    NoRoomLeft = 4,
    Scouting = 6,
    Exchanged = 7,
    Bought = 8,
    Arena = 9,
    Raid = 10,
    Pass = 12,
    Video = 13,
    Greeting = 15,
    Expedition = 23,
    UntilWanted = 24,
    SkillGivenUp = 25,
};

// Puts something into the player's present box and reports it as new in the reply. itemKind is an ItemKind;
// the parameters, "a,b", fill in the placeholders of the reason's text. Presents expire, except potions,
// purchased and exchanged goods, rewards of the pass, and those sent with UntilWanted. The box doesn't show
// boosts and extensions of other boxes, so these take effect at once.
void SendPresent(Call& call, int itemKind, int id, int count, Reason reason,
                 const std::string& parameters = {});
void SendPresents(Call& call, const std::vector<Reward>& rewards, Reason reason);

// Removes expired presents, and all but the latest of those already received, because the whole list is sent
// with every login.
void TidyPresents(Call& call);

} // namespace Server
