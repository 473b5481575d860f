#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Barrack {

class BarrackView;

// The scene in which the player looks after characters and what they wear. It opens with its menu; who wants
// one of its pages says which:
//
//     BarrackContext::OpenPage(MoveScenePoint::Quest, [character](BarrackView& barrack) {
//         barrack.OpenCharacterEquipment(MoveScenePoint::Quest, character);
//     });
class BarrackContext : public ScreenContext<BarrackContext> {
    COMPONENT(BarrackContext)
public:
    static constexpr auto SceneName = LoadSceneConst::BARRACK;
    static constexpr auto Point = MoveScenePoint::BarrackTop;

    using Page = std::function<void(BarrackView& barrack)>;
    static void OpenPage(const ScreenName& from, const Page& page);

    static BarrackView& View(); // every page of the scene asks it for the others

    void StartCommand() override;

private:
    Engine::Ref<BarrackView> m_view;
};

} // namespace Gui::Barrack
