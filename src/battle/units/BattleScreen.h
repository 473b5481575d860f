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

// What is announced in letters across the screen. Next covers the field while another wave or deck comes.
enum class BattleBanner : int32_t { Start, Wave, Next };
enum class BattleEnd : int32_t { Win, Lose, Time, Retire };

// All that a fight has to say to the screen and the loudspeaker. Fighters and rules speak to this and know no
// widget. This class itself is the silent form: it shows nothing and lets nobody wait, so that a battle runs
// without a window as fast as it goes. The battle's HUD overrides what it can show.
//
//     BattleScreen::Current().DisplayDamage(unit, 120, AttackAttr::Normal);
class BattleScreen {
public:
    virtual ~BattleScreen() = default;

    // The silent one when no screen has been set, or when that is gone.
    static BattleScreen& Current();
    static void SetCurrent(BattleScreen& screen, const Engine::Object& owner);
    static void SetSilent(bool isSilent); // whatever screen there is
    static bool IsSilent();

    // The battle's course. What is announced calls back when it has been seen.
    virtual void BattleUIInit(BattlePlayView&) {} // the battle's pictures are there
    virtual void InitCommandMemberInfo() {}       // another five have their cards
    virtual void SetWaveUi(int32_t /*wave*/, int32_t /*maxWave*/) {}
    virtual void StopAllAction() {}       // the battle is decided
    virtual void BattleEndResetSound() {} // it is left
    virtual void PlayBanner(BattleBanner, std::function<void()> seen) { seen(); }
    virtual void SetNextBannerSpeed(float /*speed*/) {} // 0 holds it still
    virtual void PlayBossCutin(int32_t /*assetName*/, std::function<void()> seen) { seen(); }
    virtual void PlayEndAnimation(BattleEnd, std::function<void()> seen) { seen(); }
    virtual void UpdatePlayerBattleUI(float /*armyRate*/, float /*enemyRate*/) {} // between players
    virtual void AddWin(bool /*isPlayer*/) {}                                     // a round

    // A unit's own display, over its head
    virtual void InitCharacterHUD(CharacterBase&, int32_t /*index*/) {}
    virtual void InitCharaHUDPosition(CharacterBase&) {}
    virtual void SetCharacterHUD(CharacterBase&) {}
    virtual void SetHpGauge(CharacterBase&, int32_t /*hp*/) {}    // at once
    virtual void UpdateHpGauge(CharacterBase&, int32_t /*hp*/) {} // moving there
    virtual void SetSkillGauge(CharacterBase&, float /*fill*/) {} // also on the card
    virtual void DisplayDamage(CharacterBase&, int32_t /*damage*/, AttackAttr) {}
    virtual void ClearDisplayDamage(CharacterBase&) {}
    virtual void UpdateRecoveryValue(CharacterBase&, int32_t /*value*/) {}
    virtual void ClearDisplayNumber(CharacterBase&) {} // the recovery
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

    // Signs of what holds on a unit: an effect on the field, an icon on its card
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

    // Skills on the whole screen. A cut-in calls back when it has been seen.
    virtual bool SkipIsActive() const { return false; } // whether cut-ins are wanted
    virtual void PlayArmySkillCutin(CharacterBase&, std::function<void()> seen) { seen(); }
    virtual void PlayBossSkillCutin(CharacterBase&, std::function<void()> seen) { seen(); }
    virtual void SetSkillMaskShow(bool /*isShown*/) {}
    virtual void SetSkillUI(bool /*canPause*/) {}
    virtual void SetComboUi(int32_t /*count*/) {} // skills in a row; 0 ends the row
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
    virtual void PlayStartVoice() {} // one of the player's five
    virtual void PlayBossWaveVoice() {}
    virtual void PlayWinVoice() {}

    // Whether particles, colour flashes and the like are worth making at all.
    virtual bool ShowsEffects() const { return false; }
};

} // namespace Gui::Battle
