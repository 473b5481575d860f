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

// Somebody who comes back day after day. Menus are left out: managers are asked as screens do it, so that a
// month passes in minutes.
class Regular : public Tourist {
public:
    using Hero = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Heroes = std::vector<Hero>;
    using Codes = std::vector<std::string>;

    explicit Regular(LocalServer& server);

    void ComeBack(int64_t date); // at that moment; the first time of a day through the title

    // Whatever is done for a purpose goes on the account. Raises what kept the player from it.
    struct Sums {
        int Times = 0, Silver = 0, Crystals = 0, Tickets = 0;
    };
    std::map<std::string, Sums> Account;
    void Do(const std::string& purpose, const std::function<void()>& deed);
    // One call to the server, until the answer is there. Of a refusal that a window tells, nobody hears:
    // nothing comes, and that raises.
    template <class Call> void Ask(const std::string& purpose, const Call& call) {
        Do(purpose, [&] {
            const auto isAnswered = std::make_shared<bool>(false);
            call([isAnswered](auto&&...) { *isAnswered = true; });
            WaitUntil(
                purpose, [&] { return *isAnswered; }, 20);
        });
    }

    // What is theirs
    static CoreManager::User::PlayerModel& Belongings();
    static CoreManager::User::UserInfoModel& Purse(); // and all the rest that grows and shrinks
    static int CountOf(int32_t itemId);
    static Heroes Strongest(size_t count); // of those at home
    static Heroes Team();                  // who fights: one who protects, one who heals, three who strike
    static int StrengthOf(const Heroes& heroes);
    static int LevelOf(const Heroes& heroes); // their average
    static Codes CodesOf(const Heroes& heroes);

    // A started battle, in its own scene, by itself. Leaves the result behind and tells who has won.
    bool Fight(const char* scene);
    float WorstLife = 1; // what was left of the team in the worst moment of the last one, from 0 to 1

private:
    static int CountTickets(); // for scouting
    void TapWhatIsNext();

    int64_t m_today = 0;
    bool m_isByItself = false;
};

} // namespace Play
