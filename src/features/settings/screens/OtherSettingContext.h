#pragma once

#include "scenes/ScreenContext.h"

namespace Gui::OtherSetting {

// The settings menu, "その他".
class OtherSettingContext : public ScreenContext<OtherSettingContext> {
    COMPONENT(OtherSettingContext)
public:
    static constexpr auto SceneName = LoadSceneConst::OTHERSETTING;
    static constexpr auto Point = MoveScenePoint::OtherSetting;

    void StartCommand() override;
};

} // namespace Gui::OtherSetting
