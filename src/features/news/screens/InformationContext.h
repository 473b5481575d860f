#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::Information {

// The news screen, "お知らせ".
class InformationContext : public ScreenContext<InformationContext> {
    COMPONENT(InformationContext)
public:
    static constexpr auto SceneName = LoadSceneConst::INFORMATION;
    static constexpr auto Point = MoveScenePoint::None;

    void StartCommand() override;
};

} // namespace Gui::Information
