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

// Drives one step of the battle a frame, once the units are there.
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

// What a battle consists of: through here its parts reach each other.
class BattlePlayBaseView : public Engine::Component {
    COMPONENT(BattlePlayBaseView)
public:
    using Node = Engine::Ref<Engine::SceneObject>;

    BattlePlayBaseView();
    ~BattlePlayBaseView() override;

    static inline BattleState BattlePlayStatus = BattleState::None; // one battle at a time

    Node BattleField;
    // Parents of effects: of blows, helpers, item boxes, attacks, statuses, and all others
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
    Engine::Ptr<SkillCommands> Commands; // the player's skills, whether or not there is a command bar
    Engine::Ptr<BattleClock> Clock;
    Engine::Ptr<BattlePlayController> PlayCtr;
    BattleSpeedFactor GameSpeed = BattleSpeedFactor::Default; // to which time returns after a pause

    Engine::Ptr<BattleDataModel> BattleDataModelInfo;
    Engine::Ptr<BattleProgressBuilder> BattleProgressInfo;
    Engine::Ptr<BattleStageDataModel> BattleStageModel;
    Engine::Ptr<BattleDeckDataModel> BattleDeckModel;

protected:
    void InitCanvas();
};

// The battle from the first asset that it loads to the scene that follows it.
class BattlePlayView : public BattlePlayBaseView {
    COMPONENT(BattlePlayView)
public:
    void Init();
    void UpdateProcess(); // one step: battle state, units, referee, decisions

    void Win();
    void Lose();
    void Retire();
    void ProcessTimeUp(); // between players, who has more left wins
    void UpdateTotalHp();

    void ChangeGameSpeed(BattleSpeedFactor speed, bool isSave);
    void ResetGameSpeed();
    void SetGameSpeed(BattleSpeedFactor speed) { GameSpeed = speed; }

    // Out of the battle
    void SendBattleResult(Core::BattleResultStatus status, std::function<void()> onSuccess);
    void ToBattleResult(Core::BattleResultStatus status);
    void ToHome(); // where such battles begin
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
