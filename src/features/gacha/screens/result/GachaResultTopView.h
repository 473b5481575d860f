#pragma once

#include "features/gacha/screens/UIGachaModels.h"
#include "framework/BaseBehaviour.h"

#include <vector>

namespace Engine {
class Animator;
class Button;
} // namespace Engine
namespace Gui {
class GachaPlayExceedCharacterView;
class GachaResultCutin;
} // namespace Gui

namespace Gui::Gacha {

class GachaPlayRewardView;
class GachaResultMotionCardItem;

// Lays out the cards and turns them over. Their backs first show the rarities seen on the stage, then the
// real ones. Each new character is presented on its own, and duplicates' limit breaks come at the end.
// Skipping shows all cards at once.
class GachaResultTopView : public Core::BaseBehaviour {
    COMPONENT(GachaResultTopView)
public:
    using Result = Engine::Ptr<CoreManager::Gacha::GachaResultModel>;
    using Results = std::vector<Result>;
    using DetailAction = std::function<void(const Result& result)>;

    void Init(const UIGachaResultModel& result, int32_t step, const std::vector<Core::Rarity>& shownRarities,
              const DetailAction& detailAction, Callback finished);

private:
    void FindLimitBreaks(const Results& results);

    Engine::Routine StartAnimation(Callback finished);
    Engine::Routine ShowCards();
    Engine::Routine RevealTruth();
    Engine::Routine OpenCards();
    Engine::Routine OpenCard(GachaResultMotionCardItem& card);
    Engine::Routine PresentLimitBreaks();
    Engine::Routine PresentReward();
    Engine::Wait Pause(float seconds); // ends when the player skips
    void Skip();

    Engine::Ref<Engine::SceneObject> resultItemParent, m_mask;
    Engine::Ref<GachaResultMotionCardItem> resultItemTemplate;
    Engine::Ref<Engine::Animator> m_fadeInAnimator;
    Engine::Ref<Engine::Button> m_skipButton;
    Engine::Ref<GachaResultCutin> m_cutin;
    Engine::Ref<GachaPlayExceedCharacterView> m_limitBreaks;
    Engine::Ref<GachaPlayRewardView> m_rewardView;

    std::vector<Engine::Ref<GachaResultMotionCardItem>> resultItems;
    Results exceedLimitUnitData;    // duplicates
    Results releaseExSkillUnitData; // duplicates that raised an EX skill
    Engine::Ptr<CoreManager::Gacha::GachaRewardModel> _gachaReward;
    int32_t _step = 0;
    bool m_isSkipMotion = false;
};

} // namespace Gui::Gacha
