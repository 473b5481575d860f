#pragma once

#include "features/gacha/screens/UIGachaModels.h"
#include "framework/BaseBehaviour.h"

#include <vector>

namespace Engine {
class Animator;
class Image;
class Picture;
} // namespace Engine

namespace Gui::Gacha {

class GachaPlayMotionCardItem;

// The animation on the stage: a pinwheel in the wind, a sky that hints at the rarities, and a glowing card
// for each result.
class GachaPlayMotionView : public Core::BaseBehaviour {
    COMPONENT(GachaPlayMotionView)
public:
    enum class EffectGradeType : int32_t { Low = 0, Middle = 1, High = 2 };
    enum class SequenceState { Init, Ready, Playing, Finish };

    void Init(const UIGachaResultModel& result, const std::vector<Core::Rarity>& shownRarities);
    void PlayAnimation(Callback finished);
    void Skip();

    EffectGradeType StageGrade() const { return m_stageGrade; }
    // Chooses the sky at random: any for six stars, night or dawn for five, otherwise always night.
    static EffectGradeType ComputeEffectGrade(const std::vector<Core::Rarity>& shownRarities);

    // Called by the animation
    void AnimationComplete();
    void PlaySe(Core::SeType type);

private:
    void SetupCards(const UIGachaResultModel& result, const std::vector<Core::Rarity>& shownRarities);

    Engine::Ref<Engine::Animator> m_animator;
    // Draws for points or medals have a meadow and another sky, without crystals and columns.
    Engine::Ref<Engine::SceneObject> m_crystal, m_columns, m_pointGround;
    Engine::Ref<Engine::Image> m_sky;
    Engine::Ptr<Engine::Picture> m_pointSky;
    Engine::Ref<Engine::SceneObject> m_cardParent;
    std::vector<Engine::Ref<GachaPlayMotionCardItem>> m_cards;
    EffectGradeType m_stageGrade = EffectGradeType::Low;
    SequenceState m_sequenceState = SequenceState::Init;
    Callback m_completeTimelineCallback;
};

// A card in the wind. Its glow depends on the rarity that it shows.
class GachaPlayMotionCardItem : public Core::BaseBehaviour {
    COMPONENT(GachaPlayMotionCardItem)
public:
    void Setup(Core::Rarity rarity, bool isCharacter);

private:
    Engine::Ref<Engine::Image> m_silhouette, m_glow;
    Engine::Ref<Engine::SceneObject> m_particles; // behind characters only
    // One for each RarityFrame, starting with Blue
    std::vector<Engine::Ref<Engine::SceneObject>> m_sparks;
    std::vector<Engine::Ptr<Engine::Picture>> m_silhouettes;
};

} // namespace Gui::Gacha
