#pragma once

#include "framework/BaseBehaviour.h"

namespace CoreManager::Quest {
struct QuestAreaModel;
}
namespace Engine {
class Button;
class Image;
} // namespace Engine

namespace Gui {
class BannerView;
}

namespace Gui::Quest {

class NormalQuestDifficultyPopup;
class SelectAreaPopup;
class StageListController;
class StageNaviCharaController;
class StagePointHandler;
class TargetpointController;

// The map of the main story: one area at a time, with the navigator on it. A touch on a quest sends the
// navigator there; arrows lead to the areas before and after.
class NormalStageView : public Core::BaseBehaviour {
    COMPONENT(NormalStageView)
public:
    void OnCreated() override;
    void OnDisabled() override;

    // The view must look at this area already.
    void InitNormalArea(int32_t areaId);
    void ShowHeader();

    void GoTo(const StagePointHandler& point);
    void ShowNavigator(); // where it stood
    void HideNavigator(); // with the marker

private:
    using QuestAreaModel = CoreManager::Quest::QuestAreaModel;

    void ShowArea(const QuestAreaModel& area);
    void SetTargetPoint();
    void CheckSlideButtonStatus();
    void Slide(int direction);
    void OpenPopup(const Callback& open);

    Engine::Ref<BannerView> m_bannerView;
    Engine::Ref<StageListController> stageListController;
    Engine::Ref<TargetpointController> targetPointController;
    Engine::Ref<StageNaviCharaController> naviCharaController;
    Engine::Ref<NormalQuestDifficultyPopup> normalQuestDifficultyPopup;
    Engine::Ref<SelectAreaPopup> selectAreaPopup;
    Engine::Ref<Engine::Button> m_leftSlideButton, m_rightSlideButton, m_difficultyButton, m_areaButton;
    Engine::Ref<Engine::Image> m_difficultyIcon;
    size_t m_currentAreaIndex = 0; // among those of the difficulty
    int32_t m_currentAreaId = 0;
};

} // namespace Gui::Quest
