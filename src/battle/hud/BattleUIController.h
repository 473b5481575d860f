#pragma once

#include "battle/hud/BattleUIBaseController.h"

#include <memory>

namespace Gui::Battle {

class BattleHudScreen;

// The HUD around a battle: clock, waves, item boxes, skill combos, banners. From BattleUIInit() on, units and
// rules access it through BattleScreen.
class BattleUIController : public BattleUIBaseController {
    COMPONENT(BattleUIController)
public:
    BattleUIController();
    ~BattleUIController() override;

    void BattleUIInit(BattlePlayView& playView); // call it after the battle's pictures have loaded

    virtual void InitPVPUi();
    virtual void UpdateTimeUi(); // shows the remaining time

    void SetWaveUi(int32_t wave, int32_t maxWave);
    void SetBoxUi();                 // adds one item box
    void SetComboUi(int32_t count);  // skills in a row; shown for 2 to 5
    void SetSupportUi(bool isShown); // true: a support has come; false: the last one has left
    void SetSkillUI(bool isEnable);  // whether the player can pause
    void StopAllAction();            // disables the buttons when the battle is decided

    // Creates "Win", "Lose", "Time" or "Retire", over everything else. Its animation state "Play" shows it.
    Animation LoadEndAnim(const std::string& name);

    // For player battles.
    void UpdatePlayerBattleUI(float playerGaugeRate, float enemyGaugeRate);
    void AddWin(bool isPlayer); // one round won

    void OnUpdate() override;

private:
    void InitRaidUi();
    void InitBossUi();
    void InitTutoriaUi();

    std::vector<Node> m_boxes, m_waves; // the counters, hidden in some types of battles
    Node m_waveCaption;
    std::vector<Node> m_firstFight; // hints in the tutorial's battles
    std::unique_ptr<BattleHudScreen> m_screen;
    int32_t m_shownTime = -1;
    bool m_isSupportShown = false;
};

} // namespace Gui::Battle
