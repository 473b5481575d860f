#include "features/playerBattle/screens/PvpTopView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/playerBattle/screens/PvpCommand.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "features/playerBattle/screens/PvpPointBoostView.h"
#include "features/playerBattle/screens/PvpRankingView.h"
#include "features/playerBattle/screens/PvpRewardGetView.h"
#include "features/playerBattle/screens/PvpRewardView.h"
#include "features/playerBattle/screens/PvpService.h"
#include "features/playerBattle/screens/PvpTrendView.h"
#include "features/playerBattle/screens/PvpView.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/BattleContentsStaminaUtil.h"
#include "player/UserManager.h"
#include "texts/CommonMessages.h"
#include "texts/PvpMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/ImageToggleViewHandler.h"
#include "ui/effects/Afterglow.h"

namespace Gui::Pvp {

COMPONENT_TYPE(PvpStamina, Core::BaseBehaviour, FIELD("name", m_name), FIELD("remain", m_remainSecText),
               FIELD("full", m_full), FIELD("pointRow", m_pointsParent), FIELD("points", m_points),
               FIELD("rankPointRow", m_rankPointsParent), FIELD("rankPoints", m_rpPoints));
COMPONENT_TYPE(PvpTopView, Core::BaseBehaviour, FIELD("logo", m_logoImage), FIELD("rank", m_rankImage),
               FIELD("highestRank", m_historyRankImage), FIELD("period", m_periodText),
               FIELD("points", m_pointText), FIELD("wins", m_winsText), FIELD("winFrame", m_winCountFrame),
               FIELD("highestFrame", m_historyHighestRankFrame), FIELD("boost", m_ptBoostFrame),
               FIELD("boostTitle", m_ptBoostDescription), FIELD("boostTime", m_ptBoostTimeText),
               FIELD("hint", m_hintButton), FIELD("battle", m_battleButton),
               FIELD("exchange", m_exchangeButton), FIELD("reward", m_prizeButton),
               FIELD("lastRanking", m_lastRankingConfirmButton), FIELD("ranking", m_rankingButton),
               FIELD("trend", m_trendButton), FIELD("boostInfo", m_ptBoostInfoButton),
               FIELD("present", m_presentButton), FIELD("stamina", m_stamina),
               FIELD("boostPopup", m_pointBoostView), FIELD("leader", m_leader));

using Core::EasySaveKeyConst;
using Core::EasySaveUtils;
using Core::ServerTimer;
using CoreManager::PlayerBattle::PlayerBattleManager;
using CoreManager::Tips::TipsType;
using Engine::Format;

namespace {

const PvpView::PlayerBattleDataModel& Contest() {
    return PvpContext::View().BattleData();
}

} // namespace

void PvpStamina::SetData(bool isRanked, int32_t point, int32_t remainSec) {
    m_name->SetText(isRanked ? "RP" : "BP");
    m_remainSecText->Host().SetActive(remainSec >= 1);
    m_full->SetActive(remainSec < 1);
    m_remainSecText->SetText(
        Format(MessageConstants::PvpRemain,
               CoreManager::Item::BattleContentsStaminaUtil::GetStaminaRemainTimeByString(remainSec)));
    m_pointsParent->SetActive(!isRanked);
    m_rankPointsParent->SetActive(isRanked);
    const auto& pips = isRanked ? m_rpPoints : m_points;
    for (size_t i = 0; i < pips.size(); ++i) pips[i]->ActiveToggle(static_cast<int32_t>(i) < point);
}

void PvpTopView::Initialize() {
    const auto& contest = Contest();
    const char* const logo = contest.HasRounds()  ? AssetBundleNameConst::AssetName_PvpLogo_Round
                             : contest.IsRanked() ? AssetBundleNameConst::AssetName_PvpLogo_Rank
                                                  : AssetBundleNameConst::AssetName_PvpLogo;
    m_logo.Show(logo, PvpContext::AddUnloadList, IntoImage(m_logoImage));

    Listen(m_hintButton, [this] { OpenTips(); });
    Listen(m_battleButton, Core::SeType::None, [this] { OnClickBattle(); });
    Listen(m_rankingButton, [this] { OnClickRanking(); });
    Listen(m_lastRankingConfirmButton, [this] { OnClickLastRanking(); });
    Listen(m_trendButton, [this] { OnClickTrend(); });
    Listen(m_ptBoostInfoButton, [this] { m_pointBoostView->Open(Contest()); });
    Listen(m_prizeButton, [this] {
        ActiveView(false);
        PvpContext::View().Reward().Open();
    });
    Listen(m_exchangeButton, [] { PvpCommand::GotoExchange(Contest().ShopId); });
    Listen(m_presentButton, Core::SeType::None, [] { PvpCommand::GotoPresent(); });
    Engine::Timers::EveryWhileActive(*this, /*seconds=*/1, [this](int64_t) { UpdateCountDown(); });
}

void PvpTopView::Open() {
    ActiveView(true);
    PvpContext::View().SetHeaderInfo(MessageConstants::PvpTopTitle);
    m_leader->ShowLeader(PvpContext::AddUnloadList);
    SetPoints();
    UpdatePrizeButton();
    UpdateCountDown();
}

void PvpTopView::ActiveView(bool isActive) {
    Host().SetActive(isActive);
}

void PvpTopView::OpenTips(Callback callback) {
    FreeTipsUtility::Open(Contest().HasRounds()  ? TipsType::PVP_ROUND
                          : Contest().IsRanked() ? TipsType::PVP_RANK
                                                 : TipsType::PVP_HINT,
                          std::move(callback));
}

// Updated every second

void PvpTopView::UpdateCountDown() {
    const auto& user = *CoreManager::User::Player().UserInfo;
    if (Contest().IsRanked())
        m_stamina->SetData(/*isRanked=*/true, user.PlayerRankBattlePoint(), user.PlayerRankBattleRemainSec());
    else
        m_stamina->SetData(/*isRanked=*/false, user.PlayerBattlePoint(), user.PlayerBattleRemainSec());
    SetPeriodText();
    SetPtBoost();
    const bool isOpen = PvpContext::View().IsOpenToDate();
    m_exchangeButton->SetInteractable(isOpen && Contest().ShopId != 0);
    m_battleButton->SetInteractable(isOpen);
}

void PvpTopView::SetPeriodText() {
    const auto timer = ServerTimer::Instance();
    if (PvpContext::View().IsOpenToDate())
        m_periodText->SetText(
            Format(MessageConstants::PvpPeriod, timer->GetRemainderDateString(Contest().ToDate)));
    else if (PvpContext::View().IsOpenToDateEnd())
        m_periodText->SetText(
            Format(MessageConstants::PvpPeriodResult, timer->GetRemainderDateString(Contest().ToDateEnd)));
    else
        m_periodText->SetText("");
}

void PvpTopView::SetPtBoost() {
    const auto timer = ServerTimer::Instance();
    const auto& boost = Contest().PlayerBattleBoost;
    const bool isBoosted = boost && PvpContext::View().IsOpenToDate() &&
                           timer->IsValidityTime(boost->StartTimeAt, boost->EndTimeAt) &&
                           timer->IsValidityDateTime(boost->StartAt, boost->EndAt);
    m_ptBoostFrame->SetActive(isBoosted);
    if (!isBoosted) return;
    m_ptBoostDescription->SetText(boost->Title);
    m_ptBoostTimeText->SetText(boost->EndTimeAt.empty() ? timer->GetRemainderDateString(boost->EndAt)
                                                        : timer->GetRemainderTimeAtString(boost->EndTimeAt));
}

// The player's standing

void PvpTopView::SetPoints() {
    using namespace MessageConstants;
    const auto& contest = Contest();
    const bool isRanked = contest.IsRanked();
    const auto& user = contest.PlayerBattleUser; // null until the player has entered
    if (user)
        m_pointText->SetText(Format(PvpBattlePointFormat, user->TotalPoint));
    else
        m_pointText->SetText(isRanked ? PvpNotEntry : Format(PvpBattlePointFormat, "---"));
    m_winsText->SetText(Format(PvpWins, user ? std::to_string(user->ConsecutiveWinCount) : "---"));
    m_winCountFrame->SetActive(!isRanked);
    m_historyHighestRankFrame->SetActive(isRanked);
    m_rankImage->Host().SetActive(isRanked);
    if (!isRanked) return;

    const auto showRank = [](AssetSlot<Engine::Picture>& place, const Engine::Ref<Engine::Image>& image,
                             int32_t rankType) {
        place.Show(Format(AssetBundleNameConst::AssetName_PvpRankType, rankType), PvpContext::AddUnloadList,
                   IntoImage(image));
    };
    const auto manager = Core::Library<PlayerBattleManager>();
    const int32_t area = contest.PlayerBattleAreaId;
    showRank(m_rank, m_rankImage, manager->GetRankBattleByRankType(area));
    showRank(m_historyRank, m_historyRankImage, manager->GetPlayerRankBattlePreviousHighestRank(area));
}

void PvpTopView::UpdatePrizeButton() {
    const auto& contest = Contest();
    const bool hasRewards = !contest.PlayerBattleRankRewards.empty() ||
                            (contest.IsRanked() && !contest.PlayerRankBattleAchieveRewards.empty());
    const bool hasNewResult = IsLastRankingButton();
    m_prizeButton->Host().SetActive(hasRewards && !hasNewResult);
    m_lastRankingConfirmButton->Host().SetActive(hasRewards && hasNewResult);
}

bool PvpTopView::IsLastRankingButton() const {
    const auto& contest = Contest();
    const auto& user = contest.PlayerBattleUser;
    if (!user || contest.PlayerBattleRankRewards.empty()) return false;
    const bool hasFought = user->WinCount > 0 || user->LoseCount > 0;
    const bool hasReward = hasFought && user->TotalPoint >= 0 && user->IsRewardReceivable == 1;
    const auto lastSeen = EasySaveUtils::LoadData<int32_t>(EasySaveKeyConst::ES_Pvp_Ranking);
    return hasReward && !IsAggregateTime() && lastSeen != contest.PlayerBattleAreaId;
}

bool PvpTopView::IsAggregateTime() const {
    return ServerTimer::Instance()->GetBetweenSecond(Contest().ToDate, Contest().AggregateTime) > 0;
}

bool PvpTopView::IsMyRankingEnable() const {
    const auto& user = Contest().PlayerBattleUser;
    return user && (user->TotalPoint != 0 || user->WinCount != 0 || user->LoseCount != 0);
}

// Buttons

void PvpTopView::OnClickBattle() {
    const auto& characters = CoreManager::User::Player().UserCharacters;
    if (Contest().HasRounds() && characters.size() < PvpContext::ROUND_BATTLE_MAX_DECK_CHARACTERS)
        return AlertPopupManager::Show(MessageConstants::PvpNotEnoughCharacterCount, {.LooksLikeYes = true});
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
    const auto openDeck = IfAlive([](const auto& user) { PvpContext::View().OpenDeckFormation(user); });
    PvpService::GetUserDeck(Contest().PlayerBattleAreaId, openDeck);
}

void PvpTopView::OnClickRanking() {
    if (IsAggregateTime())
        PvpContext::View().Ranking().OpenAggregate();
    else
        PvpContext::View().Ranking().OpenRanking(IsMyRankingEnable());
}

void PvpTopView::OnClickLastRanking() {
    const auto open = IfAlive([this](const auto& ranking) {
        Afterglow::FadeOutLastFrame();
        ActiveView(false);
        PvpContext::View().RewardGet().Open(ranking);
        // From now on, the button for all rewards takes the place of this one.
        EasySaveUtils::SaveData(Contest().PlayerBattleAreaId, EasySaveKeyConst::ES_Pvp_Ranking);
    });
    PvpService::GetLastRanking(Contest().PlayerBattleAreaId, open);
}

void PvpTopView::OnClickTrend() {
    const auto open = IfAlive([this] {
        ActiveView(false);
        PvpContext::View().Trend().Open();
    });
    PvpService::GetDeckSummary(Contest().PlayerBattleAreaId, open);
}

} // namespace Gui::Pvp
