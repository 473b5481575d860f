#pragma once

#include "engine/stage/SceneObject.h"

#include <string>

namespace Gui::Battle {

// One copy of an effect: it plays, goes back to the place of its kind, and can be used again.
class ParticleEffect : public Engine::Component {
    COMPONENT(ParticleEffect)
public:
    using Node = Engine::Ref<Engine::SceneObject>;

    bool isPlay = false; // in use

    void CreateInit(Node efParent); // where it goes when it stops
    void SetEffectGbName(const std::string& name) { Host().SetName(name); }
    void SetParent(Node parent) { Host().SetParent(parent); }
    void SetLocalPos(Engine::Vector3 pos) { Host().SetLocalPosition(pos); }

    // The child of that name alone, or all of it without a name.
    void PlayParticleEffect(const std::string& animeName); // unless it plays already
    void StopEffect();
    // Over the unit of the number below; what stands under a node "Behind" lies under that unit. On the layer
    // "Skill" it also changes to the camera that sees skills.
    void ChangeEffectSort(const std::string& layerName, int32_t sortNum);
    void Unload() { Host().DestroyNow(); }

private:
    void PlayAnimaEffect(const std::string& animeName);
    void ResetStopEffect();

    Node effectParent;
    std::string playAnimaName;
};

} // namespace Gui::Battle
