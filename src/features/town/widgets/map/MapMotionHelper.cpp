#include "features/town/widgets/map/MapMotionHelper.h"

#include "engine/animation/Animator.h"
#include "engine/stage/SceneObject.h"

namespace Gui::Town {

COMPONENT_TYPE(MapMotionHelper, MotionHelper, OPERATION(LoadMap));

void MapMotionHelper::LoadMap() {
    const Callback done =
        IfAlive([this] { Host().GetComponent<Engine::Animator>()->SetInteger("Status", 1); });
    m_mapLoadingAction ? m_mapLoadingAction(done) : done();
}

} // namespace Gui::Town
