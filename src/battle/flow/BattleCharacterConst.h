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

// The lists of a battle's units, and the scene objects below which they stand: one for each wave of enemies.
// Units stay in their lists when they have fallen, and their records outlive their scene objects.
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
    Units SupArmieList;            // a support that leaves the field leaves this, too
    Units LeftArmieList;           // for that one
    std::vector<Units> Enemies;    // by wave; empty until that wave is created
    std::vector<Node> WaveParents; // by wave
    std::vector<Engine::Ptr<AssetBundleModel>> AssetBundleList;

    int32_t NowWave() const; // from 0
    const Units& NowWaveEnemies() const;
    Node NowWaveEnemiesParent() const;
    Node PrevWaveEnemiesParent() const; // in the first wave its own

    // The scene objects of a wave go, and what was loaded for it alone.
    void DestroyWave(int32_t index);
    Engine::Routine DestroyWaveAsync(int32_t index); // one unit a frame

protected:
    static Engine::Routine DestroyChildrenAsync(Node parent);
};

} // namespace Gui::Battle
