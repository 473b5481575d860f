#pragma once

#include "features/battlePass/screens/BattlePassCommand.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Button;
class Image;
class Label;
class OpacityGroup;
class Slider;
} // namespace Engine
namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::BattlePass {

using ItemAction = std::function<void(const CommonItemModel& item)>;

// The progress bar from one rank to the next.
class BattlePassGauge : public Core::BaseBehaviour {
    COMPONENT(BattlePassGauge)
public:
    // At the highest rank, shows the last step as complete.
    void Initialize(const BattlePassViewModel& pass);

private:
    Engine::Ref<Engine::Slider> _fill;
    Engine::Ref<Engine::Label> _pointText, _currentText, _nextText;
    Engine::Ref<Engine::SceneObject> _completeText;
};

// A rank: the free reward on one side, the golden one on the other.
class BattlePassRewardListCell : public ScrollItemHandler {
    COMPONENT(BattlePassRewardListCell)
public:
    void Setup(const RewardLine& model, const ItemAction& onClickIcon);

private:
    struct Side {
        Engine::Ref<CommonCharacterIconHandler> Icon;
        Engine::Ref<Engine::Label> Amount;
        Engine::Ref<Engine::Image> Ground;
        Engine::Ref<Engine::OpacityGroup> Fade;
        Engine::Ref<Engine::SceneObject> Received;
    };
    void Show(const Side& side, const CommonItemModel& reward, bool isReceived, Engine::Colour ground,
              const ItemAction& onClickIcon) const;

    Side m_free, m_paid;
    Engine::Ref<Engine::SceneObject> _paidIconLock;
    Engine::Ref<Engine::Image> _previousLineColor, _aheadLineColor;
    Engine::Ref<Engine::Label> _rankText;
    Engine::Ref<Engine::SceneObject> _inactiveFrame, _activeFrame;
    Engine::Colour _backgroundYellowColor{1, 0.6823f, 0, 0.3f}; // received
    Engine::Colour _backgroundBlueColor{0, 0.847f, 1, 0.3f}, _backgroundRedColor{1, 0, 0.6823f, 0.3f};
    Engine::Colour _centerLineBlueColor{0, 0.9411f, 1, 1}, _centerLineGrayColor{0.5f, 0.5f, 0.5f, 1};
};

class BattlePassRewardListView : public Core::BaseBehaviour {
    COMPONENT(BattlePassRewardListView)
public:
    void SetList(std::vector<RewardLine> models, ItemAction onClickIcon);

private:
    Engine::Ref<EndlessList> m_list;
    std::vector<RewardLine> _models;
    ItemAction _onClickIcon;
};

// A task: its progress, the time left, and a button that leads to it.
class BattlePassMissionListCell : public ScrollItemHandler {
    COMPONENT(BattlePassMissionListCell)
public:
    using MoveAction = std::function<void(Core::MissionMoveType place)>;
    void Setup(const MissionLine& model, const MoveAction& onClickMove);

private:
    Engine::Ref<Engine::SceneObject> _achievedObject, _iconReceived, _iconLock;
    Engine::Ref<Engine::Button> _moveButton;
    Engine::Ref<Engine::Label> _missionName, _endDate, _statusText, _rewardText;
    Engine::Ref<Engine::Image> _itemBackground;
    Engine::Ref<Engine::Slider> _progressSlider;
    Engine::Colour _backgroundYellowColor{1, 0.6823f, 0, 0.3f}; // done
    Engine::Colour _backgroundBlueColor{0, 0.847f, 1, 0.3f}, _backgroundRedColor{1, 0, 0.6823f, 0.3f};
};

class BattlePassMissionListView : public Core::BaseBehaviour {
    COMPONENT(BattlePassMissionListView)
public:
    void SetList(std::vector<MissionLine> models, BattlePassMissionListCell::MoveAction onClickMove);

private:
    Engine::Ref<EndlessList> m_list;
    std::vector<MissionLine> _models;
    BattlePassMissionListCell::MoveAction _onClickMove;
};

} // namespace Gui::BattlePass
