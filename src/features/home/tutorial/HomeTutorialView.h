#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Label;
}

namespace Gui {

// The first steps at home. The player reads what a town is, taps somebody who is fond of them and somebody
// who has an idea, and goes to scout. Most buttons are off until then. It stands beside the home screen, so
// that it goes on while that is hidden.
class HomeTutorialView : public Core::BaseBehaviour {
    COMPONENT(HomeTutorialView)
public:
    void OnStart() override; // begins when it is shown
    void OnDisabled() override;

private:
    static constexpr int32_t DEFAULT_POPULATION = 0; // more: a heart was tapped before
    static constexpr int32_t DEFAULT_FACILITIES = 2; // more: an idea was followed before

    Engine::Routine Play();
    Engine::Routine FirstTips(std::string tipsNames);
    Engine::Routine HeartAndLight(std::string tipsNames);
    Engine::Routine LootBoxTips(std::string tipsNames);
    Engine::Routine AppealAnimation(); // the menu's way to scouting hops until it is taken
    void LiftGachaButton(float height);
    void WaitForTheEnd();                     // without touches
    void Advise(const std::string& whatToDo); // in sight, and from all that is locked
    void SaveOtherTutorialTips();

    // The first tap on a heart and on a light explains it, then does what it always does.
    void ExplainBubble(bool isHeart, const std::string& tipsNames, Callback goOn);
    Engine::Wait StepUpdated();

    static std::string TipsNames(); // of the present step
    static bool IsTownAhead();      // a later step leads to hearts and lights
    bool IsTapHeart() const;
    bool IsTapLight() const;

    Engine::Ref<Engine::Label> m_advice;
    bool m_isHeartExplained = false, m_isLightExplained = false, m_isOver = false;
    float m_lift = 0; // of the hopping button
};

} // namespace Gui
