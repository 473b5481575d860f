#include "features/gacha/screens/draw/GachaPlayMotionView.h"

#include "engine/Random.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Image.h"
#include "engine/stage/SceneObject.h"
#include "framework/sound/SoundManager.h"
#include "records/RarityExtention.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaPlayMotionView, Core::BaseBehaviour, FIELD("animator", m_animator),
               FIELD("crystal", m_crystal), FIELD("sky", m_sky), FIELD("pointSky", m_pointSky),
               FIELD("pointGround", m_pointGround), FIELD("columns", m_columns),
               FIELD("cardParent", m_cardParent), FIELD("cards", m_cards), OPERATION(AnimationComplete),
               OPERATION(PlaySe));
COMPONENT_TYPE(GachaPlayMotionCardItem, Core::BaseBehaviour, FIELD("silhouette", m_silhouette),
               FIELD("glow", m_glow), FIELD("particles", m_particles), FIELD("sparks", m_sparks),
               FIELD("silhouettes", m_silhouettes));

using Core::Rarity;

GachaPlayMotionView::EffectGradeType
GachaPlayMotionView::ComputeEffectGrade(const std::vector<Rarity>& shownRarities) {
    const Rarity highest = shownRarities.empty() ? Rarity::NON : std::ranges::max(shownRarities);
    // The rarer the best card, the more grades are possible, starting with the lowest.
    const int32_t possibleGrades = highest >= Rarity::R6 ? 3 : highest > Rarity::R4 ? 2 : 1;
    return static_cast<EffectGradeType>(Engine::Random::Integer(0, possibleGrades));
}

void GachaPlayMotionView::Init(const UIGachaResultModel& result, const std::vector<Rarity>& shownRarities) {
    m_stageGrade = ComputeEffectGrade(shownRarities);
    m_crystal->SetActive(!result.IsPointGacha);
    m_columns->SetActive(!result.IsPointGacha);
    m_pointGround->SetActive(result.IsPointGacha);
    if (result.IsPointGacha) m_sky->SetSprite(m_pointSky);
    SetupCards(result, shownRarities);
    m_animator->SetInteger("Grade", static_cast<int32_t>(m_stageGrade));
    m_animator->SetBool("IsSingle", result.Results.size() == 1);
    m_sequenceState = SequenceState::Ready;
}

void GachaPlayMotionView::SetupCards(const UIGachaResultModel& result,
                                     const std::vector<Rarity>& shownRarities) {
    constexpr float HalfAPlace = 50;
    for (size_t place = 0; place < m_cards.size(); ++place) {
        const bool isUsed = place < result.Results.size();
        m_cards[place]->Host().SetActive(isUsed);
        if (isUsed)
            m_cards[place]->Setup(shownRarities[place],
                                  static_cast<bool>(result.Results[place]->UserCharacter));
    }
    // The first card is in the middle, the others beside it: an even number has to be shifted to be centred.
    m_cardParent->SetAnchoredPosition(
        {result.Results.size() % 2 == 0 ? HalfAPlace : 0, m_cardParent->AnchoredPosition().Y});
}

void GachaPlayMotionView::PlayAnimation(Callback finished) {
    if (m_sequenceState != SequenceState::Ready) return;
    m_completeTimelineCallback = std::move(finished);
    m_sequenceState = SequenceState::Playing;
    m_animator->SetTrigger("TriggerStart");
}

void GachaPlayMotionView::Skip() {
    if (m_sequenceState == SequenceState::Playing) m_animator->SetTrigger("TriggerSkip");
}

void GachaPlayMotionView::AnimationComplete() {
    if (m_sequenceState == SequenceState::Finish) return;
    m_sequenceState = SequenceState::Finish;
    if (const Callback finished = std::exchange(m_completeTimelineCallback, {})) finished();
}

void GachaPlayMotionView::PlaySe(Core::SeType type) {
    Core::Sound::SoundManager::Instance()->PlaySe(type);
}

void GachaPlayMotionCardItem::Setup(Rarity rarity, bool isCharacter) {
    // Items without stars look like those with one.
    const auto frame = std::max(Core::RarityExtention::GetRarityFrame(rarity), Core::RarityFrame::Blue);
    const size_t colour = static_cast<size_t>(frame) - 1; // the lists start with Blue, which is 1
    m_silhouette->SetSprite(m_silhouettes.at(colour));
    m_sparks.at(colour)->SetActive(true);
    m_glow->SetEnabled(frame >= Core::RarityFrame::Gold);
    m_particles->SetActive(isCharacter);
}

} // namespace Gui::Gacha
