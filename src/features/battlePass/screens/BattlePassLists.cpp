#include "features/battlePass/screens/BattlePassLists.h"

#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Slider.h"
#include "features/battlePass/screens/BattlePassContext.h"
#include "features/item/widgets/RewardTile.h"
#include "framework/OpenPeriod.h"
#include "framework/ServerTimer.h"
#include "texts/BattlePassMessages.h"
#include "ui/NumberStringUtils.h"

namespace Gui::BattlePass {

COMPONENT_TYPE(BattlePassGauge, Core::BaseBehaviour, FIELD("fill", _fill), FIELD("points", _pointText),
               FIELD("current", _currentText), FIELD("next", _nextText), FIELD("complete", _completeText));
COMPONENT_TYPE(BattlePassRewardListCell, ScrollItemHandler, FIELD("free", m_free.Icon),
               FIELD("freeAmount", m_free.Amount), FIELD("freeGround", m_free.Ground),
               FIELD("freeFade", m_free.Fade), FIELD("freeReceived", m_free.Received),
               FIELD("golden", m_paid.Icon), FIELD("goldenAmount", m_paid.Amount),
               FIELD("goldenGround", m_paid.Ground), FIELD("goldenFade", m_paid.Fade),
               FIELD("goldenReceived", m_paid.Received), FIELD("goldenLock", _paidIconLock),
               FIELD("before", _previousLineColor), FIELD("after", _aheadLineColor), FIELD("rank", _rankText),
               FIELD("open", _inactiveFrame), FIELD("held", _activeFrame),
               FIELD("receivedColour", _backgroundYellowColor), FIELD("freeColour", _backgroundBlueColor),
               FIELD("goldenColour", _backgroundRedColor), FIELD("heldColour", _centerLineBlueColor),
               FIELD("openColour", _centerLineGrayColor));
COMPONENT_TYPE(BattlePassRewardListView, Core::BaseBehaviour, FIELD("list", m_list));
COMPONENT_TYPE(BattlePassMissionListCell, ScrollItemHandler, FIELD("done", _achievedObject),
               FIELD("received", _iconReceived), FIELD("lock", _iconLock), FIELD("move", _moveButton),
               FIELD("name", _missionName), FIELD("end", _endDate), FIELD("status", _statusText),
               FIELD("reward", _rewardText), FIELD("ground", _itemBackground),
               FIELD("gauge", _progressSlider), FIELD("doneColour", _backgroundYellowColor),
               FIELD("openColour", _backgroundBlueColor), FIELD("lockedColour", _backgroundRedColor));
COMPONENT_TYPE(BattlePassMissionListView, Core::BaseBehaviour, FIELD("list", m_list));

namespace Texts = MessageConstants;

namespace {

// Nothing to do counts as all done.
float Fraction(int32_t part, int32_t whole) {
    return whole > 0 ? static_cast<float>(part) / static_cast<float>(whole) : 1;
}

} // namespace

void BattlePassGauge::Initialize(const BattlePassViewModel& pass) {
    const bool isHighest = pass.CurrentRank == pass.MaxRank();
    const int32_t leftRank = isHighest ? std::max(pass.CurrentRank - 1, 0) : pass.CurrentRank;
    const int32_t pointsWon = pass.CurrentPoint - pass.PointFromPrev;
    const int32_t pointsNeeded = pass.PointToNext - pass.PointFromPrev;
    _currentText->SetText(std::to_string(leftRank));
    _currentText->Host().SetActive(leftRank > 0);
    _nextText->SetText(std::to_string(leftRank + 1));
    _fill->SetNormalisedValue(Fraction(pointsWon, pointsNeeded));
    _pointText->SetText(Engine::Format(" {0} / {1}Pt", pointsWon, pointsNeeded));
    _completeText->SetActive(isHighest);
}

void BattlePassRewardListCell::Show(const Side& side, const CommonItemModel& reward, bool isReceived,
                                    Engine::Colour ground, const ItemAction& onClickIcon) const {
    constexpr float FadedAlpha = 0.5f;
    RewardTile::Show(*side.Icon, reward, BattlePassContext::AddUnloadList,
                     [onClickIcon, reward] { onClickIcon(reward); });
    side.Amount->SetText(NumberStringUtils::ToItemDisplayString(reward.Count));
    side.Ground->SetColour(isReceived ? _backgroundYellowColor : ground);
    side.Fade->SetAlpha(isReceived ? FadedAlpha : 1);
    side.Received->SetActive(isReceived);
}

void BattlePassRewardListCell::Setup(const RewardLine& model, const ItemAction& onClickIcon) {
    Show(m_free, model.FreeReward, model.IsAchieved, _backgroundBlueColor, onClickIcon);
    Show(m_paid, model.GoldReward, model.IsAchieved && model.WasUpgraded, _backgroundRedColor, onClickIcon);
    _paidIconLock->SetActive(!model.WasUpgraded);
    const auto colourFor = [this](bool isHeld) {
        return isHeld ? _centerLineBlueColor : _centerLineGrayColor;
    };
    _previousLineColor->SetColour(colourFor(model.IsAchieved));
    _aheadLineColor->SetColour(colourFor(model.IsAchieved && model.IsNextRankAchieved));
    _aheadLineColor->Host().SetActive(!model.IsLast);
    _rankText->SetText(std::to_string(model.Rank));
    _rankText->SetColour(colourFor(model.IsAchieved));
    _activeFrame->SetActive(model.IsAchieved);
    _inactiveFrame->SetActive(!model.IsAchieved);
}

void BattlePassRewardListView::SetList(std::vector<RewardLine> models, ItemAction onClickIcon) {
    _models = std::move(models);
    _onClickIcon = std::move(onClickIcon);
    m_list->Show<BattlePassRewardListCell>(
        _models.size(), [this](auto& cell, size_t row) { cell.Setup(_models[row], _onClickIcon); });
}

void BattlePassMissionListCell::Setup(const MissionLine& model, const MoveAction& onClickMove) {
    using Core::ServerTimer;
    const bool isOpen = Core::IsOpenNow(model.OpenDate, /*to=*/""), isComplete = model.IsComplete();
    if (isOpen) {
        _missionName->SetText((model.IsDailyMission ? Texts::BattlePass_DailyMission : "") +
                              model.MissionName);
        _endDate->SetText(model.EndDate);
        _rewardText->SetText(Engine::Format("{0}Pt", model.Points));
        _itemBackground->SetColour(isComplete ? _backgroundYellowColor : _backgroundBlueColor);
    } else {
        _missionName->SetText(Texts::BattlePass_MissionLocked);
        _endDate->SetText(Engine::Format(
            Texts::BattlePass_MissionOpenDate,
            ServerTimer::Parse(model.OpenDate).ToString(ServerTimer::DefaultDateAndDayTimeFormatB)));
        _rewardText->SetText("");
        _itemBackground->SetColour(_backgroundRedColor);
    }
    _iconLock->SetActive(!isOpen);
    _iconReceived->SetActive(isOpen && isComplete);
    _progressSlider->SetNormalisedValue(isOpen ? Fraction(model.ProgressCurrent, model.ProgressMax) : 0);
    _statusText->SetText(isComplete ? ""
                                    : Engine::Format("{0} / {1}", model.ProgressCurrent, model.ProgressMax));
    _achievedObject->SetActive(isComplete);
    _moveButton->Host().SetActive(model.MoveType != Core::MissionMoveType::NONE && !isComplete);
    Listen(_moveButton, [onClickMove, place = model.MoveType] { onClickMove(place); });
}

void BattlePassMissionListView::SetList(std::vector<MissionLine> models,
                                        BattlePassMissionListCell::MoveAction onClickMove) {
    _models = std::move(models);
    _onClickMove = std::move(onClickMove);
    m_list->Show<BattlePassMissionListCell>(
        _models.size(), [this](auto& cell, size_t row) { cell.Setup(_models[row], _onClickMove); });
}

} // namespace Gui::BattlePass
