#pragma once

#include "framework/BaseBehaviour.h"
#include "records/QuestDifficulty.h"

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

// The map of the main story, which shows one area at a time. Tapping a quest sends the navigator there;
// arrows lead to the previous and the next area.
class NormalStageView : public Core::BaseBehaviour {
    COMPONENT(NormalStageView)
public:
    void OnCreated() override;
    void OnDisabled() override;

    // QuestView's lists must already be set to this area.
    void InitNormalArea(int32_t areaId);
    void ShowHeader();

    void GoTo(const StagePointHandler& point);
    void ShowNavigator(); // where it was before
    void HideNavigator(); // also hides the marker

private:
    using QuestAreaModel = CoreManager::Quest::QuestAreaModel;

    void ShowArea(const QuestAreaModel& area);
    void ShowDifficulty(Core::QuestDifficulty difficulty);
    void LoadPoints(const QuestAreaModel& area);
    void SetTargetPoint();
    void CheckSlideButtonStatus();
    void Slide(int direction);
    void PrepareForPopup();

    Engine::Ref<BannerView> m_bannerView;
    Engine::Ref<StageListController> stageListController;
    Engine::Ref<TargetpointController> targetPointController;
    Engine::Ref<StageNaviCharaController> naviCharaController;
    Engine::Ref<NormalQuestDifficultyPopup> normalQuestDifficultyPopup;
    Engine::Ref<SelectAreaPopup> selectAreaPopup;
    Engine::Ref<Engine::Button> m_leftSlideButton, m_rightSlideButton, m_difficultyButton, m_areaButton;
    Engine::Ref<Engine::Image> m_difficultyIcon;
    size_t m_currentAreaIndex = 0; // among the areas of the difficulty
    int32_t m_currentAreaId = 0;
};

} // namespace Gui::Quest
