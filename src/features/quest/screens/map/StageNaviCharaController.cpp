#include "features/quest/screens/map/StageNaviCharaController.h"

#include "engine/stage/SceneObject.h"
#include "features/quest/screens/QuestContext.h"
#include "features/quest/screens/map/StagePointHandler.h"

namespace Gui::Quest {

COMPONENT_TYPE(StageNaviCharaController, MapNavigator);

void StageNaviCharaController::OpenNaviChara(const StagePointHandler& point) {
    m_questIndex = point.GetHandlerIndex();
    StandAt(point.Host().WorldPosition(), QuestContext::AddUnloadList);
}

void StageNaviCharaController::MoveNaviCharacter(const std::vector<Engine::Ref<StagePointHandler>>& path,
                                                 bool isHurried, Callback callback) {
    if (!path.empty()) m_questIndex = path.back()->GetHandlerIndex();
    std::vector<Engine::Vector3> places;
    for (const auto& point : path) places.push_back(point->Host().WorldPosition());
    WalkTo(places, isHurried, std::move(callback));
}

} // namespace Gui::Quest
