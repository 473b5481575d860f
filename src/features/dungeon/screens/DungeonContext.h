#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Dungeon {

class DungeonView;

// The screen of the labyrinth. After a battle there it opens on the current floor, otherwise at the entrance.
class DungeonContext : public ScreenContext<DungeonContext> {
    COMPONENT(DungeonContext)
public:
    static constexpr auto SceneName = LoadSceneConst::DUNGEON;
    static constexpr auto Point = MoveScenePoint::Dungeon;

    static DungeonView& View(); // gives the parts of the screen access to each other

    void StartCommand() override;

private:
    Engine::Ref<DungeonView> m_view;
};

} // namespace Gui::Dungeon
