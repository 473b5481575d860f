#include "battle/units/EffectStorage.h"

#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/BattlePlayView.h"
#include "battle/hud/ParticleEffect.h"
#include "engine/Log.h"
#include "engine/stage/ObjectTemplate.h"

#include <algorithm>

namespace Gui::Battle {

namespace {

bool IsOfAttack(const std::string& efName) {
    for (const char* part : {"_attackNormal", "_attackStrong", "_hitNormal", "_hitStrong"})
        if (efName.find(part) != std::string::npos) return true;
    return false;
}

} // namespace

Engine::Ref<ParticleEffect> EffectStorage::GetEffect(const std::string& efName) {
    const auto [entry, isNew] = EffectsNameDic.try_emplace(efName);
    EffectNameModel& pool = entry->second;
    if (isNew) {
        if (IsOfAttack(efName))
            pool.CreateEffectParent = PlayView.BattleHitRoot;
        else if (efName == "common_ef_exception")
            pool.CreateEffectParent = PlayView.BattleExcpRoot;
        else
            pool.CreateEffectParent = PlayView.BattleEffectRoot;
        pool.EffectBaseGb = LoadEffectTemplate(efName);
    }
    for (const Engine::Ref<ParticleEffect>& existing : pool.EffectListGB)
        if (existing && !existing->isPlay) return existing;

    if (!pool.EffectBaseGb) {
        Engine::Log::Debug("Find Out  efName: " + efName);
        return {};
    }
    Engine::SceneObject& copy = pool.EffectBaseGb->Make(pool.CreateEffectParent);
    const Engine::Ref<ParticleEffect> effect = copy.GetComponent<ParticleEffect>();
    if (!effect) {
        copy.Destroy();
        return {};
    }
    effect->SetEffectGbName(efName + std::to_string(pool.EffectListGB.size()));
    effect->CreateInit(pool.CreateEffectParent);
    return effect; // StopEffect() adds it to the pool
}

Engine::Ptr<Engine::ObjectTemplate>
EffectStorage::LoadEffectTemplate(const std::string& effectKeyName) const {
    const Engine::Ptr<AssetBundleModel> asset =
        PlayView.CharaList->GetResouceFromCache(LoadAssetType::CharaEffect, effectKeyName);
    if (asset && asset->EffectModel) return asset->EffectModel;
    Engine::Log::Error("EffectStorage.LoadEffect Not Found Effect Name = " + effectKeyName);
    return {};
}

void EffectStorage::SetEffectBackList(const std::string& effectName, Engine::Ref<ParticleEffect> effect) {
    const auto found = EffectsNameDic.find(effectName);
    if (found == EffectsNameDic.end()) return;
    std::vector<Engine::Ref<ParticleEffect>>& list = found->second.EffectListGB;
    if (std::find(list.begin(), list.end(), effect) == list.end()) list.push_back(effect);
}

Engine::Ref<ParticleEffect> EffectStorage::PlayEffect(const std::string& effectAsset,
                                                      const std::string& animaName,
                                                      Engine::Ref<Engine::SceneObject> parent,
                                                      Engine::Vector3 localPos) {
    const Engine::Ref<ParticleEffect> effect = GetEffect(effectAsset);
    if (!effect || !parent) return effect;
    effect->SetParent(parent);
    effect->SetLocalPos(localPos);
    effect->PlayParticleEffect(animaName);
    return effect;
}

void EffectStorage::StopEffect(const std::string& effectAsset, Engine::Ref<ParticleEffect> effect) {
    if (!effect) return;
    effect->StopEffect();
    SetEffectBackList(effectAsset, effect);
    effect->SetLocalPos({});
    effect->Host().SetLocalRotation({});
}

} // namespace Gui::Battle
