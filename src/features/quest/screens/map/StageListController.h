#pragma once

#include "framework/BaseBehaviour.h"

#include <vector>

namespace Gui::Quest {

class StageController;

// Three panels in a row, of which one shows the current area. Each slide shows the next panel, and moves the
// one at the far end to the side where it will be needed next.
class StageListController : public Core::BaseBehaviour {
    COMPONENT(StageListController)
public:
    StageController& GetCurrentStageController() const { return *m_StageControllerList.at(m_areaTFIndex); }
    void InitNormalAreaList();                    // shows the current area without sliding
    void Slide(int direction, Callback callback); // 1 for the next area, -1 for the one before

private:
    static constexpr float AREA_SLIDE_DURATION = 0.3f;

    std::vector<Engine::Ref<StageController>> m_StageControllerList;
    Engine::Ref<Engine::SceneObject> m_StageSlidePanel;
    float m_stagePanel_width = 1334;
    size_t m_areaTFIndex = 1;
};

} // namespace Gui::Quest
