#pragma once

#include "engine/widgets/ScrollView.h"

namespace Gui {

enum class ScrollVerticalNormalizedPosition : int32_t { Bottom = 0, Top = 1 };

struct ScrollHelper {
    static void SetScrollVerticalNormalizedPosition(Engine::ScrollView& scroll,
                                                    ScrollVerticalNormalizedPosition end) {
        scroll.SetVerticalPosition(static_cast<float>(end));
    }
};

} // namespace Gui
