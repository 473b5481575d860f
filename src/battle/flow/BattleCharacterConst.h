#pragma once

#include "battle/flow/AssetBundleModel.h"
#include "engine/time/Routine.h"

#include <functional>
#include <vector>

namespace Engine {
class SceneObject;
}

namespace Gui::Battle {

class CharacterBase;
class WaveController;

// The lists of a battle's units, and the parents of their scene objects: one parent for each wave of enemies.
// Fallen units stay in the lists, and the units outlive their scene objects.
class BattleCharacterConst {
public:
    using Units = std::vector<Engine::Ptr<CharacterBase>>;
    using Node = Engine::Ref<Engine::SceneObject>;

    static constexpr const char* WaveParentNameFormat = "WAVE{}";
    static constexpr const char* MainModelPath = "Battle/MainModel/MainModel";
    static constexpr const char* CharaParamCanvasKey = "ParamCanvas";
    static constexpr const char* MainModelKey = "MainModel";
    static constexpr const char* MainHpGauge = "ParamCanvas/HpGauge";
    static constexpr const char* EnemyKey = "enmey";

    BattleCharacterConst(Node armiesParent, Node armiesSubParent, Node enemiesParent,
                         Engine::Ptr<WaveController> waveController);
    ~BattleCharacterConst();

    Node MainArmiesParent, SupArmiesParent, EnemiesParent;
    Engine::Ptr<WaveController> WaveControl;

    Units MainArmieList;
    Units SupArmieList;            // the supports on the field
    Units DepartedSupports;        // the supports that have left it
    std::vector<Units> Enemies;    // by wave; empty until that wave is created
    std::vector<Node> WaveParents; // by wave
    std::vector<Engine::Ptr<AssetBundleModel>> AssetBundleList;

    int32_t NowWave() const; // from 0
    const Units& NowWaveEnemies() const;
    Node NowWaveEnemiesParent() const;
    Node PrevWaveEnemiesParent() const; // in the first wave, that wave's own

    // Destroys a wave's scene objects and releases what was loaded for that wave alone.
    void DestroyWave(int32_t index);
    Engine::Routine DestroyWaveAsync(int32_t index); // one unit per frame

protected:
    static Engine::Routine DestroyChildrenAsync(Node parent);
};

} // namespace Gui::Battle
