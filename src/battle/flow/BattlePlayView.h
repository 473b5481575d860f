#pragma once

#include "battle/flow/BattlePlayManagerView.h"
#include "battle/flow/BattleStageDataModel.h"
#include "battle/flow/BattleState.h"
#include "engine/stage/SceneObject.h"
#include "records/BattleResultStatus.h"

namespace Engine {
class SpriteRenderer;
}

namespace Gui::Battle {

class AutoModeController;
class BattleCameraController;
class BattleCharacterList;
class BattlePlayController;
class BattlePlayView;
class BattleUIController;
class BattleVoiceManager;
class BattleClock;
class EffectStorage;
class IBattleResultHandler;
class SkillCommands;
class WaveController;
struct BattleDataModel;
struct BattleProgressBuilder;

// Advances the battle by one step per frame, once the units exist.
class BattleUpdateController : public Engine::Component {
    COMPONENT(BattleUpdateController)
public:
    void Init(BattlePlayView& view);
    void SetInactive() { isActive = false; }
    bool IsActive() const { return isActive; }
    void OnUpdate() override;

private:
    Engine::Ref<BattlePlayView> view_;
    bool isActive = false;
};

// Holds the parts of a battle and gives them access to each other.
class BattlePlayBaseView : public Engine::Component {
    COMPONENT(BattlePlayBaseView)
public:
    using Node = Engine::Ref<Engine::SceneObject>;

    BattlePlayBaseView();
    ~BattlePlayBaseView() override;

    static inline BattleState BattlePlayStatus = BattleState::None; // one battle at a time

    Node BattleField;
    // Parents of the effects: hits, supports, item boxes, attacks, statuses, and everything else
    Node BattleHitRoot, BattleHelpRoot, BattleItemRoot, BattleAttackRoot, BattleExcpRoot, BattleEffectRoot;
    Node ArmiesRoot, ArmiesSupRoot, EnemiesRoot;
    Engine::Ref<Engine::SpriteRenderer> SpriteBackGroud;

    Engine::Ref<BattleCameraController> CameraController;
    Engine::Ref<BattleUpdateController> UpdateController;
    Engine::Ref<BattleUIController> UiController;
    Engine::Ptr<BattleVoiceManager> VoiceManager;
    Engine::Ptr<BattlePlayManagerView> PlayManageView;
    Engine::Ptr<BattleCharacterList> CharaList;
    Engine::Ptr<WaveController> WaveCtr;
    Engine::Ptr<EffectStorage> EffectCtr;
    Engine::Ptr<AutoModeController> AutoMode;
    Engine::Ptr<SkillCommands> Commands; // the player's skills, with or without a command bar
    Engine::Ptr<BattleClock> Clock;
    Engine::Ptr<BattlePlayController> PlayCtr;
    BattleSpeedFactor GameSpeed = BattleSpeedFactor::Default; // restored after a pause

    Engine::Ptr<BattleDataModel> BattleDataModelInfo;
    Engine::Ptr<BattleProgressBuilder> BattleProgressInfo;
    Engine::Ptr<BattleStageDataModel> BattleStageModel;
    Engine::Ptr<BattleDeckDataModel> BattleDeckModel;

protected:
    void InitCanvas();
};

// Runs a battle, from loading its first asset to opening the scene that follows.
class BattlePlayView : public BattlePlayBaseView {
    COMPONENT(BattlePlayView)
public:
    void Init();
    void UpdateProcess(); // one step: battle state, units, referee, decisions

    void Win();
    void Lose();
    void Retire();
    void ProcessTimeUp(); // in player battles, the side with more HP left wins; a tie is a defeat
    void UpdateTotalHp();

    void ChangeGameSpeed(BattleSpeedFactor speed, bool isSave);
    void ResetGameSpeed();
    void SetGameSpeed(BattleSpeedFactor speed) { GameSpeed = speed; }

    // Leaving the battle
    void SendBattleResult(Core::BattleResultStatus status, std::function<void()> onSuccess);
    void ToBattleResult(Core::BattleResultStatus status);
    void ToHome(); // to the scene where this type of battle starts
    void ToTitle();

private:
    void LoadAssetBundles();
    void Begin();
    Engine::Ptr<WaveController> CreateWaveController();
    Engine::Routine SendBattleResultForRetry(Core::BattleResultStatus status,
                                             std::function<void()> onSuccess);
    void Leave();
    void SetInactiveAndStopAllState();
    void UnloadAllBattleResources();

    Engine::Ptr<IBattleResultHandler> resultHandler;
};

// The root of a battle scene.
class BattlePlayRoot : public Engine::Component {
    COMPONENT(BattlePlayRoot)
public:
    void OnStart() override;

private:
    Engine::Ref<BattlePlayView> View;
};

} // namespace Gui::Battle
