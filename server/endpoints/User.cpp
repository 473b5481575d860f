#include "server/calls/Call.h"
#include "server/calls/Category.h"
#include "server/players/Belongings.h"
#include "server/players/Friendship.h"
#include "server/players/FutureDates.h"
#include "server/players/Points.h"
#include "server/players/Presents.h"
#include "server/players/RaidRanking.h"
#include "server/players/Ranking.h"

#include <algorithm>

namespace Server {

namespace {

constexpr int Terms = 12; // a url_setting_type of the table UserUrlSetting

constexpr int MaxStamina = 999;

constexpr size_t LongestName = 10, LongestMessage = 30;

void LogIn(Call& call) {
    call.Player.Change("lastLoginDate") = call.Clock.DateText();
    FixFutureDates(call);
    TidyPresents(call);
}

// Refuses line breaks: in lists a second line would cover the next player's name.
const std::string& PlayerName(const Call& call) {
    const std::string& name = call.Text("userName", LongestName);
    if (std::ranges::any_of(name, [](unsigned char letter) { return letter < ' '; }))
        throw Refusal(Status::InvalidParameter);
    return name;
}

void UpdateConfig(Call& call) {
    Json::Value& user = call.Player.Change("user");
    user["userName"] = PlayerName(call);
    user["message"] = call.Text("message", LongestMessage);
    user["IsSoundMute"] = call.Number("isSoundMute"); // the game's record has a capital letter
    user["isAutoSkill"] = call.Number("autoSkill");
    for (const char* setting : {"bgmVolume", "seVolume", "voiceVolume", "battleSpeed"})
        user[setting] = call.Number(setting);
    Ranking::RefreshCards(call);
}

void RecoverStamina(Call& call) {
    Json::Value& user = call.Player.Change("user");
    UpdatePoints(call, Stamina);
    if (user["stamina"].asInt() >= MaxStamina) throw Refusal(Status::OverLimitMaxStamina);
    SpendGems(call, call.Config(UserConfig::GemsPerStaminaPurchase));
    user["stamina"] =
        std::min(user["stamina"].asInt() + call.Config(UserConfig::StaminaPerPurchase), MaxStamina);
}

void AgreeToTerms(Call& call) {
    call.Player.Change("user")["agreementServiceVersion"] =
        call.Master.Find("user", "UserUrlSetting", "url_setting_type", Terms)["version"];
}

// Removes the player from all friends' lists, since they can't be reached any more.
void LeaveFriends(Call& call) {
    for (const Json::Value& entry : call.Player.Read("friends")) {
        Player other(call.Database, std::stoll(entry["userCd"].asString()));
        SetFriendship(other, call.Player.Id(), Friendship::None, "");
        other.Save();
    }
}

void RequestAccountDeletion(Call& call) {
    if (call.Accounts.IsClosed(call.Player.Id()))
        throw Refusal(Status::AlreadyUserAccountDeleteRequestReceived);
    // The game made up the word that the player had to type, and has already compared the two.
    if (call.Text("inputKeyWord").empty()) throw Refusal(Status::InvalidParameter);
    call.Accounts.Close(call.Player.Id());
    LeaveFriends(call);
    Ranking::RemovePlayer(call);
    RaidRanking::RemovePlayer(call.Database, call.Player.Id());
}

const Category user{"user",
                    {{"login", LogIn, {Player::Everything.begin(), Player::Everything.end()}},
                     {"getUserData", nullptr, {"user", "boosts"}},
                     {"updateConfig", UpdateConfig},
                     {"recoveryStamina", RecoverStamina},
                     {"agreementTermsOfService", AgreeToTerms},
                     {"requestAccountDeletion", RequestAccountDeletion}}};

} // namespace

} // namespace Server
