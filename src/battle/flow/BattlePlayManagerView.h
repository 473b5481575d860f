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

// Arranges the units on the field: which is drawn in front, when they may start, and how they make way for a
// skill. It also owns the object that decides what units do.
class BattlePlayManagerView {
public:
    explicit BattlePlayManagerView(BattlePlayView& view);
    ~BattlePlayManagerView();

    // Static, as there is only one battle at a time
    static inline bool BossWave = false;      // the current wave has a large boss
    static inline int32_t BossAssetName = 0;  // the asset number of that boss
    static inline int32_t CharaReadCount = 0; // how many units have walked in
    static inline std::vector<Engine::Ptr<ItemDropModel>> ItemList;

    BattleCharaActionManager& ActionManager() const { return *charaActionManager; }

    void CheckAndSetBossWave();
    // Units lower on the screen are drawn over those higher up.
    void BattleArmyModelSortChange();
    void BattleEnemyModelSortChange();
    // Lets all units act once they have all walked in.
    Engine::Routine StartBattleAction(float waitTime);
    void BattleWaveEndCharaAction();
    void SetItemBoxReset();

    // During a skill, the field is dark and everyone except the caster stands still. The caster steps
    // forward; if the skill targets a single opponent, that one does too.
    void BattleSkillCharaHiden(CharacterBase& mainChara);
    void BattleSkillCharaPosition(CharacterBase& mainChara);
    void BattleSkillMainCharaAnimaStart(CharacterBase& chara);
    void BattleSkillCharaResetPosition(CharacterBase& mainChara);
    void BattleSkillCharaResetHiden(CharacterBase& mainChara);
    void BattleSpSkillCharaCheck();

private:
    void EndHighlight(CharacterBase& unit);
    Engine::Routine PutBackAfterFade(Engine::Ref<CharacterBase> boss);

    BattlePlayView& PlayView;
    Engine::Ptr<BattleCharaActionManager> charaActionManager;
    Engine::RoutineHandle m_putBackRoutine; // waits until the field is bright again after a skill
    Engine::Ref<CharacterBase> m_bossInFront;
};

} // namespace Gui::Battle
