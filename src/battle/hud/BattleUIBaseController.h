#pragma once

#include "engine/stage/SceneObject.h"

#include <string>

namespace Engine {
class Button;
}
namespace Gui::Utils {
class AnimatorEventReceiver;
}

namespace Gui::Battle {

class BattlePlayView;
class CommandSelecter;
class PlayerBattleUI;

// The buttons of a battle: auto, speed, and pause with its menu of sound, cut-ins and retreat. The player's
// choices are saved for the next battle, except for the sound.
class BattleUIBaseController : public Engine::Component {
    COMPONENT(BattleUIBaseController)
public:
    using Node = Engine::Ref<Engine::SceneObject>;
    using Animation = Engine::Ref<Utils::AnimatorEventReceiver>;

    Engine::Ref<BattlePlayView> PlayView;
    Engine::Ref<CommandSelecter> BattleCommand; // the cards, on the same object
    Engine::Ref<PlayerBattleUI> playerBattleUI; // only in player battles

    // Templates of the damage numbers
    Node DamageNormalYellowTF, DamageAdvanceRedTF, DamageDisAdvanceBlueTF;

    // Banners and cut-ins. Each is shown by its animation state "Play" and is over when that state ends.
    Animation StartAnim, WaveAnim, NextAnim, BossAnim, ArmySkillAnim, BossSkillAnim, SupportAnim;

    Node TransGameBox; // the counter of item boxes

    bool SkipIsActive = true; // despite its name, true shows a cut-in before each skill

    void InitUIBase(BattlePlayView& battleView);
    void InitSavedSettings();
    void BattleEndResetSound(); // restores the volumes if the sound was off
    void OnDestroyed() override { BattleEndResetSound(); }

    void OnClickAuto();
    void OnClickSpeed();
    void OnClickSkip();
    void OnClickSound();
    void OnClickSetting(); // pause
    void OnClickStoping(); // resume
    void OnClickRetireOpen();
    void RetireYesAction();
    void RetireNoAction();

protected:
    // Shows one of a button's two children, "On" or "Off".
    static void ShowSwitch(Engine::Ref<Engine::Button> button, bool isOn);

    Engine::Ref<Engine::Button> Auto, Speed, Setting, Stoping, SoundAction, SkipAction, RetireAction;
    Node TransGameTime, TransGameWave, TransGameCombo;
    Node animationParent;

private:
    static constexpr const char* BattleSkipOn = "BattleSkipOn";
    static constexpr const char* BattleSpeedUp = "BattleSpeedUp";
    static constexpr const char* BattlePlayAuto = "BattlePlayAuto";

    void ShowMenu(bool isOpen);
    int32_t RetreatLockTime() const;
    std::string RetireMessage() const;
    void CallRetireConfirmPopup(const std::string& message);
    void CallRetireDisablePopup(const std::string& message);

    Node SettionPopup, ClosePopup, MenuPopup; // the pause button, and what replaces it during a pause
    bool BattleSoundChange = false;
    float BattleSoundBgm = 0, BattleSoundSe = 0;
    bool SoundIsActive = true;
    bool RetireIsOpen = false;
};

} // namespace Gui::Battle
