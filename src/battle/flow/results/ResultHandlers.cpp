#include "battle/flow/BattleCharacterList.h"
#include "battle/flow/results/BattleResultHandlerBase.h"
#include "battle/records/BattleDataModel.h"
#include "battle/records/BossBattleRecords.h"
#include "battle/rules/BattleCharacterDamage.h"
#include "battle/rules/BattleCharacterParam.h"
#include "battle/session/BattleManager.h"
#include "battle/session/BossBattleManager.h"
#include "battle/session/PlayManageSingleton.h"
#include "battle/units/CharacterBase.h"
#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/dungeon/DungeonManager.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/playerBattle/records/PlayerBattleStartModel.h"
#include "features/raid/RaidManager.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "network/errors/ServiceResultStatus.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "texts/BattleMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/RaidMessages.h"

namespace Gui::Battle {

namespace {

using Core::BattleResultStatus;
using Status = Core::Network::UserActionResultStatus;

// After giving up a quest, there is no result to show.
class QuestHandlerBase : public BattleResultHandlerBase {
public:
    using BattleResultHandlerBase::BattleResultHandlerBase;

    void TransferResultScene(BattleResultStatus status) override {
        Load(status == BattleResultStatus::RETIRE ? LoadSceneConst::HOME : LoadSceneConst::BATTLE_RESULT);
    }

protected:
    // A retry would be refused as well: clears by ticket have used up the day's wins meanwhile.
    void HandleError(int32_t status) override {
        LeaveWithMessageFor(status, {{Status::OverLimitCount, MessageConstants::ErrMsg_OverLimitCount}});
    }
};

// Quests, including those of the tutorial.
class BattleResultHandler : public QuestHandlerBase {
public:
    using QuestHandlerBase::QuestHandlerBase;

protected:
    void Send(BattleResultStatus status) override {
        using CoreManager::Battle::BattleManager;
        Core::Library<BattleManager>()->BattleEnd(
            ToWinOrLose(status), IsUpdateTutorial(), AliveArmyCodes(), /*reinforcementUserCds=*/{},
            Receive<BattleManager::Result>([](const BattleManager::Result& result) {
                PlayManageSingleton::Instance().SetBattleResultInfo(result);
            }));
    }

private:
    // Whether this is the tutorial's own battle, which completes a step of the tutorial.
    bool IsUpdateTutorial() const {
        const auto& users = *Core::Library<CoreManager::User::UserManager>();
        if (users.IsCompleteTutorial()) return false;
        const auto master = users.GetTutorialMaster();
        return master && playView.BattleDataModelInfo->questId == master->QuestId;
    }
};

class BossBattleResultHandler : public QuestHandlerBase {
public:
    using QuestHandlerBase::QuestHandlerBase;

protected:
    void Send(BattleResultStatus status) override {
        using Result = Engine::Ptr<CoreManager::BossBattle::BossBattleResultModel>;
        const bool hasRetired = status == BattleResultStatus::RETIRE; // then the damage doesn't count
        const uint64_t damage = hasRetired ? 0 : GetTotalDamage();
        const Codes enemyHpGauges = hasRetired ? Codes() : EnemyHpGauges();
        Core::Library<CoreManager::BossBattle::BossBattleManager>()->End(
            status, AliveArmyCodes(), damage, enemyHpGauges, Receive<Result>([](const Result& result) {
                PlayManageSingleton::Instance().SetBossBattleResultInfo(result);
            }));
    }

private:
    // Damage beyond an enemy's HP doesn't count.
    uint64_t GetTotalDamage() const {
        uint64_t sum = 0;
        for (const CharacterRef& enemy : playView.CharaList->GetAllEnemies())
            sum += std::min(enemy->CharaDamage->TotalDamage,
                            static_cast<uint64_t>(enemy->CharaParam->MaxHealth()));
        return sum;
    }
};

// Player battles, including practice.
class PvpResultHandler : public BattleResultHandlerBase {
public:
    using BattleResultHandlerBase::BattleResultHandlerBase;

protected:
    using Result = Engine::Ptr<CoreManager::PlayerBattle::PlayerBattleEndModel>;

    void Send(BattleResultStatus status) override {
        if (PlayManageSingleton::Instance().IsMockBattle()) { // the server doesn't record practice battles
            const auto result = Engine::MakePtr<CoreManager::PlayerBattle::PlayerBattleEndModel>();
            result->BattleStatus = ToWinOrLose(status);
            PlayManageSingleton::Instance().SetBattlePVPResultInfo(result);
            return OnSuccess();
        }
        Core::Library<CoreManager::PlayerBattle::PlayerBattleManager>()->PlayerBattleEnd(
            playView.BattleDataModelInfo->questId, ToWinOrLose(status), AliveArmyCodes(),
            Receive<Result>([](const Result& result) {
                PlayManageSingleton::Instance().SetBattlePVPResultInfo(result);
            }));
    }

    void HandleError(int32_t status) override {
        LeaveWithMessageFor(
            status, {{Status::PlayerBattleExpired, MessageConstants::ErrMsg_PlayerBattleInvalidParameter},
                     {Status::NotFoundPlayerBattleSessionData, MessageConstants::BattleSessionDataMessage}});
    }
};

class DungeonResultHandler : public BattleResultHandlerBase {
public:
    using BattleResultHandlerBase::BattleResultHandlerBase;

protected:
    using Result = Engine::Ptr<CoreManager::BattleContents::DungeonBattleResultModel>;

    void Send(BattleResultStatus status) override {
        Codes codes;
        std::vector<float> hpRates;
        for (const auto& unit : playView.CharaList->GetArmies()) {
            codes.push_back(CodeOf(*unit));
            hpRates.push_back(HpRateOf(*unit));
            Engine::Log::Debug(
                Engine::Format("DungeonSendBattleResult: {0}, {1}", codes.back(), hpRates.back()));
        }
        const auto& start = *PlayManageSingleton::Instance().DungeonBattleResultInfo->DungeonBattleStartData;
        Core::Library<CoreManager::BattleContents::DungeonManager>()->EndBattle(
            start.DungeonId, start.SquareNum, ToWinOrLose(status), codes, hpRates, EnemyHpGauges(),
            Receive<Result>([](const Result& result) {
                PlayManageSingleton::Instance().SetDungeonBattleResultInfo(result);
            }));
    }

    void HandleError(int32_t status) override {
        LeaveWithMessageFor(
            status, {{Status::DungeonExpired, MessageConstants::ErrMsg_DungeonExpired},
                     {Status::NotFoundDungeonSessionData, MessageConstants::BattleSessionDataMessage}});
    }
};

class RaidResultHandler : public BattleResultHandlerBase {
public:
    using BattleResultHandlerBase::BattleResultHandlerBase;

    void TransferResultScene(BattleResultStatus status) override {
        if (status == BattleResultStatus::RETIRE) return Load(LoadSceneConst::RAID_TOP);
        Core::DataManager::Instance().SetData(Core::DataTransferKeys::RaidResultKey, resultResponse);
        Core::DataManager::Instance().SetData(Core::DataTransferKeys::RaidDeckKey, deckCharacters);
        Load(LoadSceneConst::RAID_RESULT);
    }

protected:
    using Result = Engine::Ptr<CoreManager::Raid::RaidBattleResultModel>;
    using Character = Engine::Ptr<const CoreManager::Character::CharacterMainMasterModel>;

    void Send(BattleResultStatus status) override {
        const BattleCharacterList::CharacterRefs enemies = playView.CharaList->GetAllEnemies();
        uint64_t damage = 0;
        if (status != BattleResultStatus::RETIRE)
            for (const CharacterRef& enemy : enemies) damage += enemy->CharaDamage->TotalDamage;

        deckCharacters.clear();
        std::vector<int32_t> ids;
        for (const auto& unit : playView.CharaList->GetArmies()) {
            deckCharacters.push_back(unit->CharaParam->BattleParameters.CharaMainModel->MainMaster);
            ids.push_back(deckCharacters.back()->CharacterId);
        }

        auto& raids = *Core::Library<CoreManager::Raid::RaidManager>();
        const auto& session = *raids.BattleSessionData; // in a raid, its IDs identify the boss
        const int32_t level =
            enemies.empty() ? 0 : enemies.front()->CharaParam->BattleParameters.EnemyMainModel->Level;
        const CoreManager::Raid::RaidBossStage boss{
            .RaidId = session.BattleId, .Stage = session.QuestId, .Level = level, .Loop = session.DeckId};
        raids.EndRaidBossBattle(
            damage, boss, ids, status,
            [this, view = Engine::Ref(playView)](const Result& result) {
                if (!view) return;
                resultResponse = result;
                OnSuccess();
            },
            [this, view = Engine::Ref(playView)](int32_t failure) {
                if (view) HandleError(failure);
            });
    }

    void HandleError(int32_t status) override {
        LeaveWithMessageFor(status, {{Status::DeadRaidBoss, MessageConstants::RaidBossAlreadyDefeated},
                                     {Status::NoActiveRaidBoss, MessageConstants::RaidBossNotActive},
                                     {Status::InvalidRaidBattleFlow, MessageConstants::RaidBossInvalidFlow},
                                     {Status::AggregatingRaidBattleRanking,
                                      MessageConstants::ErrMsg_AggregatingPlayerBattleRanking}});
    }

private:
    Result resultResponse;
    std::vector<Character> deckCharacters;
};

} // namespace

Engine::Ptr<IBattleResultHandler> ResultHandlerFactory::CreateResultHandler(Core::BattleTypeState battleType,
                                                                            BattlePlayView& playView) {
    switch (battleType) {
    case Core::BattleTypeState::PVPChara:
        return Engine::MakePtr<PvpResultHandler>(playView);
    case Core::BattleTypeState::Dungeon:
        return Engine::MakePtr<DungeonResultHandler>(playView);
    case Core::BattleTypeState::RaidBoss:
        return Engine::MakePtr<RaidResultHandler>(playView);
    case Core::BattleTypeState::BossBattle:
        return Engine::MakePtr<BossBattleResultHandler>(playView);
    default:
        return Engine::MakePtr<BattleResultHandler>(playView);
    }
}

} // namespace Gui::Battle
