#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Dungeon {

class DungeonView;

// The labyrinth. Whoever comes out of a battle there stands on its floor again, everybody else before its
// entrance.
class DungeonContext : public ScreenContext<DungeonContext> {
    COMPONENT(DungeonContext)
public:
    static constexpr auto SceneName = LoadSceneConst::DUNGEON;
    static constexpr auto Point = MoveScenePoint::Dungeon;

    static DungeonView& View(); // every part of the screen asks it for the others

    void StartCommand() override;

private:
    Engine::Ref<DungeonView> m_view;
};

} // namespace Gui::Dungeon
