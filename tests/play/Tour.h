#pragma once

#include "tests/play/LocalServer.h"
#include "tests/play/Player.h"

#include <set>

namespace Play {

// Somebody who looks at everything that there is, with a server of their own.
class Tourist : public Player {
public:
    Tourist(LocalServer& server, Engine::Window::Format format, const std::filesystem::path& scenes = {})
        : Player({.Format = format, .Scenes = scenes, .Data = server.GameData, .Server = &server}),
          Server(server), m_format(format) {}

    // A picture for the eye, build/pictures/NAME-WIDTH.png. No text may leave its box, nothing that is off
    // may take a touch from the button on which it lies, and nothing may have been logged as an error.
    void Look(const std::string& name);

    // From the title into the game, agreeing to whatever is asked.
    void ComeHome();
    void ArriveHome();                            // when the game has begun
    void TakeGifts();                             // with which the first login of a day greets
    void TapInSideMenu(const std::string& entry); // at home
    void LeaveForTheTitle();
    void LeaveOutNews();    // today's; they would open at home by themselves
    void LeaveOutStories(); // for who wants to get on: the server has none from now on

    LocalServer& Server;
    std::set<std::string> Seen; // scenes that were looked at
    bool LooksAtGifts = false;

private:
    Engine::Window::Format m_format;
};

// A stop of the tour, which begins and ends at home. Each screen brings its own, in a file beside its tests:
//
//     const TourStop quests([](Tourist& tourist) {
//         tourist.Tap("Content/Quest");
//         tourist.WaitFor("Window/Main");
//         tourist.Wait(1);
//         tourist.Look("QuestTop");
//         tourist.Tap("Header/Return");
//     });
class TourStop {
public:
    using Visit = void (*)(Tourist& tourist);
    explicit TourStop(Visit visit) { All().push_back(visit); }
    // For what today's calendar offers: other stops let weeks pass.
    struct OnTheFirstDay {};
    TourStop(OnTheFirstDay, Visit visit) { All().insert(All().begin(), visit); }
    static std::vector<Visit>& All();
};

} // namespace Play
