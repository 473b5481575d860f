#pragma once

#include "engine/Ptr.h"
#include "tests/play/Tour.h"

namespace Gui::Battle {
class BattlePlayView;
struct BattleDataModel;
} // namespace Gui::Battle

namespace Play {

// Fights battles that nobody has planned: five characters and up to three waves, drawn from all that there
// are. No window, no HUD, as fast as it goes.
class Arena : public Tourist {
public:
    explicit Arena(LocalServer& server);
    ~Arena();

    static Engine::Ptr<Gui::Battle::BattleDataModel> DrawBattle(int32_t level);

    struct Outcome {
        bool IsOver = false;
        bool IsWon = false;
        float Seconds = 0; // of the battle's own time
    };
    // Up to the moment in which it is decided, at most ten minutes.
    Outcome Fight(Engine::Ptr<Gui::Battle::BattleDataModel> battle);
    void Leave();
};

} // namespace Play
