#include "engine/Object.h"

namespace Engine {
namespace {

// Place 0 stays free, so that an empty Ref (place 0, number 0) is never alive.
struct Lives {
    std::vector<uint32_t> Numbers{1};
    std::vector<uint32_t> Free;
};

// Never destroyed: objects with static storage may end after any table could.
Lives& AllLives() {
    static Lives& lives = *new Lives;
    return lives;
}

} // namespace

bool Object::Life::IsOver() const {
    return AllLives().Numbers[Place] != Number;
}

Object::Object() {
    Lives& lives = AllLives();
    if (lives.Free.empty()) {
        m_life = {static_cast<uint32_t>(lives.Numbers.size()), 1};
        lives.Numbers.push_back(1);
        return;
    }
    m_life = {lives.Free.back(), lives.Numbers[lives.Free.back()]};
    lives.Free.pop_back();
}

Object::~Object() {
    DeclareGone();
    AllLives().Free.push_back(m_life.Place);
}

bool Object::IsGone() const {
    return m_life.IsOver();
}

void Object::DeclareGone() {
    if (!IsGone()) ++AllLives().Numbers[m_life.Place];
}

} // namespace Engine
