#pragma once

#include "engine/Ptr.h"
#include "engine/time/Routine.h"
#include "records/DropType.h"

#include <vector>

namespace Engine {
class SceneObject;
}

namespace Gui::Battle {

class BattleCharaActionManager;
class BattlePlayView;
class CharacterBase;

// An item box on the field.
struct ItemDropModel {
    bool isShow{};
    Engine::Ref<Engine::SceneObject> ItemTrans;
    Core::DropType type{};
};

// Stages the field: who stands before whom, who may begin, and how all step back while one uses a skill. It
// also keeps the one who decides what units do.
class BattlePlayManagerView {
public:
    explicit BattlePlayManagerView(BattlePlayView& view);
    ~BattlePlayManagerView();

    // One battle at a time
    static inline bool BossWave = false;      // the wave has a large boss,
    static inline int32_t BossAssetName = 0;  // whose pictures have this number
    static inline int32_t CharaReadCount = 0; // how many units have walked in
    static inline std::vector<Engine::Ptr<ItemDropModel>> ItemList;

    BattleCharaActionManager& ActionManager() const { return *charaActionManager; }

    void CheckAndSetBossWave();
    // Who stands lower is drawn over who stands higher.
    void BattleArmyModelSortChange();
    void BattleEnemyModelSortChange();
    // Lets all act once everybody has walked in.
    Engine::Routine StartBattleAction(float waitTime);
    void BattleWaveEndCharaAction();
    void SetItemBoxReset();

    // Around a skill: the field darkens and all but the caster stand still; the caster and an only opponent
    // step face to face.
    void BattleSkillCharaHiden(CharacterBase& mainChara);
    void BattleSkillCharaPosition(CharacterBase& mainChara);
    void BattleSkillMainCharaAnimaStart(CharacterBase& chara);
    void BattleSkillCharaResetPosition(CharacterBase& mainChara);
    void BattleSkillCharaResetHiden(CharacterBase& mainChara);
    void BattleSpSkillCharaCheck();

private:
    void LeaveLight(CharacterBase& unit);
    Engine::Routine PutBackWhenLight(Engine::Ref<CharacterBase> boss);

    BattlePlayView& PlayView;
    Engine::Ptr<BattleCharaActionManager> charaActionManager;
    Engine::RoutineHandle m_dawn; // the field gets light after a skill
    Engine::Ref<CharacterBase> m_litBoss;
};

} // namespace Gui::Battle
