#pragma once

#include "engine/time/Routine.h"
#include "features/town/widgets/map/HomeMapConfig.h"

#include <string>

namespace Gui {

class HomeView;

// What the player is greeted with at home, one after the other, each only if it is due:
//
//     the login bonus, then the campaign's login bonus
//     a special day's animation in the town, or else the season's hints
//     the notices, once a day
//
// Screens and animations that can't be loaded are skipped.
class HomeGreetings {
public:
    explicit HomeGreetings(HomeView& home) : m_home(home) {}

    void Begin();  // when home has been loaded
    void Return(); // when it is shown again

private:
    static void ReloadDailyData();
    void FetchLoginBonus();
    void Start();
    Engine::Routine Greet();
    Engine::Routine ShowUntilClosed(std::string sceneName);
    static void ShowLateBattleNotice();
    Engine::Routine PlayLanding();
    Engine::Routine ShowHomeTips();
    void OpenInformation();
    static void RefreshMissions();
    void RefreshLocalEventType();

    bool IsLoginBonusCheckedToday() const;
    bool HasDayChanged() const;
    bool IsHomeTipsChecked() const;
    bool IsInformationChecked() const;

    HomeView& m_home;
    LocalEventType m_localEventType = LocalEventType::Normal;
    Engine::RoutineHandle m_greetingRoutine;
};

} // namespace Gui
