#pragma once

#include "engine/Ptr.h"
#include "tests/play/LocalServer.h"
#include "tests/play/Player.h"

namespace Gui::Battle {
class BattlePlayView;
struct BattleDataModel;
} // namespace Gui::Battle

namespace Play {

// Fights random battles, with decks and enemies drawn from everything in the game. By default it leaves out
// the HUD and runs as fast as possible.
class Arena : public Player {
public:
    explicit Arena(LocalServer& server, Engine::Window::Format format = Engine::Window::Formats[0],
                   bool isSeen = false);
    ~Arena();

    enum class Kind { Quest, Players, Rounds, EventBoss, Raid, Dungeon };
    static Engine::Ptr<Gui::Battle::BattleDataModel> MakeRandomBattle(Kind kind, int32_t level);

    void Begin(Engine::Ptr<Gui::Battle::BattleDataModel> battle);
    // Fights until the battle is decided, for a quarter of an hour at most.
    struct Outcome {
        bool IsOver = false;
        bool IsWon = false;
        float Seconds = 0; // in game time
    };
    Outcome Fight();
    // Leaves for the title. Returns how many fighters and figures of the battle are still in memory
    // afterwards.
    size_t Leave();

private:
    static Engine::Ref<Gui::Battle::BattlePlayView> View();
};

} // namespace Play
