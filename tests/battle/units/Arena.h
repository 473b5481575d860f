#pragma once

#include "engine/Ptr.h"
#include "tests/play/LocalServer.h"
#include "tests/play/Player.h"

namespace Gui::Battle {
class BattlePlayView;
struct BattleDataModel;
} // namespace Gui::Battle

namespace Play {

// Fights battles that nobody has planned: decks and enemies are drawn from all that there are. Unless told
// otherwise without the HUD, as fast as it goes.
class Arena : public Player {
public:
    explicit Arena(LocalServer& server, Engine::Window::Format format = Engine::Window::Formats[0],
                   bool isSeen = false);
    ~Arena();

    enum class Kind { Quest, Players, Rounds, EventBoss, Raid, Dungeon };
    static Engine::Ptr<Gui::Battle::BattleDataModel> DrawBattle(Kind kind, int32_t level);

    void Begin(Engine::Ptr<Gui::Battle::BattleDataModel> battle);
    // Until it is decided, for a quarter of an hour at most.
    struct Outcome {
        bool IsOver = false;
        bool IsWon = false;
        float Seconds = 0; // of the game's time
    };
    Outcome Fight();
    // For the title. How many fighters and figures of this battle are still in memory afterwards is told.
    size_t Leave();

private:
    static Engine::Ref<Gui::Battle::BattlePlayView> View();
};

} // namespace Play
