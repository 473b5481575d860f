#pragma once

#include "battle/hud/BattleUIController.h"
#include "battle/units/BattleScreen.h"

namespace Gui::Battle {

// Forwards a battle's calls to the parts of the HUD: buttons and banners, cards, the display over each unit,
// the camera and the sound.
class BattleHudScreen final : public BattleScreen {
public:
    BattleHudScreen(BattlePlayView& view, BattleUIController& ui) : m_view(view), m_ui(ui) {}

    void InitCommandMemberInfo() override;
    void SetWaveUi(int32_t wave, int32_t maxWave) override { m_ui.SetWaveUi(wave, maxWave); }
    void StopAllAction() override { m_ui.StopAllAction(); }
    void BattleEndResetSound() override { m_ui.BattleEndResetSound(); }
    void PlayBanner(BattleBanner banner, std::function<void()> seen) override;
    void SetNextBannerSpeed(float speed) override;
    void PlayBossCutin(int32_t assetName, std::function<void()> seen) override;
    void PlayEndAnimation(BattleEnd end, std::function<void()> seen) override;
    void UpdatePlayerBattleUI(float armyRate, float enemyRate) override {
        m_ui.UpdatePlayerBattleUI(armyRate, enemyRate);
    }
    void AddWin(bool isPlayer) override { m_ui.AddWin(isPlayer); }

    void InitCharacterHUD(CharacterBase& unit, int32_t index) override;
    void InitCharaHUDPosition(CharacterBase& unit) override;
    void SetCharacterHUD(CharacterBase& unit) override;
    void SetHpGauge(CharacterBase& unit, int32_t hp) override;
    void UpdateHpGauge(CharacterBase& unit, int32_t hp) override;
    void SetSkillGauge(CharacterBase& unit, float fill) override;
    void DisplayDamage(CharacterBase& unit, int32_t damage, AttackAttr attribute) override;
    void ClearDisplayDamage(CharacterBase& unit) override;
    void UpdateRecoveryValue(CharacterBase& unit, int32_t value) override;
    void ClearDisplayNumber(CharacterBase& unit) override;
    void DisplayAttackMiss(CharacterBase& unit) override;
    void CriticalPlay(CharacterBase& unit) override;
    void BarrierProtectPlay(CharacterBase& unit) override;
    void PVPEnemySkillRootHiden(CharacterBase& unit) override;
    void SetHudSorting(CharacterBase& unit, int32_t order) override;

    void InitSupportTimeBar(CharacterBase& unit, const std::string& playerName) override;
    void HidenSupportName(CharacterBase& unit) override;
    void UpdateSupportTime(CharacterBase& unit, float part) override;
    void TimeDownHideAnimation(CharacterBase& unit) override;
    void SetSupportUi(bool isShown) override { m_ui.SetSupportUi(isShown); }

    void StartExcpEffect(CharacterBase& unit, const std::string& effect, const std::string& icon,
                         Engine::Vector3 offset) override;
    void StopExcdepEffectAndUI(CharacterBase& unit, const std::string& effect,
                               const std::string& icon) override;
    void UpdateExcepEffectSorting(CharacterBase& unit) override;

    void SetArmySkillUIName(int32_t slot, const std::string& name, BattleSkillType type) override;
    void SetArmySkillFireOpen(int32_t slot, bool isReady) override;
    void SetMainArmyGraySkillBarUI(int32_t slot, bool isGrey) override;
    void SetMainArmyDeathUI(int32_t slot, bool isDead) override;

    bool SkipIsActive() const override { return m_ui.SkipIsActive; }
    void PlayArmySkillCutin(CharacterBase& unit, std::function<void()> seen) override;
    void PlayBossSkillCutin(CharacterBase& unit, std::function<void()> seen) override;
    void SetSkillMaskShow(bool isShown) override;
    void SetSkillUI(bool canPause) override { m_ui.SetSkillUI(canPause); }
    void SetComboUi(int32_t count) override { m_ui.SetComboUi(count); }
    void SetBoxUi() override { m_ui.SetBoxUi(); }

    void ActiveShake(bool isOn, float power, float seconds) override;
    void ActiveGlow(bool isOn, float seconds) override;
    void SetZoom(float force, float seconds) override;
    void ResetZoom(float seconds) override;
    void ZoomForSkill() override;
    void Transition(Engine::Vector3 target, float seconds) override;
    void ResetTransition(float seconds) override;

    void PlaySe(Core::SeType type, bool isLooping) override;
    void StopSe(Core::SeType type) override;
    void PlayBgm(Core::BgmType type) override;
    void StopBgm() override;
    void PlayVoice(int32_t assetName, Core::CharacterVoiceType type) override;
    void PlaySkillVoice(int32_t assetName) override;
    void PlayStartVoice() override;
    void PlayBossWaveVoice() override;
    void PlayWinVoice() override;

    bool ShowsEffects() const override { return true; }

private:
    void Play(BattleUIController::Animation animation, std::function<void()> seen);

    BattlePlayView& m_view;
    BattleUIController& m_ui;
};

} // namespace Gui::Battle
