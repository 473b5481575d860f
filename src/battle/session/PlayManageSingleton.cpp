#include "battle/session/PlayManageSingleton.h"

#include "battle/records/BattleReinforcementUserModel.h"
#include "battle/records/BattleSessionModel.h"
#include "battle/records/BossBattleRecords.h"
#include "battle/session/CharacterStorage.h"
#include "engine/data/DataError.h"
#include "features/deck/DeckModel.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "features/enemy/records/EnemyCharacterModel.h"
#include "features/playerBattle/records/PlayerBattleStartModel.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "player/LevelProgress.h"
#include "player/UserManager.h"

#include <algorithm>

namespace Gui::Battle {

using Core::BattleTypeState;
using CoreManager::PlayerBattle::PlayerBattleRuleType;
using Engine::MakePtr;
using Engine::Ptr;

bool PlayManageSingleton::Is(BattleTypeState type) const {
    return BattleDataModelInfo->BattleType == type;
}
bool PlayManageSingleton::IsPvp() const {
    return Is(BattleTypeState::PVPChara);
}
bool PlayManageSingleton::IsRoundBattle() const {
    return IsPvp() && BattleDataModelInfo->PlayerBattleRuleType == PlayerBattleRuleType::ROUND_BATTLE;
}
bool PlayManageSingleton::IsRankBattle() const {
    return IsPvp() && BattleDataModelInfo->PlayerBattleRuleType == PlayerBattleRuleType::RANK_BATTLE;
}
bool PlayManageSingleton::IsRaidBattle() const {
    return Is(BattleTypeState::RaidBoss);
}
bool PlayManageSingleton::IsDungeon() const {
    return Is(BattleTypeState::Dungeon);
}
bool PlayManageSingleton::IsEventBossBattle() const {
    return Is(BattleTypeState::BossBattle);
}
bool PlayManageSingleton::IsMockBattle() const {
    return BattleDataModelInfo->questId == 0;
}

void PlayManageSingleton::BeginBattle(BattleTypeState type) {
    BattleResultStatus = Core::BattleResultStatus::UNSPECIFIED;
    BattleDataModelInfo = MakePtr<BattleDataModel>();
    BattleDataModelInfo->BattleType = type;
    BattleProgressInfo = MakePtr<BattleProgressBuilder>();
}

void PlayManageSingleton::SetDecks(const CoreManager::Battle::BattleSessionModel& session) {
    BattleDataModel& data = *BattleDataModelInfo;
    data.battleMainDeck = CharacterStorage::CreateMainDeckModel(*session.Deck);
    data.battleSupDeck = CharacterStorage::CreateSupDeckModel(session.ReinforcementUsers);
    data.FriendList = CharacterStorage::CreateFriend(session.ReinforcementUsers);
}

void PlayManageSingleton::SetInGamePlayInfo(const CoreManager::Battle::BattleSessionModel& session) {
    if (session.EnemyDecks.empty()) throw Engine::DataError("the battle has no enemies");
    BeginBattle(session.BattleType);
    BattleResultInfo = MakePtr<CoreManager::Battle::BattleResultModel>();
    BattleDataModel& data = *BattleDataModelInfo;
    data.battleId = session.BattleId;
    data.questId = session.QuestId;
    data.BattleTime = session.BattleTime;
    SetDecks(session);
    const bool isQuest = Is(BattleTypeState::Normal) || Is(BattleTypeState::Tutorial);
    if (isQuest || IsRaidBattle() || IsEventBossBattle()) {
        data.battleBg = session.BattleBg;
        data.EnemyDecks = session.EnemyDecks;
    }
}

void PlayManageSingleton::SetPVPInGamePlayInfo(
    const CoreManager::PlayerBattle::PlayerBattleStartModel& start) {
    BeginBattle(BattleTypeState::PVPChara);
    BattlePVPResultInfo = MakePtr<CoreManager::PlayerBattle::PlayerBattleEndModel>();
    BattleDataModel& data = *BattleDataModelInfo;
    data.PlayerBattleRuleType = start.RuleType;
    data.PlayerRankType = start.PlayerRankType;
    data.EnemyRankType = start.EnemyRankType;
    data.battleBg = start.BattleBg;
    data.battleId = start.BattleBg; // player battles have no id of their own
    data.questId = start.PlayerBattleAreaId;
    data.BattleTime = start.BattleTime;
    data.LeaderCharacterId = start.ArmyPlayerUser->LeaderCharacterId;
    data.EnemyLeaderCharacterId = start.EnemyPlayerUser->LeaderCharacterId;
    data.battleMainDeck = CharacterStorage::CreatePVPDeckModel(*start.ArmyPlayerUser);
    data.battlePVPEnemyDeck = CharacterStorage::CreatePVPDeckModel(*start.EnemyPlayerUser);
}

void PlayManageSingleton::SetRaidInGamePlayInfo(const CoreManager::Battle::BattleSessionModel& session) {
    BeginBattle(BattleTypeState::RaidBoss);
    BattleResultInfo = MakePtr<CoreManager::Battle::BattleResultModel>();
    BattleDataModel& data = *BattleDataModelInfo;
    data.battleId = session.BattleId;
    data.battleBg = session.BattleBg;
    data.questId = session.QuestId;
    data.BattleTime = session.BattleTime;
    SetDecks(session);
    data.EnemyDecks = session.EnemyDecks;
}

void PlayManageSingleton::SetDungeonInGamePlayInfo(const CoreManager::Battle::BattleSessionModel& session) {
    if (session.EnemyDecks.empty()) throw Engine::DataError("the battle has no enemies");
    const auto& start = session.DungeonBattleStartData;
    BeginBattle(start->BattleType);
    DungeonBattleResultInfo = MakePtr<CoreManager::BattleContents::DungeonBattleResultModel>();
    DungeonBattleResultInfo->DungeonBattleStartData = start;
    BattleDataModel& data = *BattleDataModelInfo;
    data.battleBg = start->BattleBg;
    data.BattleTime = start->BattleTime;
    data.battleId = session.BattleId;
    SetDecks(session);
    data.EnemyDecks = session.EnemyDecks;

    // Characters that aren't listed are unhurt.
    const auto& wounded = start->DungeonData->UserDungeon->DungeonCharacters;
    for (const auto& member : session.Deck->DeckCharacters) {
        if (!member->Character) continue;
        const auto found = std::ranges::find_if(wounded, [&](const auto& character) {
            return character->CharacterId == member->Character->MasterId;
        });
        data.BattleCharacterRemainHpRates[member->Character->ObjectCd] =
            found == wounded.end() ? 1.f : static_cast<float>((*found)->HpGauge);
    }
}

void PlayManageSingleton::SetBattleResultInfo(Ptr<CoreManager::Battle::BattleResultModel> resultInfo) {
    BattleResultInfo = std::move(resultInfo);
}
void PlayManageSingleton::SetBossBattleResultInfo(
    Ptr<CoreManager::BossBattle::BossBattleResultModel> resultInfo) {
    BattleResultInfo = resultInfo->BattleResult;
    BossBattleResultInfo = std::move(resultInfo);
}
void PlayManageSingleton::SetBattlePVPResultInfo(
    Ptr<CoreManager::PlayerBattle::PlayerBattleEndModel> resultInfo) {
    BattlePVPResultInfo = std::move(resultInfo);
}
void PlayManageSingleton::SetDungeonBattleResultInfo(
    Ptr<CoreManager::BattleContents::DungeonBattleResultModel> resultInfo) {
    DungeonBattleResultInfo = std::move(resultInfo);
}

// Despite its name, also records the player's level before the battle.
CoreManager::User::PlayerModel& PlayManageSingleton::GetBattlePlayerInfo(bool isGetNew) {
    if (m_player && !isGetNew) return *m_player;
    m_player = &CoreManager::User::Player();
    const auto& user = *m_player->UserInfo;
    m_beforeAmount = CoreManager::User::LevelProgress::Of(user).Fraction;
    m_beforeLevel = user.Level;
    return *m_player;
}

float PlayManageSingleton::GetStartBattleCharacterRemainHpRate(
    const CoreManager::Character::UserCharacterModel& character) const {
    if (!IsDungeon()) return 1;
    const auto& rates = BattleDataModelInfo->BattleCharacterRemainHpRates;
    const auto found = rates.find(character.ObjectCd);
    return found == rates.end() ? 1 : found->second;
}

float PlayManageSingleton::GetStartBattleEnemyRemainHpRate(
    const CoreManager::Enemy::EnemyCharacterModel& enemy) const {
    const bool keepsDamage = IsDungeon() || IsRaidBattle() || IsEventBossBattle();
    return keepsDamage ? enemy.GetHpGauge(/*mag=*/0) : 1;
}

float PlayManageSingleton::GetDefaultCameraSize() const {
    return IsRaidBattle() ? 5.5f : 4.f;
}
Engine::Vector3 PlayManageSingleton::GetBackgroundScale() const {
    return IsRaidBattle() ? Engine::Vector3{1.2f, 1.2f, 1} : Engine::Vector3{1, 1, 1};
}

} // namespace Gui::Battle
