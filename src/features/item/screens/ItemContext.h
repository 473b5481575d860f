#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Item {

// What the player owns: special skills, items and materials.
class ItemContext : public ScreenContext<ItemContext> {
    COMPONENT(ItemContext)
public:
    static constexpr auto SceneName = LoadSceneConst::ITEM;
    static constexpr auto Point = MoveScenePoint::None;

    void StartCommand() override;
};

} // namespace Gui::Item
