#include "features/raid/screens/group/RaidGroupView.h"

#include "bundles/SpriteLoader.h"
#include "engine/animation/Animator.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/item/widgets/CommonItemDetailPopup.h"
#include "features/raid/screens/group/RaidGroupContext.h"
#include "features/raid/screens/group/RaidGroupLandmark.h"
#include "features/raid/screens/group/RaidGroupRewardsList.h"
#include "features/raid/screens/group/RaidTeamUserList.h"
#include "features/raid/screens/top/RaidTopContext.h"
#include "features/raid/widgets/RaidPushConfigPopup.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "framework/ServerTimer.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/RaidMessages.h"
#include "ui/AlertPopupManager.h"

#include <algorithm>

namespace Gui::RaidGroup {

COMPONENT_TYPE(RaidGroupView, Core::GameBaseView, FIELD("header", m_header),
               FIELD("ground", _backgroundLoader), FIELD("curtain", m_curtain), FIELD("logo", _logoLoader),
               FIELD("bossPicture", _bossSpriteLoader), FIELD("rewardPicture", _rewardButtonSpriteLoader),
               FIELD("lastRankPicture", _lastRankRewardButtonSpriteLoader),
               FIELD("battlePicture", _battleButtonSpriteLoader), FIELD("battleText", m_battleText),
               FIELD("battle", _battleButton), FIELD("reward", _rewardButton),
               FIELD("lastRank", _lastRankRewardButton), FIELD("tips", _tipsButton),
               FIELD("limit", _limitText), FIELD("term", _termText), FIELD("time", _remainTimeText),
               FIELD("rewards", _rewardList), FIELD("landmark", _landmarkSrc),
               FIELD("landmarks", _landmarkParent), FIELD("guide", _entryGuideObj),
               FIELD("guideText", m_guideText), FIELD("ranks", _updateRankObj), FIELD("counting", m_counting),
               FIELD("clouds", _cloudParent), FIELD("smoke", _smokeParent),
               FIELD("itemDetail", itemDetailPopup), FIELD("team", _teamUserList),
               FIELD("pushConfig", _pushConfigPopup), FIELD("mask", _effectMask),
               FIELD("boss", _bossAnimator), FIELD("result", _resultPopup),
               FIELD("leader", _leaderCharacter));

namespace Texts = MessageConstants;
using CoreManager::Tips::TipsType;
using Engine::Format;
using Engine::Ptr;
using State = RaidGroupState;

namespace {

void ShowMessage(const char* message, std::function<void()> whenClosed = {}) {
    AlertPopupManager::Show(message, {.Button = Texts::Button_Confirm, .Then = std::move(whenClosed)});
}

void ShowLoading() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
}
void CloseLoading() {
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

// Returns the team's place on the map, or null.
const RaidGroupLandMarkViewModel* FindTeam(const RaidGroupViewModel& model, int32_t teamId) {
    const auto found =
        std::ranges::find(model.LandMarks, teamId, [](const auto& landmark) { return landmark.TeamId(); });
    return found == model.LandMarks.end() ? nullptr : &*found;
}

} // namespace

void RaidGroupView::Initialize(RaidGroupContext& context) {
    context.Events.Subscribe<CommonItemModel>(RaidGroupEvents::OpenItemDetail, this,
                                              [this](const auto& item) { itemDetailPopup->Open(item); });
    context.Events.Subscribe<int32_t>(RaidGroupEvents::GetTeamProfiles, this,
                                      [this](int32_t teamId) { OnClickTeam(teamId); });
    context.Events.Subscribe<int32_t>(RaidGroupEvents::EntryToTeam, this,
                                      [this](int32_t teamId) { OnClickEntry(teamId); });
    m_header->InitHeader(LoadSceneConst::RAID_GROUP, /*title=*/"");
    m_header->SetActiveTitleBg(false);
    // In raids, the home button opens the notification settings.
    m_header->AddListenerToBackHome([this] { OpenPushConfigPopup(); });
    AddButtonListeners();
}

void RaidGroupView::AddButtonListeners() {
    Listen(_rewardButton, [this] { _rewardList->Open(); });
    Listen(_lastRankRewardButton, [this] { OnClickLastRankRewardButton(); });
    Listen(_battleButton, [this] { OnClickBattleButton(); });
    Listen(_tipsButton, [] { FreeTipsUtility::Open(TipsType::RAID_TEAM_HOW_TO); });
}

bool RaidGroupView::IsOver() const {
    return _currentState == State::Result || _currentState == State::End;
}

void RaidGroupView::UpdateView(const Ptr<RaidGroupViewModel>& model) {
    if (model->LandMarks.empty()) { // meanwhile, a raid without teams has begun
        CloseLoading();
        return ShowMessage(Texts::RaidGroupExpiredResultState, [] { RaidGroupContext::Return(); });
    }
    m_curtain->SetActive(false);
    const bool isOtherRaid = _viewModel && _viewModel->MainMaster->RaidId != model->MainMaster->RaidId;
    if (isOtherRaid) _cachedUsers.clear();
    _viewModel = model;
    _currentState = model->DefineState();

    _rewardList->SetList(model->Rewards);
    ShowState();
    UpdateRewardButton();
    StartCountdown();
    LoadPictures();
    SetLandmarks();
    StartRoutine(WaitForPictures(this, model)); // then closes the loading window
}

void RaidGroupView::ShowState() {
    constexpr Engine::Colour shade{0, 0, 0, 0.25f}, battleShade{0.7f, 0.1f, 0.1f, 0.3f};
    const bool isEntry = _currentState == State::Entry, isInBattle = _currentState == State::InBattle;
    _entryGuideObj->SetActive(isEntry);
    m_guideText->SetText(_viewModel->MdMyTeam ? Texts::RaidGuideEntered : Texts::RaidGuideEntry);
    _updateRankObj->SetActive(_currentState == State::Wait || isInBattle);
    m_counting->SetActive(_currentState == State::Result);
    SetLimitText();
    _termText->SetText(
        Format(Texts::RaidEventTerm, Core::ServerTimer::ConvertToMMddHHmm(_viewModel->MainMaster->ToDate)));
    _battleButton->Host().SetActive(!isEntry);
    _remainTimeText->Host().SetActive(!isEntry && _currentState != State::End);

    _effectMask->SetColour(isInBattle ? battleShade : shade);
    _cloudParent->SetActive(!isInBattle);
    _smokeParent->SetActive(isInBattle);
    _bossAnimator->Play(isInBattle ? "Appear" : "Default");
}

// First the entry period, then the player's team or how they get one.
void RaidGroupView::SetLimitText() {
    const bool isEntry = _currentState == State::Entry;
    std::string text = Texts::RaidEntryOutOfTerm;
    if (isEntry)
        text = Format(Texts::RaidEntryToDate,
                      Core::ServerTimer::ConvertToMMddHHmm(_viewModel->MainMaster->FromDate));
    else if (_currentState == State::End)
        text = Texts::RaidEventEnd;

    if (_viewModel->MdMyTeam)
        text += Format(Texts::RaidEntryTitle, _viewModel->MdMyTeam->Title);
    else if (!isEntry)
        text += IsOver() ? Texts::RaidNoneEntryTitle : Texts::RaidAutoEntryTitle;
    _limitText->SetText(text);
}

void RaidGroupView::LoadPictures() {
    const auto load = [](const Engine::Ref<SpriteLoader>& loader, const std::string& name) {
        loader->LoadSprite(name, RaidGroupContext::AddUnloadList);
    };
    const bool isEntry = _currentState == State::Entry;
    load(_backgroundLoader, _currentState == State::InBattle ? "raid_bg_2" : "raid_bg_1");
    load(_logoLoader, "raid_logo_2");
    // Each state has its own picture of the boss. That of the entry period has no number.
    load(_bossSpriteLoader,
         isEntry ? "raid_boss_" : Format("raid_boss_{0}", static_cast<int32_t>(_currentState)));
    load(_lastRankRewardButtonSpriteLoader, "raid_btn_reward_confirm");
    load(_rewardButtonSpriteLoader, "raid_btn_reward");

    if (!IsOver()) {
        load(_battleButtonSpriteLoader, "raid_btn_battle_1");
        m_battleText->SetText("災凶戦へ");
    } else if (_viewModel->IsEntried()) {
        load(_battleButtonSpriteLoader, "raid_btn_battle_2");
        m_battleText->SetText("戦いの記録");
    } else {
        load(_battleButtonSpriteLoader, "raid_btn_end");
        m_battleText->SetText(Texts::RaidEventEnd);
    }
}

void RaidGroupView::SetLandmarks() {
    _landmarkSrc->Host().SetActive(false);
    _leaderCharacter->Host().SetActive(false);
    for (const RaidGroupLandMarkViewModel& model : _viewModel->LandMarks) {
        RaidGroupLandmark& landmark = LandmarkOf(model.TeamId());
        landmark.Setup(model, /*isRankShown=*/_currentState != State::Entry);
        if (model.IsMine) ShowLeaderAt(landmark);
    }
}

// Returns the team's landmark, which is created the first time.
RaidGroupLandmark& RaidGroupView::LandmarkOf(int32_t teamId) {
    const auto found =
        std::ranges::find(_landmarks, teamId, [](const auto& landmark) { return landmark->TeamId(); });
    if (found != _landmarks.end()) return **found;
    Engine::SceneObject& copy = _landmarkSrc->Host().Copy(_landmarkParent);
    copy.SetActive(true);
    return *_landmarks.emplace_back(copy.GetComponent<RaidGroupLandmark>());
}

void RaidGroupView::ShowLeaderAt(RaidGroupLandmark& landmark) {
    landmark.SetLeaderCharacterSD(_leaderCharacter->Host());
    _leaderCharacter->Host().SetActive(true);
    _leaderCharacter->PlayMotion(_currentState == State::InBattle ? "walk_battle" : "idle");
    _leaderCharacter->ShowLeader(RaidGroupContext::AddUnloadList);
}

bool RaidGroupView::IsLoading() const {
    const auto isBusy = [](const auto& part) { return part->IsLoading(); };
    return std::ranges::any_of(std::array{_backgroundLoader, _logoLoader, _bossSpriteLoader,
                                          _rewardButtonSpriteLoader, _lastRankRewardButtonSpriteLoader,
                                          _battleButtonSpriteLoader},
                               isBusy) ||
           std::ranges::any_of(_landmarks, isBusy);
}

Engine::Routine RaidGroupView::WaitForPictures(Engine::Ref<RaidGroupView> self,
                                               Ptr<RaidGroupViewModel> model) {
    while (self && self->IsLoading()) co_await Engine::NextFrame();
    if (!self || self->_viewModel != model) co_return;
    const bool isTeamNews = std::exchange(model->IsForcedSetTeam, false); // told only once
    if (isTeamNews) ShowMessage(Texts::RaidAutoEntry);
    CloseLoading();
}

void RaidGroupView::StartCountdown() {
    _displayState.reset();
    _updateTimer.Dispose();
    _updateTimer = Engine::Timers::Every(this, /*seconds=*/1, [this](int64_t) { UpdateRemainTime(); });
    UpdateRemainTime();
}

void RaidGroupView::UpdateRemainTime() {
    const auto& timer = *Core::ServerTimer::Instance();
    const auto show = [this](const char* introduction, Engine::TimeSpan rest) {
        _remainTimeText->SetText(
            Format("{0}{1:00}:{2:00}:{3:00}", introduction, rest.Hours(), rest.Minutes(), rest.Seconds()));
    };
    const auto stop = [this] { // until the next UpdateView
        _updateTimer.Dispose();
        _remainTimeText->SetText("");
    };

    if (_currentState == State::Result) {
        constexpr auto fromNow = "";
        const Engine::TimeSpan rest = timer.GetRestTime(fromNow, _viewModel->AggregateDate);
        if (rest.TotalSeconds() >= 0) return show(/*introduction=*/"", rest);
        m_counting->SetActive(false);
        return stop();
    }

    const CoreManager::Raid::RaidMainMasterModel& raid = *_viewModel->MainMaster;
    const bool isBossPresent = timer.IsValidityTime(raid.StartTimeAt, raid.EndTimeAt);
    const bool hasChanged = _displayState && *_displayState != isBossPresent;
    const std::string& nextChange = isBossPresent ? raid.EndTimeAt : raid.StartTimeAt;
    if (nextChange.empty() || hasChanged) return stop();
    _displayState = isBossPresent;
    show(isBossPresent ? Texts::RaidBossAppeared : Texts::RaidBossWaiting,
         Core::ServerTimer::GetRestTimeWithNextDay(timer.ToString("HHmmss"), nextChange, "HHmmss"));
}

bool RaidGroupView::CanReceiveRankReward() const {
    const RaidGroupViewModel& model = *_viewModel;
    const bool hasNewReward = model.MyTeamId() > 0 && model.IsTeamRankRewardReceivable &&
                              model.TeamRankRewardViewedDate.empty() &&
                              RaidGroupCommand::CanRequestGetLastRank(model.MainMaster->RaidId);
    return hasNewReward && Core::ServerTimer::Instance()->IsValidityDateTime(model.AggregateDate,
                                                                             model.MainMaster->ToDateEnd);
}

void RaidGroupView::UpdateRewardButton() {
    const bool canReceive = CanReceiveRankReward();
    _lastRankRewardButton->Host().SetActive(canReceive);
    _rewardButton->Host().SetActive(!canReceive);
}

void RaidGroupView::OnClickLastRankRewardButton() {
    ShowLoading();
    RaidGroupCommand::RequestGetLastRank(
        _viewModel->MainMaster->RaidId,
        [self = Engine::Ref(this)](const Ptr<RaidTop::RaidRewardsViewModel>& won) {
            CloseLoading();
            if (!self) return;
            self->UpdateRewardButton();
            if (!won) return;
            self->_resultPopup->Setup(*won, self->_viewModel->MdMyTeam->Title);
            self->_resultPopup->Open();
        });
}

void RaidGroupView::OnClickBattleButton() {
    if (IsOver() && !_viewModel->IsEntried()) return ShowMessage(Texts::RaidGroupExpiredResultState);
    RaidTop::RaidTopContext::Open(MoveScenePoint::RaidGroup);
}

bool RaidGroupView::CanEntryToTeam(int32_t teamId) const {
    return _currentState == State::Entry && teamId != _viewModel->MyTeamId();
}

void RaidGroupView::OnClickTeam(int32_t teamId) {
    if (_cachedUsers.contains(teamId)) return OpenTeam(teamId);
    ShowLoading();
    RaidGroupCommand::RequestGetTeamProfile(_viewModel->MainMaster->RaidId, teamId,
                                            [self = Engine::Ref(this), teamId](const Users& users) {
                                                CloseLoading();
                                                if (!self) return;
                                                self->_cachedUsers[teamId] = users;
                                                self->OpenTeam(teamId);
                                            });
}

void RaidGroupView::OpenTeam(int32_t teamId) {
    const RaidGroupLandMarkViewModel* team = FindTeam(*_viewModel, teamId);
    if (!team) return;
    _teamUserList->SetUsers(teamId, team->TeamTitle(), _cachedUsers[teamId], CanEntryToTeam(teamId));
    _teamUserList->Open();
}

void RaidGroupView::OnClickEntry(int32_t teamId) {
    if (teamId == _viewModel->MyTeamId()) return;
    const CoreManager::Raid::RaidMainMasterModel& raid = *_viewModel->MainMaster;
    if (!Core::ServerTimer::Instance()->IsValidityDateTime(raid.EntryFromDate, raid.FromDate))
        return ShowMessage(Texts::RaidEntryExpired, IfAlive([this] {
                               _teamUserList->Close();
                               RaidGroupContext::Reload();
                           }));
    const RaidGroupLandMarkViewModel* team = FindTeam(*_viewModel, teamId);
    if (!team) return;
    AlertPopupManager::Ask(_viewModel->MdMyTeam ? Texts::RaidChangeEntry
                                                : Format(Texts::RaidConfirmEntry, team->TeamTitle()),
                           {.Title = Texts::RaidEntry,
                            .Then = IfAlive([this, teamId] { RequestEntry(teamId); }),
                            .No = Texts::Button_Cancel});
}

void RaidGroupView::RequestEntry(int32_t teamId) {
    ShowLoading();
    RaidGroupCommand::RequestEntryToTeam(
        _viewModel->MainMaster->RaidId, teamId,
        [self = Engine::Ref(this), teamId](const Users& users, const RaidGroupCommand::Team& team) {
            if (!self) return CloseLoading();
            const Ptr<RaidGroupViewModel> model = self->_viewModel;
            self->_cachedUsers.erase(model->MyTeamId()); // the player has left it
            self->_cachedUsers[teamId] = users;
            model->MdMyTeam = team;
            for (RaidGroupLandMarkViewModel& landmark : model->LandMarks)
                landmark.IsMine = landmark.TeamId() == teamId;
            self->_teamUserList->Close();
            self->UpdateView(model); // also closes the loading window
        });
}

void RaidGroupView::OpenPushConfigPopup() {
    _pushConfigPopup->Initialize(CoreManager::User::Player().UserInfo->RaidPushConfig);
    _pushConfigPopup->Open(/*onOpen=*/{}, [this] {
        if (_pushConfigPopup->IsChanged())
            RaidGroupCommand::RequestUpdatePushConfig(_pushConfigPopup->GetConfig());
    });
}

} // namespace Gui::RaidGroup
