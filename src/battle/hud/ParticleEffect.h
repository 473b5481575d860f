#pragma once

#include "engine/stage/SceneObject.h"

#include <string>

namespace Gui::Battle {

// A reusable copy of an effect. When it stops, it goes back to its usual parent.
class ParticleEffect : public Engine::Component {
    COMPONENT(ParticleEffect)
public:
    using Node = Engine::Ref<Engine::SceneObject>;

    bool isPlay = false; // in use

    void CreateInit(Node efParent); // the parent while it isn't in use
    void SetEffectGbName(const std::string& name) { Host().SetName(name); }
    void SetParent(Node parent) { Host().SetParent(parent); }
    void SetLocalPos(Engine::Vector3 pos) { Host().SetLocalPosition(pos); }

    // Plays only the child with this name, or everything if the name is empty.
    void PlayParticleEffect(const std::string& animeName); // ignored while it is playing
    void StopEffect();
    // Sets the drawing order. To draw the effect over a unit, pass the unit's order plus one; children of a
    // node "Behind" are then drawn under the unit. The layer "Skill" is shown by the skill camera.
    void ChangeEffectSort(const std::string& layerName, int32_t sortNum);
    void Unload() { Host().DestroyNow(); }

private:
    void PlayAnimaEffect(const std::string& animeName);
    void ResetStopEffect();

    Node effectParent;
    std::string playAnimaName;
};

} // namespace Gui::Battle
