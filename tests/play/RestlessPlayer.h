#pragma once

#include "tests/play/Tour.h"

#include <deque>
#include <fstream>
#include <random>

namespace Play {

// Taps anything, anywhere, at any moment, as imprecisely as people do: off centre, with a slight tremble, and
// for longer than an instant. The same seed leads to the same actions, except where the server's replies
// arrive at a different moment.
class RestlessPlayer : public Tourist {
public:
    RestlessPlayer(LocalServer& server, uint32_t seed);

    float Roll(float from, float to) { return std::uniform_real_distribution<float>(from, to)(m_dice); }
    void Touch(Engine::Vector2 place); // for up to a quarter of a second, with a trembling finger
    void ActRandomly();

    // Plays for that long, while the server fails in all kinds of ways every other minute. Throws, listing
    // the last actions, when there has been nothing to tap for a minute or there is no way back home.
    void Run(float minutes, const std::vector<std::string>& way);

private:
    std::vector<Engine::Ref<Engine::SceneObject>> Buttons() const; // those that a finger can reach
    Engine::Vector2 PlaceOn(const Engine::SceneObject& button);    // at random: people seldom hit the middle
    std::string WhyNothingAnswers() const;
    void AddRandomFault(); // on the server
    void ClearFaults();
    void LeaveIdle();
    void ComeHomeFromAnywhere();
    void Note(const std::string& action);
    void ReportErrors();

    const uint32_t m_seed;
    std::mt19937 m_dice;
    std::deque<std::string> m_actions;
    std::ofstream m_diary; // written at once, to know the last actions even after a crash
    std::set<std::string> m_reported;
    float m_time = 0;
};

} // namespace Play
