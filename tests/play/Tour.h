#pragma once

#include "tests/play/LocalServer.h"
#include "tests/play/Player.h"

#include <set>

namespace Play {

// A player who looks at every screen, with a server of their own.
class Tourist : public Player {
public:
    Tourist(LocalServer& server, Engine::Window::Format format, const std::filesystem::path& scenes = {})
        : Player({.Format = format, .Scenes = scenes, .Data = server.GameData, .Server = &server}),
          Server(server), m_format(format) {}

    // Saves a picture to look at, build/pictures/NAME-WIDTH.png. Fails when a text overflows its box, when a
    // disabled button takes touches from the button it lies on, or when an error has been logged.
    void Look(const std::string& name);

    // Goes from the title to the home screen, agreeing to whatever is asked.
    void ComeHome();
    void ArriveHome();                            // the part of ComeHome() after the title
    void TakeLoginBonuses();                      // those of the day
    void TapInSideMenu(const std::string& entry); // at home
    void ReturnToTitle();
    void SkipNews();      // marks today's as read; otherwise it opens by itself at home
    void RemoveStories(); // removes all stories from the server, to save time

    LocalServer& Server;
    std::set<std::string> Seen; // scenes that were looked at
    bool LooksAtLoginBonuses = false;

private:
    Engine::Window::Format m_format;
};

// A stop of the tour, beginning and ending at home. Each screen defines its own, in a file beside its tests:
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
    // Runs before all other stops, which let weeks pass: for screens that depend on today's date.
    struct OnTheFirstDay {};
    TourStop(OnTheFirstDay, Visit visit) { All().insert(All().begin(), visit); }
    static std::vector<Visit>& All();
};

} // namespace Play
