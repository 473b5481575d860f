#include "engine/ProgramWide.h"

#include "engine/time/Clock.h"

#include <vector>

namespace Engine {
namespace {

std::vector<std::function<void()>>& Endings() {
    static std::vector<std::function<void()>> endings;
    return endings;
}

} // namespace

void AtProgramEnd(std::function<void()> action) {
    Endings().push_back(std::move(action));
}

void EndProgram() {
    while (!Endings().empty()) {
        // Taken out before it runs, because it may register others.
        const std::function<void()> last = std::move(Endings().back());
        Endings().pop_back();
        last();
    }
    Clock::Restart();
}

} // namespace Engine
