#pragma once

#include "tests/play/Tour.h"

#include <map>

namespace CoreManager {
namespace Character {
struct UserCharacterModel;
}
namespace User {
struct PlayerModel;
struct UserInfoModel;
} // namespace User
} // namespace CoreManager

namespace Play {

// A player who comes back day after day. Skips the menus and calls the managers as the screens do, so that a
// month passes in minutes.
class Regular : public Tourist {
public:
    using Hero = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Heroes = std::vector<Hero>;
    using Codes = std::vector<std::string>;

    explicit Regular(LocalServer& server);

    void ComeBack(int64_t date); // at that time; the first visit of a day starts at the title

    // Do() runs something and books what it earned or cost under its purpose. Exceptions pass through.
    struct Sums {
        int Times = 0, Silver = 0, Crystals = 0, Tickets = 0;
    };
    std::map<std::string, Sums> Account;
    void Do(const std::string& purpose, const std::function<void()>& action);
    // Sends a request and waits for its reply. When a refusal is only shown to the player, there is no
    // callback, and this throws.
    template <class Call> void Ask(const std::string& purpose, const Call& call) {
        Do(purpose, [&] {
            const auto isAnswered = std::make_shared<bool>(false);
            call([isAnswered](auto&&...) { *isAnswered = true; });
            WaitUntil(
                purpose, [&] { return *isAnswered; }, 20);
        });
    }

    // What the player owns
    static CoreManager::User::PlayerModel& Belongings();
    static CoreManager::User::UserInfoModel& UserInfo(); // also stamina, points and the like
    static int CountOf(int32_t itemId);
    static Heroes Strongest(size_t count); // except those out exploring
    static Heroes Team();                  // for battles: one protector, one healer, three attackers
    static int StrengthOf(const Heroes& heroes);
    static int LevelOf(const Heroes& heroes); // their average
    static Codes CodesOf(const Heroes& heroes);

    // Lets a started battle play by itself, leaves its result screen, and returns whether it was won.
    bool Fight(const char* scene);
    float LowestHealth = 1; // the team's lowest health in the last battle, from 0 to 1

private:
    static int CountTickets(); // for scouting
    void TapNextButton();

    int64_t m_today = 0;
    bool m_isAutoPlayOn = false;
};

} // namespace Play
