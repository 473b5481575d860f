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

// The stage: a pinwheel that the wind turns, a sky that changes with what is coming, and a card of light for
// each that comes.
class GachaPlayMotionView : public Core::BaseBehaviour {
    COMPONENT(GachaPlayMotionView)
public:
    enum class EffectGradeType : int32_t { Low = 0, Middle = 1, High = 2 };
    enum class SequenceState { Init, Ready, Playing, Finish };

    void Init(const UIGachaResultModel& result, const std::vector<Core::Rarity>& shownRarities);
    void PlayAnimation(Callback finished);
    void Skip();

    EffectGradeType StageGrade() const { return m_stageGrade; }
    // Six stars may come with any sky, five with none but the night and the dawn.
    static EffectGradeType ComputeEffectGrade(const std::vector<Core::Rarity>& shownRarities);

    // The animation's calls
    void AnimationComplete();
    void PlaySe(Core::SeType type);

private:
    void SetupCards(const UIGachaResultModel& result, const std::vector<Core::Rarity>& shownRarities);

    Engine::Ref<Engine::Animator> m_animator;
    // Who comes for points or medals comes to a meadow, on another evening, without crystals and columns.
    Engine::Ref<Engine::SceneObject> m_crystal, m_columns, m_pointGround;
    Engine::Ref<Engine::Image> m_sky;
    Engine::Ptr<Engine::Picture> m_pointSky;
    Engine::Ref<Engine::SceneObject> m_cardParent;
    std::vector<Engine::Ref<GachaPlayMotionCardItem>> m_cards;
    EffectGradeType m_stageGrade = EffectGradeType::Low;
    SequenceState m_sequenceState = SequenceState::Init;
    Callback m_completeTimelineCallback;
};

// A card in the wind. Its light tells the rarity that it shows.
class GachaPlayMotionCardItem : public Core::BaseBehaviour {
    COMPONENT(GachaPlayMotionCardItem)
public:
    void Setup(Core::Rarity rarity, bool isCharacter);

private:
    Engine::Ref<Engine::Image> m_silhouette, m_glow;
    Engine::Ref<Engine::SceneObject> m_particles; // behind characters alone
    // By RarityFrame, from Blue on
    std::vector<Engine::Ref<Engine::SceneObject>> m_sparks;
    std::vector<Engine::Ptr<Engine::Picture>> m_silhouettes;
};

} // namespace Gui::Gacha
