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

// The particle effects of a battle, by name. Effects that have stopped are reused.
class EffectStorage {
public:
    explicit EffectStorage(BattlePlayView& view) : PlayView(view) {}

    // Null if the battle has no such effect, which is also logged.
    Engine::Ref<ParticleEffect> GetEffect(const std::string& efName);
    void SetEffectBackList(const std::string& effectName, Engine::Ref<ParticleEffect> effect);

    // PlayEffect also shows the effect at a position under a parent; StopEffect takes it away again. With an
    // animaName, only the child of that name is shown.
    Engine::Ref<ParticleEffect> PlayEffect(const std::string& effectAsset, const std::string& animaName,
                                           Engine::Ref<Engine::SceneObject> parent, Engine::Vector3 localPos);
    void StopEffect(const std::string& effectAsset, Engine::Ref<ParticleEffect> effect);

private:
    struct EffectNameModel {
        Engine::Ref<Engine::SceneObject> CreateEffectParent;
        Engine::Ptr<Engine::ObjectTemplate> EffectBaseGb;
        std::vector<Engine::Ref<ParticleEffect>> EffectListGB; // free unless isPlay is set
    };

    Engine::Ptr<Engine::ObjectTemplate> LoadEffectTemplate(const std::string& effectKeyName) const;

    BattlePlayView& PlayView;
    std::map<std::string, EffectNameModel> EffectsNameDic;
};

} // namespace Gui::Battle
