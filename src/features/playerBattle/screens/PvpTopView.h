#pragma once

#include "engine/stage/SceneObject.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Image;
class Label;
} // namespace Engine
namespace Gui {
class ImageToggleViewHandler;
class StandingCharacter;
} // namespace Gui

namespace Gui::Pvp {

class PvpPointBoostView;

// The points that battles cost. Ranked contests have their own.
class PvpStamina : public Core::BaseBehaviour {
    COMPONENT(PvpStamina)
public:
    void SetData(bool isRanked, int32_t point, int32_t remainSec);

private:
    Engine::Ref<Engine::Label> m_name, m_remainSecText;
    Engine::Ref<Engine::SceneObject> m_full, m_pointsParent, m_rankPointsParent;
    std::vector<Engine::Ref<ImageToggleViewHandler>> m_points, m_rpPoints;
};

// The first window of the arena: the contest, the player's standing in it, and the buttons to everything
// else. Countdowns are updated every second.
class PvpTopView : public Core::BaseBehaviour {
    COMPONENT(PvpTopView)
public:
    void Initialize(); // once the contest is known
    void Open();
    void ActiveView(bool isActive);
    void OpenTips(Callback callback = {});

private:
    void UpdateCountDown();
    void SetPeriodText();
    void SetPoints();
    void SetPtBoost();
    void UpdatePrizeButton();
    bool IsLastRankingButton() const; // whether a final place is waiting to be seen
    bool IsAggregateTime() const;
    bool IsMyRankingEnable() const;

    void OnClickBattle();
    void OnClickRanking();
    void OnClickLastRanking();
    void OnClickTrend();

    Engine::Ref<Engine::Image> m_logoImage, m_rankImage, m_historyRankImage;
    Engine::Ref<Engine::Label> m_periodText, m_pointText, m_winsText;
    Engine::Ref<Engine::SceneObject> m_winCountFrame, m_historyHighestRankFrame, m_ptBoostFrame;
    Engine::Ref<Engine::Label> m_ptBoostDescription, m_ptBoostTimeText;
    Engine::Ref<Engine::Button> m_hintButton, m_battleButton, m_exchangeButton, m_prizeButton,
        m_lastRankingConfirmButton, m_rankingButton, m_trendButton, m_ptBoostInfoButton, m_presentButton;
    Engine::Ref<PvpStamina> m_stamina;
    Engine::Ref<PvpPointBoostView> m_pointBoostView;
    Engine::Ref<StandingCharacter> m_leader;
    AssetSlot<Engine::Picture> m_logo{*this}, m_rank{*this}, m_historyRank{*this};
};

} // namespace Gui::Pvp
