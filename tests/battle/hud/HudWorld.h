#pragma once

#include "battle/units/BattleScreen.h"
#include "tests/battle/rules/FightWorld.h"
#include "tests/play/Player.h"

namespace Gui::Battle {

// A battle screen, at first without units. Those that are added stand still where they are put.
class HudWorld {
public:
    explicit HudWorld(Core::BattleTypeState type = Core::BattleTypeState::Normal,
                      Engine::Window::Format format = Engine::Window::Formats[0]);

    StillUnit& Add(BattleUnitType side, int32_t asset, Engine::Vector2 place,
                   Core::EnemyBossType boss = Core::EnemyBossType::NONE);
    void AddPlayerCharacters();

    Play::Player Player;
    BattlePlayView& View;
    BattleScreen* Screen = nullptr;
    std::vector<Engine::Ptr<StillUnit>> Units;
};

} // namespace Gui::Battle
