#include "features/raid/screens/top/RaidTopCommand.h"

#include "battle/session/BattleLauncher.h"
#include "battle/session/BattleManager.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/barrack/preview/CharacterPreviewContext.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterAffinityRows.h"
#include "features/deck/DeckManager.h"
#include "features/mission/screens/MissionContext.h"
#include "features/raid/RaidManager.h"
#include "features/raid/records/RaidUserModels.h"
#include "features/raid/screens/group/RaidGroupContext.h"
#include "features/raid/screens/top/RaidTopContext.h"
#include "features/raid/widgets/RaidViewUtils.h"
#include "features/tips/TipsManager.h"
#include "framework/LibraryManager.h"
#include "network/errors/ServiceResultStatus.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/RaidMessages.h"
#include "ui/AlertPopupManager.h"

#include <algorithm>
#include <map>

namespace Gui::RaidTop {

using CoreManager::Raid::GetRaidRankingRequestModel;
using CoreManager::Raid::RaidBossStatusModel;
using CoreManager::Raid::RaidManager;
using CoreManager::Raid::RaidRankingModel;
using CoreManager::Raid::RaidUserDetailModel;
using CoreManager::User::Player;
using Engine::MakePtr;
using Engine::Ptr;
using Status = Core::Network::UserActionResultStatus;

namespace {

RaidManager& Raids() {
    return *Core::Library<RaidManager>();
}

// Passes a reply only to the screen that sent the request: the player may have reopened it meanwhile.
template <class Answer> auto RaiseOnReply(RaidTopEvents key) {
    return [key, asker = RaidTopContext::Instance()](const Answer& answer) {
        if (asker) asker->Events.Raise(key, answer);
    };
}

// Returns how much more damage than usual each attribute does to the boss, in percent.
std::array<int32_t, 5> GetRaidBossAttributeValues(int32_t bossAttribute) {
    constexpr int32_t usualDamage = 100;
    std::array<int32_t, 5> values{};
    const auto config =
        Core::Library<CoreManager::Battle::BattleManager>()->GetBattleConfig(Core::BattleTypeState::RaidBoss);
    if (!config) return values;
    const auto rows = Core::Library<CoreManager::Character::CharacterManager>()->GetAttributeMastersBy(
        config->AttributeGroupId, /*isEnemy=*/false);
    for (size_t i = 0; i < std::min(values.size(), rows.size()); ++i)
        values[i] = rows[i]->GetValueBy(static_cast<Core::AttributeType>(bossAttribute)) - usualDamage;
    return values;
}

RaidBossViewModel CreateRaidBossViewModel(const RaidBossStatusModel& status) {
    RaidBossViewModel boss{status};
    boss.ChallengedCount = status.BossChallengedCount;
    boss.CumulativeDamage = status.CumlativeDamage;
    boss.RemainHP = status.BossHp;
    boss.ActiveUsersCount = status.ActiveUsersCount;
    if (const auto raid = Raids().GetNextRaid(status.RaidId)) {
        boss.AppearanceTime = raid->StartTimeAt;
        boss.EndTime = raid->EndTimeAt;
    }
    const auto enemy = Raids().GetRaidBossEnemy(status.RaidId, status.Stage);
    if (!enemy) return boss;
    boss.BossName = enemy->MasterData->CharacterName;
    boss.BossId = enemy->MasterData->CharacterId;
    boss.ResourceId = enemy->MasterData->CharacterAssetname;
    boss.BaseId = enemy->MasterData->CharacterBaseId;
    boss.BossPositionType = enemy->Deck->Enemies.front().BossFlag;
    boss.MaxHP = enemy->FullHp(status.Level);
    boss.AttributeValues = GetRaidBossAttributeValues(enemy->MasterData->Attribute);
    return boss;
}

std::vector<Ptr<CoreManager::Character::UserCharacterModel>> GetMainDeckCharacters() {
    std::vector<Ptr<CoreManager::Character::UserCharacterModel>> characters;
    const auto deck = Core::Library<CoreManager::Deck::DeckManager>()->GetMainDeck();
    if (!deck) return characters;
    for (const auto& member : deck->DeckCharacters)
        if (member->Character) characters.push_back(member->Character);
    return characters;
}

std::vector<RaidPointBoostViewModel> CreatePointBoostModels(int32_t raidId) {
    const auto characters = Core::Library<CoreManager::Character::CharacterManager>();
    std::vector<RaidPointBoostViewModel> models;
    for (const auto& condition : Raids().GetCharacterBoostCondition(raidId)) {
        RaidPointBoostViewModel& model = models.emplace_back();
        model.BoostCondition = condition;
        for (const int32_t id : condition->Characters())
            if (const auto master = characters->GetCharacterMasterModel(id))
                model.Characters.push_back(master);
    }
    return models;
}

void SetSchedule(RaidTopViewModel& model, const CoreManager::Raid::RaidMainMasterModel& raid) {
    model.BattleStartDate = raid.StartTimeAt;
    model.BattleEndDate = raid.EndTimeAt;
    model.EventStartDate = raid.FromDate;
    model.EventEndDate = raid.ToDate;
    model.ShopId = raid.ShopId;
}

} // namespace

RaidTopCommand::RaidTopCommand(RaidTopContext& context) : m_context(context) {
    Subscribe(context);
}

void RaidTopCommand::Subscribe(RaidTopContext& context) {
    using Key = RaidTopEvents;
    auto& events = context.Events;
    events.Subscribe<Ptr<CoreManager::Deck::DeckModel>>(
        Key::ClickBattle, m_context, [this](const auto& deck) { StartRaidBossBattle(deck); });
    events.Subscribe<Ptr<RaidTopViewModel>>(Key::UpdateRaidMain, m_context,
                                            [this](const auto& model) { UpdateRaidViewModel(model); });
    events.Subscribe<CoreManager::Raid::RaidPushConfigModel>(
        Key::UpdatePushConfig, m_context,
        [](const auto& config) { Raids().UpdatePushConfig(config, /*callback=*/{}); });
    events.Subscribe<CommonItemModel>(Key::ClickCPRecoverSingle, m_context, [](const auto& currency) {
        RecoverRaidPoint(currency, /*isAll=*/false);
    });
    events.Subscribe<CommonItemModel>(Key::ClickCPRecoverAll, m_context, [](const auto& currency) {
        RecoverRaidPoint(currency, /*isAll=*/true);
    });

    events.Subscribe<RaidBossViewModel>(Key::GetRanking, m_context, [](const auto& boss) {
        Raids().GetRaidRanking(boss, RaiseOnReply<Ptr<RaidRankingModel>>(Key::OnGetRanking));
    });
    events.Subscribe<RaidBossViewModel>(Key::GetSelfRanking, m_context, [](const auto& boss) {
        Raids().GetRaidRanking(boss, RaiseOnReply<Ptr<RaidRankingModel>>(Key::OnGetSelfRanking));
    });
    events.Subscribe<GetRaidRankingRequestModel>(Key::GetRangeRanking, m_context, [](const auto& range) {
        Raids().GetRaidRanking(range, RaiseOnReply<Ptr<RaidRankingModel>>(Key::OnGetRangeRanking));
    });
    events.Subscribe<None>(Key::GetTotalRanking, m_context, [](None) {
        Raids().GetTotalRanking(RaiseOnReply<RaidManager::TotalRanking>(Key::OnGetTotalRanking));
    });
    events.Subscribe<std::string>(Key::GetUserProfile, m_context, [](const auto& userCd) {
        Raids().GetUserProfile(userCd, RaiseOnReply<Ptr<RaidUserDetailModel>>(Key::OpenDeckInfo));
    });

    events.Subscribe<None>(Key::GotoMission, m_context,
                           [](None) { Mission::MissionContext::OpenEvents(MoveScenePoint::RaidTop); });
    events.Subscribe<int32_t>(Key::GotoCharacterPreview, m_context, [](int32_t characterId) {
        constexpr int32_t limitBreaks = 0;
        Barrack::CharacterPreviewContext::OpenCharacterPreview(MoveScenePoint::RaidTop, characterId,
                                                               limitBreaks);
    });
    events.Subscribe<None>(Key::GotoRaidGroup, m_context, [](None) { GotoRaidGroup(); });
}

void RaidTopCommand::GetRaidStatus() {
    Raids().GetRaidStatus([this, context = m_context](const auto& status) {
        if (!context) return; // the screen, which owns this object, has been closed
        const auto model = CreateRaidTopViewModel(*status);
        currentRaidBoss = model->CurrentBoss;
        RaidTopContext::RaiseEvent(RaidTopEvents::ReceiveRaidStatus, model);
    });
}

std::vector<RaidBossViewModel>
RaidTopCommand::CreateBossList(std::vector<Ptr<RaidBossStatusModel>> statuses) {
    // The newest first: each defeat raises the boss's stage, level or loop.
    std::ranges::stable_sort(statuses, std::greater(), [](const auto& status) {
        return std::pair(status->Stage, status->Level + status->Loop);
    });
    std::vector<RaidBossViewModel> bosses;
    for (const auto& status : statuses) bosses.push_back(CreateRaidBossViewModel(*status));
    return bosses;
}

Ptr<RaidTopViewModel>
RaidTopCommand::CreateRaidTopViewModel(const CoreManager::Raid::RaidStatusResponseModel& status) {
    const auto model = MakePtr<RaidTopViewModel>();
    const std::vector<RaidBossViewModel> bosses = CreateBossList(status.BossStatusList);
    model->CurrentBoss = bosses.front(); // RaidManager rejects a reply without bosses
    model->BeatedBossList.assign(bosses.begin() + 1, bosses.end());

    const RaidBossViewModel& boss = model->CurrentBoss;
    if (const auto raid = Raids().GetNextRaid(boss.RaidId)) {
        model->RaidType = raid->RaidType;
        model->EventTitle = raid->RaidName;
        SetSchedule(*model, *raid);
        if (const auto setting = Raids().GetBossSettingBy(raid->SettingGroup, boss.Stage))
            model->BackgroundId = setting->BattleBg;
    }

    model->ReceivedRewards = status.Rewards;
    model->BoostModels = CreatePointBoostModels(boss.RaidId);
    model->Tips =
        Core::Library<CoreManager::Tips::TipsManager>()->GetTips(CoreManager::Tips::TipsType::RAID_HOW_TO);
    model->MainDeckCharacters = GetMainDeckCharacters();

    for (const auto& row : Raids().GetRaidRankingRewardGroup(boss.RaidId, boss.Stage))
        model->RankindRewards.emplace_back(*row);
    for (const auto& row : Raids().GetRaidBattleRewardGroup(boss.RaidId, boss.Stage))
        model->BattleRewards.emplace_back(*row);
    std::ranges::stable_sort(model->BattleRewards, std::greater(), &RaidRewardsViewModel::StartRank);
    return model;
}

// Switches to the boss's next hours once the current ones are over.
void RaidTopCommand::UpdateRaidViewModel(const Ptr<RaidTopViewModel>& model) const {
    if (const auto raid = Raids().GetNextRaid(currentRaidBoss.RaidId)) SetSchedule(*model, *raid);
    RaidTopContext::RaiseEvent(RaidTopEvents::OnUpdateRaidMain, model);
}

void RaidTopCommand::StartRaidBossBattle(const Ptr<CoreManager::Deck::DeckModel>& deck) {
    const auto explainRefusal = [this, context = m_context](int32_t status) {
        if (context) OnErrorStartRaidBossBattle(status);
    };
    const auto start = [this, context = m_context, deck, explainRefusal] {
        if (!context) return; // the screen, which owns this object, has been closed
        Raids().StartRaidBossBattle(
            currentRaidBoss, deck, [] { Battle::BattleLauncher::OpenBattleScene(); }, explainRefusal);
    };
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    // The ranking shows other players the deck that is stored here.
    Raids().UpdateDeck(deck->DeckId, deck->CharacterCds(), start);
}

// Tells the player what has happened to the boss meanwhile, then rebuilds the screen.
void RaidTopCommand::OnErrorStartRaidBossBattle(int32_t status) {
    // One for each status that RaidManager leaves to the screen.
    static const std::map<int32_t, const char*> messages = {
        {Status::DeadRaidBoss, MessageConstants::RaidBossAlreadyDefeated},
        {Status::NoActiveRaidBoss, MessageConstants::RaidBossNotActive},
        {Status::InvalidRaidBattleFlow, MessageConstants::RaidBossInvalidFlow},
        {Status::AggregatingRaidBattleRanking, MessageConstants::RaidAggregating},
        {Status::NotEnoughRaidPoint, MessageConstants::ErrMsg_NotEnoughRaidPoint}};
    LoadingViewManager::Instance()->CloseLoadingWindow();
    const auto getStatus = [this, context = m_context] {
        if (context) GetRaidStatus();
    };
    const auto reload = [getStatus, context = m_context] {
        if (context)
            LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::SceneLoading, getStatus);
    };
    AlertPopupManager::Show(messages.at(status),
                            {.Button = MessageConstants::Button_Confirm, .Then = reload});
}

// Checks the points again: they may have recovered by themselves while the player was asked.
void RaidTopCommand::RecoverRaidPoint(const CommonItemModel& currency, bool isAll) {
    const CoreManager::User::UserInfoModel& user = *Player().UserInfo;
    const int32_t pointsBefore = user.RaidPoint();
    if (pointsBefore >= user.MaxRaidPoint())
        return AlertPopupManager::Show(MessageConstants::ErrMsg_OverLimitMaxRaidPoint,
                                       {.Button = MessageConstants::Button_Confirm});
    if (currency.ItemType != Core::ItemType::Gem)
        return Engine::Log::Error(
            Engine::Format("No implements RecoverRaidPoint by {0}", static_cast<int32_t>(currency.ItemType)));
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    const int32_t price = RaidViewUtils::GetGemCountForRecoverCP(user, isAll);
    Raids().RecoveryRaidPointByGem(price, [pointsBefore](const auto&) {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        RaidTopContext::RaiseEvent(RaidTopEvents::OnRecoverCP, pointsBefore);
    });
}

void RaidTopCommand::GotoRaidGroup() {
    if (RaidGroup::RaidGroupContext::Instance()) // hidden behind this screen
        return RaidTopContext::Return([] { RaidGroup::RaidGroupContext::Reload(); });
    // The new screen takes this one's place, and returns to the screen that opened this one, such as the
    // quest map. After a battle, that screen is no longer loaded.
    const std::string opener = RaidTopContext::OpenedFrom();
    const bool isOpenerLoaded = LoadSceneHelper::Instance()->IsValidScene(opener);
    RaidGroup::RaidGroupContext::Open(isOpenerLoaded ? ScreenName(opener) : MoveScenePoint::RaidTop,
                                      [] { RaidTopContext::UnloadScene(); });
}

} // namespace Gui::RaidTop
