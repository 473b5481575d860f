#pragma once

#include "battle/units/UnitTypes.h"
#include "engine/Math.h"
#include "engine/Ref.h"
#include "framework/sound/BgmType.h"
#include "framework/sound/CharacterVoiceType.h"
#include "framework/sound/SeType.h"

#include <functional>
#include <string>
#include <string_view>

namespace Gui::Battle {

class BattlePlayView;
class CharacterBase;

// Banners that are shown across the screen. Next covers the field while another wave or deck is set up.
enum class BattleBanner : int32_t { Start, Wave, Next };
enum class BattleEnd : int32_t { Win, Lose, Time, Retire };

// The display and the sound of a battle. Units and rules only talk to this interface and know no widgets. The
// base class itself is headless: it shows nothing and calls back at once, so that a battle can run without a
// window and at full speed. The battle's HUD overrides what it can show.
//
//     BattleScreen::Current().DisplayDamage(unit, 120, AttackAttr::Normal);
class BattleScreen {
public:
    virtual ~BattleScreen() = default;

    // Returns a headless screen if none has been set or its owner is gone.
    static BattleScreen& Current();
    static void SetCurrent(BattleScreen& screen, const Engine::Object& owner);
    static void SetHeadless(bool isHeadless); // even if a screen has been set
    static bool IsHeadless();

    // The course of the battle. `seen` is called when an announcement is over.
    virtual void BattleUIInit(BattlePlayView&) {} // the battle's assets are loaded
    virtual void InitCommandMemberInfo() {}       // sets up the cards of the player's five characters
    virtual void SetWaveUi(int32_t /*wave*/, int32_t /*maxWave*/) {}
    virtual void StopAllAction() {}       // the battle is decided
    virtual void BattleEndResetSound() {} // the player leaves the battle
    virtual void PlayBanner(BattleBanner, std::function<void()> seen) { seen(); }
    virtual void SetNextBannerSpeed(float /*speed*/) {} // 0 pauses it
    virtual void PlayBossCutin(int32_t /*assetName*/, std::function<void()> seen) { seen(); }
    virtual void PlayEndAnimation(BattleEnd, std::function<void()> seen) { seen(); }
    virtual void UpdatePlayerBattleUI(float /*armyRate*/, float /*enemyRate*/) {} // player battles only
    virtual void AddWin(bool /*isPlayer*/) {}                                     // a round was won

    // A unit's own display, over its head
    virtual void InitCharacterHUD(CharacterBase&, int32_t /*index*/) {}
    virtual void InitCharaHUDPosition(CharacterBase&) {}
    virtual void SetCharacterHUD(CharacterBase&) {}
    virtual void SetHpGauge(CharacterBase&, int32_t /*hp*/) {}    // at once
    virtual void UpdateHpGauge(CharacterBase&, int32_t /*hp*/) {} // animated
    virtual void SetSkillGauge(CharacterBase&, float /*fill*/) {} // on the card for the player's five
    virtual void DisplayDamage(CharacterBase&, int32_t /*damage*/, AttackAttr) {}
    virtual void ClearDisplayDamage(CharacterBase&) {}
    virtual void UpdateRecoveryValue(CharacterBase&, int32_t /*value*/) {}
    virtual void ClearDisplayNumber(CharacterBase&) {} // the number from UpdateRecoveryValue
    virtual void DisplayAttackMiss(CharacterBase&) {}
    virtual void CriticalPlay(CharacterBase&) {}
    virtual void BarrierProtectPlay(CharacterBase&) {}
    virtual void PVPEnemySkillRootHiden(CharacterBase&) {}
    virtual void SetHudSorting(CharacterBase&, int32_t /*order*/) {}

    // A helper's visit
    virtual void InitSupportTimeBar(CharacterBase&, const std::string& /*playerName*/) {}
    virtual void HidenSupportName(CharacterBase&) {}
    virtual void UpdateSupportTime(CharacterBase&, float /*part*/) {}
    virtual void TimeDownHideAnimation(CharacterBase&) {}
    virtual void SetSupportUi(bool /*isShown*/) {}

    // Effects on a unit: particles on the field, an icon on its card
    virtual void StartExcpEffect(CharacterBase&, const std::string& /*effect*/, const std::string& /*icon*/,
                                 Engine::Vector3 /*offset*/) {}
    virtual void StopExcdepEffectAndUI(CharacterBase&, const std::string& /*effect*/,
                                       const std::string& /*icon*/) {}
    virtual void UpdateExcepEffectSorting(CharacterBase&) {}

    // The cards of the player's five, by slot
    virtual void SetArmySkillUIName(int32_t /*slot*/, const std::string& /*name*/, BattleSkillType) {}
    virtual void SetArmySkillFireOpen(int32_t /*slot*/, bool /*isReady*/) {}
    virtual void SetMainArmyGraySkillBarUI(int32_t /*slot*/, bool /*isGrey*/) {}
    virtual void SetMainArmyDeathUI(int32_t /*slot*/, bool /*isDead*/) {}

    // Skills on the whole screen. `seen` is called when a cut-in is over.
    virtual bool SkipIsActive() const { return false; } // despite its name, true if cut-ins are shown
    virtual void PlayArmySkillCutin(CharacterBase&, std::function<void()> seen) { seen(); }
    virtual void PlayBossSkillCutin(CharacterBase&, std::function<void()> seen) { seen(); }
    virtual void SetSkillMaskShow(bool /*isShown*/) {}
    virtual void SetSkillUI(bool /*canPause*/) {}
    virtual void SetComboUi(int32_t /*count*/) {} // skills used in a row; 0 ends the combo
    virtual void SetBoxUi() {}                    // one more item box

    // Camera
    virtual void ActiveShake(bool /*isOn*/, float /*power*/, float /*seconds*/) {}
    virtual void ActiveGlow(bool /*isOn*/, float /*seconds*/) {}
    virtual void SetZoom(float /*force*/, float /*seconds*/) {}
    virtual void ResetZoom(float /*seconds*/) {}
    virtual void ZoomForSkill() {}
    virtual void Transition(Engine::Vector3 /*target*/, float /*seconds*/) {}
    virtual void ResetTransition(float /*seconds*/) {}

    // Sounds and voices
    virtual void PlaySe(Core::SeType, bool /*isLooping*/ = false) {}
    virtual void StopSe(Core::SeType) {}
    virtual void PlayBgm(Core::BgmType) {}
    virtual void StopBgm() {}
    virtual void PlayVoice(int32_t /*assetName*/, Core::CharacterVoiceType) {}
    virtual void PlaySkillVoice(int32_t /*assetName*/) {}
    virtual void PlayStartVoice() {} // spoken by one of the player's five
    virtual void PlayBossWaveVoice() {}
    virtual void PlayWinVoice() {}

    // Whether particles, colour flashes and the like are to be created at all.
    virtual bool ShowsEffects() const { return false; }
};

} // namespace Gui::Battle
