#pragma once

#include "scenes/header/CommonHeaderCanvasView.h"

namespace Gui::Pvp {

// The header of the arena, with pictures of its own.
class PvpHeaderCanvasView : public CommonHeaderCanvasView {
    COMPONENT(PvpHeaderCanvasView)
public:
    void OnStart() override;
};

} // namespace Gui::Pvp
