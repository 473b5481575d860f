#include "engine/Object.h"

#include <mutex>
#include <new>
#include <sys/mman.h>

namespace Engine {
namespace {

constexpr size_t MaxObjects = size_t{1} << 26;

// Place 0 is never used, so that an empty Ref (place 0, number 0) is never alive. The array never moves in
// memory, so that a Ref can be tested while the content build or a decoder creates objects on another thread.
struct Lives {
    uint32_t* Numbers; // reserved in full, but only the used part takes up memory
    uint32_t Used = 1;
    std::vector<uint32_t> Free;
    std::mutex Mutex; // for Used and Free

    Lives() {
        void* memory = mmap(nullptr, MaxObjects * sizeof(uint32_t), PROT_READ | PROT_WRITE,
                            MAP_PRIVATE | MAP_ANONYMOUS | MAP_NORESERVE, -1, 0);
        if (memory == MAP_FAILED) throw std::bad_alloc();
        Numbers = static_cast<uint32_t*>(memory);
        Numbers[0] = 1; // an empty Ref has the number 0 and is never alive
    }
};

// Never destroyed, because objects with static storage may be destroyed after it.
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
    const std::lock_guard lock(lives.Mutex);
    // A place that is used again keeps the number to which DeclareGone has raised it.
    if (lives.Free.empty()) {
        if (lives.Used == MaxObjects) throw std::bad_alloc();
        m_life.Place = lives.Used++;
        lives.Numbers[m_life.Place] = 1;
    } else {
        m_life.Place = lives.Free.back();
        lives.Free.pop_back();
    }
    m_life.Number = lives.Numbers[m_life.Place];
}

Object::~Object() {
    DeclareGone();
    Lives& lives = AllLives();
    const std::lock_guard lock(lives.Mutex);
    lives.Free.push_back(m_life.Place);
}

bool Object::IsGone() const {
    return m_life.IsOver();
}

void Object::DeclareGone() {
    if (!IsGone()) ++AllLives().Numbers[m_life.Place];
}

} // namespace Engine
