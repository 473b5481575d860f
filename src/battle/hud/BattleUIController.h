#pragma once

#include "battle/hud/BattleUIBaseController.h"

#include <memory>

namespace Gui::Battle {

class BattleHudScreen;

// What stands around a battle on the screen: clock, waves, item boxes, skills in a row, banners. From
// BattleUIInit on, units and rules reach all of it as the BattleScreen.
class BattleUIController : public BattleUIBaseController {
    COMPONENT(BattleUIController)
public:
    BattleUIController();
    ~BattleUIController() override;

    void BattleUIInit(BattlePlayView& playView); // once the battle's pictures are there

    virtual void InitPVPUi();
    virtual void UpdateTimeUi(); // shows what is left on the battle's clock

    void SetWaveUi(int32_t wave, int32_t maxWave);
    void SetBoxUi();                 // one more item box
    void SetComboUi(int32_t count);  // skills in a row; shown from two on
    void SetSupportUi(bool isShown); // a helper comes, or the last one has gone
    void SetSkillUI(bool isEnable);  // whether the player can pause
    void StopAllAction();            // the battle is decided

    // "Win", "Lose", "Time" or "Retire": a new one, over everything else. Its state "Play" shows it.
    Animation LoadEndAnim(const std::string& name);

    // Where players fight each other.
    void UpdatePlayerBattleUI(float playerGaugeRate, float enemyGaugeRate);
    void AddWin(bool isPlayer); // a round

    void OnUpdate() override;

private:
    void InitRaidUi();
    void InitBossUi();
    void InitTutoriaUi();

    std::vector<Node> m_boxes, m_waves; // the counters, which some kinds of battles lack
    Node m_waveCaption;
    std::vector<Node> m_firstFight; // hints for who has never fought
    std::unique_ptr<BattleHudScreen> m_screen;
    int32_t m_shownTime = -1;
    bool m_isSupportShown = false;
};

} // namespace Gui::Battle
