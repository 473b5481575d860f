#pragma once

#include "battle/hud/BattleUIController.h"

#include <vector>

namespace Engine {
class Image;
class Toggle;
} // namespace Engine
namespace Gui {
class ImageNumber;
}

namespace Gui::Battle {

// The display for one side of a player battle: remaining HP, leader, rank, and rounds won.
class PlayerBattleGaugeView : public Engine::Component {
    COMPONENT(PlayerBattleGaugeView)
public:
    void SetGauge(float rate);
    void SetLeader(int32_t characterId);
    void SetRankIcon(int32_t rankType); // from 1; other values show none
    void ShowRounds();                  // shows the marks for rounds won
    void AddWin();

private:
    Engine::Ref<Engine::Image> gaugeFill, leaderIcon, rankIcon;
    Engine::Ref<Engine::SceneObject> m_wins;
    std::vector<Engine::Ref<Engine::Toggle>> winToggles;
    size_t winCount = 0;
};

// The displays of both sides, with the remaining seconds between them.
class PlayerBattleUI : public Engine::Component {
    COMPONENT(PlayerBattleUI)
public:
    void Initialize(int32_t playerLeaderId, int32_t enemyLeaderId, int32_t playerRankType,
                    int32_t enemyRankType);
    void UpdatePlayerGauge(float rate) { playerGauge->SetGauge(rate); }
    void UpdateEnemyGauge(float rate) { enemyGauge->SetGauge(rate); }
    void AddWinToPlayer() { playerGauge->AddWin(); }
    void AddWinToEnemy() { enemyGauge->AddWin(); }
    void SetTime(int32_t seconds);

private:
    Engine::Ref<PlayerBattleGaugeView> playerGauge, enemyGauge;
    Engine::Ref<Engine::Image> logo;
    Engine::Ref<Engine::SceneObject> m_practice; // the label for practice battles, in the logo's place
    Engine::Ref<Gui::ImageNumber> timer;
};

// The HUD of battles between players.
class PlayerBattleUIController : public BattleUIController {
    COMPONENT(PlayerBattleUIController)
public:
    void InitPVPUi() override;
    void UpdateTimeUi() override;
};

} // namespace Gui::Battle
