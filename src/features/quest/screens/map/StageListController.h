#pragma once

#include "framework/BaseBehaviour.h"

#include <vector>

namespace Gui::Quest {

class StageController;

// Three panels in a row. One shows the present area; with every slide another one, and a panel from the far
// end goes where the next will be needed.
class StageListController : public Core::BaseBehaviour {
    COMPONENT(StageListController)
public:
    StageController& GetCurrentStageController() const { return *m_StageControllerList.at(m_areaTFIndex); }
    void InitNormalAreaList();                    // the present area, where the panels stand
    void Slide(int direction, Callback callback); // 1 for the next area, -1 for the one before

private:
    static constexpr float AREA_SLIDE_DURATION = 0.3f;

    std::vector<Engine::Ref<StageController>> m_StageControllerList;
    Engine::Ref<Engine::SceneObject> m_StageSlidePanel;
    float m_stagePanel_width = 1334;
    size_t m_areaTFIndex = 1;
};

} // namespace Gui::Quest
