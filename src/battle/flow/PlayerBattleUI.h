#pragma once

#include "engine/stage/SceneObject.h"

#include <vector>

namespace Engine {
class Image;
class Label;
class Toggle;
} // namespace Engine

namespace Gui::Battle {

struct BattleDataModel;

// One side of a player battle: what its five have left, its leader, its rank, and the rounds that it has won.
class PlayerBattleGaugeView : public Engine::Component {
    COMPONENT(PlayerBattleGaugeView)
public:
    void SetGauge(float rate);
    void SetLeader(int32_t characterId);
    void SetRankIcon(int32_t rankType); // from 1; others have none
    void AddWin();

private:
    Engine::Ref<Engine::Image> gaugeFill, leaderIcon, rankIcon;
    std::vector<Engine::Ref<Engine::Toggle>> winToggles;
    size_t winCount = 0;
};

// The two sides face to face, with the seconds that remain between them.
class PlayerBattleUI : public Engine::Component {
    COMPONENT(PlayerBattleUI)
public:
    void Initialize(const BattleDataModel& battle);
    void UpdateGauges(float playerRate, float enemyRate);
    void AddWin(bool isPlayer) { (isPlayer ? playerGauge : enemyGauge)->AddWin(); }
    void SetTime(int32_t seconds);

private:
    Engine::Ref<PlayerBattleGaugeView> playerGauge, enemyGauge;
    Engine::Ref<Engine::Image> logo;
    Engine::Ref<Engine::Label> timer;
};

} // namespace Gui::Battle
