#include "battle/units/CharacterAnimator.h"

#include "engine/Random.h"
#include "engine/figure/Figure.h"

#include <utility>

namespace Gui::Battle {

CharacterAnimator::CharacterAnimator(Engine::Ref<Engine::Figure> figure)
    : m_figure(figure), m_renderer(figure) {
    if (!m_figure) return;
    m_figure->SetBlendTime(0.1f);
    m_figure->OnKeyEvent.Add(*this, [this](const std::string& name) { onEvent.Fire(name); });
    m_figure->OnCompleted.Add(*this, [this](const std::string& name) { OnEnd(name); });
}

void CharacterAnimator::PlayAnimation(const std::string& name, bool setupPose, bool isLoop) {
    if (!m_figure) return OnEnd(name);
    if (setupPose) m_figure->ResetToSetup();
    const bool isKnown = m_figure->HasAnimation(name);
    const std::string played = isKnown ? name : "idle_battle"; // which a figure may lack as well
    if (m_figure->HasAnimation(played)) m_figure->Play(played, isLoop);
    // A random speed keeps identical units from moving in step.
    if (played == "idle_battle" || played == "attack01" || played == "attack02")
        m_figure->SetSpeed(Engine::Random::Float(0.8f, 1.2f));
    if (!isKnown) OnEnd(name);
}

const std::string& CharacterAnimator::CurrentAnimationName() const {
    static const std::string s_none;
    return m_figure ? m_figure->CurrentAnimation() : s_none;
}

bool CharacterAnimator::HasAnimation(const std::string& name) const {
    return m_figure && m_figure->HasAnimation(name);
}

int32_t CharacterAnimator::GetEventCount(const std::string& name) const {
    return m_figure ? static_cast<int32_t>(m_figure->CountKeyEvents(name)) : 0;
}

float CharacterAnimator::GetLength(const std::string& name) const {
    return HasAnimation(name) ? m_figure->Character()->Data()->FindAnimation(name)->Length : 0;
}

void CharacterAnimator::RegistEndEvent(const std::string& name, Callback callback) {
    m_endEvents[name].push_back(std::move(callback));
}

float CharacterAnimator::AnimaScale() const {
    return m_figure ? m_figure->Speed() : 1;
}

void CharacterAnimator::SetAnimaScale(float speed) {
    if (m_figure) m_figure->SetSpeed(speed);
}

void CharacterAnimator::OnEnd(const std::string& name) {
    const auto found = m_endEvents.find(name);
    if (found == m_endEvents.end()) return;
    const std::vector<Callback> callbacks = std::exchange(found->second, {}); // they may register new ones
    for (const Callback& callback : callbacks) Engine::Guard(this, callback);
}

} // namespace Gui::Battle
