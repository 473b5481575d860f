#include "features/town/widgets/map/MapMotionHelper.h"

#include "engine/animation/Animator.h"
#include "engine/stage/SceneObject.h"

namespace Gui::Town {

COMPONENT_TYPE(MapMotionHelper, MotionHelper, OPERATION(LoadMap));

void MapMotionHelper::LoadMap() {
    constexpr int32_t MapIsReady = 1; // the animator waits for this status
    const Callback done =
        IfAlive([this] { Host().GetComponent<Engine::Animator>()->SetInteger("Status", MapIsReady); });
    if (m_mapLoadingAction)
        m_mapLoadingAction(done);
    else
        done();
}

} // namespace Gui::Town
