#pragma once

#include "engine/Event.h"
#include "features/raid/screens/group/RaidGroupCommand.h"
#include "framework/GameBaseView.h"

#include <map>
#include <optional>

namespace Engine {
class Animator;
class Button;
class Image;
class Label;
} // namespace Engine

namespace Gui {
class CommonHeaderCanvasView;
class CommonItemDetailPopup;
class RaidPushConfigPopup;
class SpriteLoader;
class StandingCharacter;
} // namespace Gui

namespace Gui::RaidGroup {

class RaidGroupContext;
class RaidGroupLandmark;
class RaidGroupResultPopup;
class RaidGroupRewardsList;
class RaidTeamUserList;

// Shows the four teams on the map. Between two replies from the server, only the countdown changes.
class RaidGroupView : public Core::GameBaseView {
    COMPONENT(RaidGroupView)
public:
    void Initialize(RaidGroupContext& context);
    void UpdateView(const Engine::Ptr<RaidGroupViewModel>& model);

private:
    using Users = RaidGroupCommand::Users;

    void AddButtonListeners();
    bool IsOver() const; // or not yet open for entry
    void ShowState();
    void SetLimitText();
    void LoadPictures();
    void SetLandmarks();
    RaidGroupLandmark& LandmarkOf(int32_t teamId);
    void ShowLeaderAt(RaidGroupLandmark& landmark);
    static Engine::Routine WaitForPictures(Engine::Ref<RaidGroupView> self,
                                           Engine::Ptr<RaidGroupViewModel> model);
    bool IsLoading() const;

    void StartCountdown();
    void UpdateRemainTime();
    bool CanReceiveRankReward() const;
    void UpdateRewardButton();
    bool CanEntryToTeam(int32_t teamId) const;

    void OnClickLastRankRewardButton();
    void OnClickBattleButton();
    void OnClickTeam(int32_t teamId);
    void OpenTeam(int32_t teamId);
    void OnClickEntry(int32_t teamId);
    void RequestEntry(int32_t teamId);
    void OpenPushConfigPopup();

    Engine::Ref<CommonHeaderCanvasView> m_header;
    Engine::Ref<SpriteLoader> _backgroundLoader, _logoLoader, _bossSpriteLoader, _rewardButtonSpriteLoader,
        _lastRankRewardButtonSpriteLoader, _battleButtonSpriteLoader;
    Engine::Ref<Engine::Button> _battleButton, _rewardButton, _lastRankRewardButton, _tipsButton;
    Engine::Ref<Engine::Label> _limitText, _termText, _remainTimeText, m_battleText, m_guideText;
    Engine::Ref<RaidGroupRewardsList> _rewardList;
    Engine::Ref<RaidGroupLandmark> _landmarkSrc; // hidden template; copied for each team
    Engine::Ref<Engine::SceneObject> m_curtain;  // covers the screen until the first reply
    Engine::Ref<Engine::SceneObject> _landmarkParent, _entryGuideObj, _updateRankObj, _cloudParent,
        _smokeParent, m_counting;
    Engine::Ref<CommonItemDetailPopup> itemDetailPopup;
    Engine::Ref<RaidTeamUserList> _teamUserList;
    Engine::Ref<RaidPushConfigPopup> _pushConfigPopup;
    Engine::Ref<Engine::Image> _effectMask;
    Engine::Ref<Engine::Animator> _bossAnimator;
    Engine::Ref<RaidGroupResultPopup> _resultPopup;
    Engine::Ref<StandingCharacter> _leaderCharacter;

    std::vector<Engine::Ref<RaidGroupLandmark>> _landmarks;
    Engine::Ptr<RaidGroupViewModel> _viewModel;
    RaidGroupState _currentState{};
    std::map<int32_t, Users> _cachedUsers; // by team
    std::optional<bool> _displayState;     // whether the boss was present at the last update
    Engine::Subscription _updateTimer;
};

} // namespace Gui::RaidGroup
