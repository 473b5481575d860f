#include "battle/hud/ParticleEffect.h"

#include "engine/draw/SpriteRenderer.h"
#include "engine/particles/Particles.h"
#include "framework/CommonConstants.h"

namespace Gui::Battle {

COMPONENT_TYPE(ParticleEffect, Engine::Component);

void ParticleEffect::CreateInit(Node efParent) {
    isPlay = false;
    playAnimaName.clear();
    effectParent = efParent;
    SetParent(efParent);
}

void ParticleEffect::PlayParticleEffect(const std::string& animeName) {
    if (!isPlay) PlayAnimaEffect(animeName);
}

void ParticleEffect::PlayAnimaEffect(const std::string& animeName) {
    playAnimaName = animeName;
    isPlay = true;
    bool hasSomethingToPlay = animeName.empty(); // the whole effect
    if (!animeName.empty())
        for (Engine::SceneObject* child : Host().Children()) {
            const bool isWanted = child->Name() == animeName;
            child->SetActive(isWanted);
            hasSomethingToPlay |= isWanted;
        }
    if (hasSomethingToPlay) Host().SetActive(true);
}

void ParticleEffect::StopEffect() {
    ResetStopEffect();
    if (std::exchange(isPlay, false)) Host().SetActive(false);
}

void ParticleEffect::ResetStopEffect() {
    if (playAnimaName.empty())
        Host().SetActive(false);
    else
        for (Engine::SceneObject* child : Host().Children()) child->SetActive(false);
    SetParent(effectParent);
}

void ParticleEffect::ChangeEffectSort(const std::string& layerName, int32_t sortNum) {
    constexpr int32_t OrderInSkills = 2;
    const bool isSkill = layerName == Core::LayerConfig::LayerName_CompSkill;
    Host().SetLayer(isSkill ? Core::LayerConfig::Layer_SkeletonCharacterSkill
                            : Core::LayerConfig::Layer_Default,
                    /*withChildren=*/true);

    const int32_t order = isSkill ? OrderInSkills : sortNum;
    const int32_t orderBehind = order - 2;
    const auto sort = [&](auto& drawn) {
        drawn->SetSortingLayer(layerName);
        drawn->SetSortingOrder(drawn->Host().Parent()->Name() == "Behind" ? orderBehind : order);
    };
    constexpr bool WithHidden = true;
    for (const auto& sprite : Host().GetComponentsBelow<Engine::SpriteRenderer>(WithHidden)) sort(sprite);
    for (const auto& particles : Host().GetComponentsBelow<Engine::Particles>(WithHidden)) sort(particles);
}

} // namespace Gui::Battle
