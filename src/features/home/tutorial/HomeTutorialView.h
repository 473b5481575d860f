#pragma once

#include "framework/BaseBehaviour.h"

namespace Engine {
class Label;
}

namespace Gui {

// The tutorial's steps at home. The player reads about the town, taps a character with a heart and one
// with an idea, and goes scouting. Most buttons are disabled until then. The tutorial has an object of
// its own beside the home screen, so it keeps running while home is hidden.
class HomeTutorialView : public Core::BaseBehaviour {
    COMPONENT(HomeTutorialView)
public:
    void OnStart() override; // begins when it is shown
    void OnDisabled() override;

private:
    static constexpr int32_t DEFAULT_POPULATION = 0; // more means that a heart has been tapped
    static constexpr int32_t DEFAULT_FACILITIES = 2; // more means that an idea has been accepted

    Engine::Routine Play();
    Engine::Routine FirstTips(std::string tipsNames);
    Engine::Routine HeartAndLight(std::string tipsNames);
    Engine::Routine LootBoxTips(std::string tipsNames);
    Engine::Routine AppealAnimation(); // the menu's scouting button hops until it is used
    void LiftGachaButton(float height);
    void ShowLoadingUntilEnd();
    void ShowInstruction(const std::string& whatToDo); // on the screen, and as the hint of locked buttons
    void SaveOtherTutorialTips();

    // On the first tap on a heart or a light bulb, explains it before the usual action.
    void ExplainBubble(bool isHeart, const std::string& tipsNames, Callback goOn);
    Engine::Wait CompleteStep();

    static std::string TipsNames(); // of the current step
    static bool HasLaterTownStep(); // whether a later step is about hearts and lights
    bool IsHeartTapped() const;
    bool IsLightTapped() const;

    Engine::Ref<Engine::Label> m_instruction;
    bool m_isHeartExplained = false, m_isLightExplained = false, m_isOver = false;
    float m_lift = 0; // the scouting button's current height
};

} // namespace Gui
