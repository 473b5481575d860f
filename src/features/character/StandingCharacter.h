#pragma once

#include "framework/BaseBehaviour.h"

namespace Gui {

// Somebody who stands about on a screen. It brings life into the figure on its own object.
class StandingCharacter : public Core::BaseBehaviour {
    COMPONENT(StandingCharacter)
public:
    void Show(int32_t characterAssetName); // stays as it is while that one is on its way

private:
    int32_t m_asset = 0; // who was asked for last
};

} // namespace Gui
