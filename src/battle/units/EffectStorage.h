#pragma once

#include "engine/Math.h"
#include "engine/Ptr.h"
#include "engine/Ref.h"

#include <map>
#include <string>
#include <vector>

namespace Engine {
class ObjectTemplate;
class SceneObject;
} // namespace Engine

namespace Gui::Battle {

class BattlePlayView;
class ParticleEffect;

// The particle effects of a battle, by name. A copy that has stopped is used again.
class EffectStorage {
public:
    explicit EffectStorage(BattlePlayView& view) : PlayView(view) {}

    // Missing, and logged, when the battle has no such effect.
    Engine::Ref<ParticleEffect> GetEffect(const std::string& efName);
    void SetEffectBackList(const std::string& effectName, Engine::Ref<ParticleEffect> effect);

    // The same, shown at a place under a parent and taken from there again. An animation's name shows only
    // that child.
    Engine::Ref<ParticleEffect> PlayEffect(const std::string& effectAsset, const std::string& animaName,
                                           Engine::Ref<Engine::SceneObject> parent, Engine::Vector3 localPos);
    void StopEffect(const std::string& effectAsset, Engine::Ref<ParticleEffect> effect);

private:
    struct EffectNameModel {
        Engine::Ref<Engine::SceneObject> CreateEffectParent;
        Engine::Ptr<Engine::ObjectTemplate> EffectBaseGb;
        std::vector<Engine::Ref<ParticleEffect>> EffectListGB; // those that have come back
    };

    Engine::Ptr<Engine::ObjectTemplate> LoadEffectTemplate(const std::string& effectKeyName) const;

    BattlePlayView& PlayView;
    std::map<std::string, EffectNameModel> EffectsNameDic;
};

} // namespace Gui::Battle
