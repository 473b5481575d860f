#pragma once

#include "tests/play/Tour.h"

#include <deque>
#include <fstream>
#include <random>

namespace Play {

// Somebody who taps anything, anywhere, at any moment, and as people do: not quite in the middle, not quite
// still, and not for a moment only. With the same dice he does the same, except where the server's answers
// come at another moment.
class Restless : public Tourist {
public:
    Restless(LocalServer& server, uint32_t seed);

    float Roll(float from, float to) { return std::uniform_real_distribution<float>(from, to)(m_dice); }
    void Touch(Engine::Vector2 place); // for some tenths of a second, with a finger that trembles
    void Poke();                       // the next thing that comes to mind

    // So long, while the server fails in all its ways every other minute. Raises, with what was done last,
    // when there is nothing any more that could be tapped, for a minute, or when he can't get home again
    // afterwards.
    void Live(float minutes, const std::vector<std::string>& way);

private:
    std::vector<Engine::Ref<Engine::SceneObject>> Buttons() const; // that a finger reaches
    Engine::Vector2 PlaceOn(const Engine::SceneObject& button);    // people seldom hit the middle
    std::string WhyNothingAnswers() const;
    void BreakSomething(); // on the server
    void MendAll();
    void PutAway();
    void ComeHomeFromAnywhere();
    void Note(const std::string& deed);
    void TellErrors();

    const uint32_t m_seed;
    std::mt19937 m_dice;
    std::deque<std::string> m_deeds;
    std::ofstream m_diary; // what was done last must be known even after a crash
    std::set<std::string> m_told;
    float m_time = 0;
};

} // namespace Play
