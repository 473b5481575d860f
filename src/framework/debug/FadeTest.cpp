#include "framework/debug/FadeTest.h"

#include "engine/draw/OpacityGroup.h"

namespace Core {

COMPONENT_TYPE(FadeTest, BaseBehaviour, FIELD("group", canvasGroup));

void FadeTest::OnStart() {
    canvasGroup->FadeTo(0, /*seconds=*/1);
}

} // namespace Core
