#include "battle/flow/BattleCharacterConst.h"

#include "battle/flow/WaveController.h"
#include "battle/units/CharacterBase.h"
#include "engine/stage/SceneObject.h"

namespace Gui::Battle {

BattleCharacterConst::BattleCharacterConst(Node armiesParent, Node armiesSubParent, Node enemiesParent,
                                           Engine::Ptr<WaveController> waveController)
    : MainArmiesParent(armiesParent), SupArmiesParent(armiesSubParent), EnemiesParent(enemiesParent),
      WaveControl(std::move(waveController)) {}
BattleCharacterConst::~BattleCharacterConst() = default;

int32_t BattleCharacterConst::NowWave() const {
    return WaveControl->MCurrentWave - 1;
}

BattleCharacterConst::Node BattleCharacterConst::NowWaveEnemiesParent() const {
    const size_t wave = static_cast<size_t>(NowWave());
    return wave < WaveParents.size() ? WaveParents[wave] : Node();
}

BattleCharacterConst::Node BattleCharacterConst::PrevWaveEnemiesParent() const {
    if (WaveParents.empty()) return {};
    const size_t previous = static_cast<size_t>(std::max(NowWave() - 1, 0));
    return WaveParents[std::min(previous, WaveParents.size() - 1)];
}

void BattleCharacterConst::DestroyWave(int32_t index) {
    if (const Node parent = WaveParents.at(static_cast<size_t>(index))) parent->Destroy();
    for (const Engine::Ptr<AssetBundleModel>& asset : AssetBundleList) {
        if (asset->WaveNo != index) continue;
        if (asset->AssetType == LoadAssetType::MapIcon) continue; // the background stays
        asset->AssetIcon = nullptr;
        asset->MainModel = nullptr;
        asset->isUnloaded = true;
    }
}

Engine::Routine BattleCharacterConst::DestroyWaveAsync(int32_t index) {
    co_await DestroyChildrenAsync(WaveParents.at(static_cast<size_t>(index)));
    DestroyWave(index);
}

Engine::Routine BattleCharacterConst::DestroyChildrenAsync(Node parent) {
    // A copy, as the parent's list shrinks. One per frame, so that the loading window in front stays smooth.
    std::vector<Node> children;
    if (parent)
        for (Engine::SceneObject* child : parent->Children()) children.emplace_back(child);
    for (const Node& child : children) {
        if (child) child->Destroy();
        co_await Engine::NextFrame();
    }
}

} // namespace Gui::Battle
