#pragma once

#include "engine/time/Routine.h"
#include "features/town/widgets/map/HomeMapConfig.h"

#include <string>

namespace Gui {

class HomeView;

// What the player is greeted with at home, one after the other, and each only when it is due:
//
//     what the login gives, then what it gives for a single day
//     a special day in the town, else the season's hints
//     the notices, once a day
//
// However it ends, the player can go on.
class HomeGreetings {
public:
    explicit HomeGreetings(HomeView& home) : m_home(home) {}

    void Begin();  // the player comes home for the first time
    void Return(); // and again

private:
    static void RefreshCalendar();
    void FetchLoginBonus();
    void Start();
    Engine::Routine Greet();
    Engine::Routine See(std::string sceneName); // over when the screen has gone again
    static void TellOfLateBattle();
    Engine::Routine Land();
    Engine::Routine ShowHomeTips();
    void OpenInformation();
    static void RefreshMissions();
    void RefreshLocalEventType();

    bool IsLoginBonusCheckedToday() const;
    bool IsAcrossDays() const;
    bool IsHomeTipsChecked() const;
    bool IsInformationChecked() const;

    HomeView& m_home;
    LocalEventType m_localEventType = LocalEventType::Normal;
    Engine::RoutineHandle m_running;
};

} // namespace Gui
