#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Barrack {

class BarrackView;

// The scene in which the player looks after characters and what they wear. Who opens it for one page says so
// once it stands:
//
//     BarrackContext::Open(MoveScenePoint::Quest, [character] {
//         BarrackContext::View().OpenCharacterEquipment(MoveScenePoint::Quest, character);
//     });
class BarrackContext : public ScreenContext<BarrackContext> {
    COMPONENT(BarrackContext)
public:
    static constexpr auto SceneName = LoadSceneConst::BARRACK;
    static constexpr auto Point = MoveScenePoint::BarrackTop;

    static BarrackView& View(); // every page of the scene asks it for the others

    void StartCommand() override;

private:
    Engine::Ref<BarrackView> m_view;
};

} // namespace Gui::Barrack
