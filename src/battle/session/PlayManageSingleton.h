#pragma once

#include "battle/records/BattleDataModel.h"
#include "battle/records/BattleProgressBuilder.h"
#include "engine/Math.h"
#include "framework/ScriptableSingleton.h"
#include "records/BattleResultStatus.h"

namespace CoreManager {
namespace Battle {
struct BattleResultModel;
struct BattleSessionModel;
} // namespace Battle
namespace BattleContents {
struct DungeonBattleResultModel;
}
namespace BossBattle {
struct BossBattleResultModel;
}
namespace Character {
struct UserCharacterModel;
}
namespace Enemy {
struct EnemyCharacterModel;
}
namespace PlayerBattle {
struct PlayerBattleEndModel;
struct PlayerBattleStartModel;
} // namespace PlayerBattle
namespace User {
struct PlayerModel;
}
} // namespace CoreManager

namespace Gui::Battle {

// Passes a battle's data from the screen that starts it to the battle scene, and its result on to the result
// scene. It holds one battle at a time; setting up the next one replaces it.
class PlayManageSingleton : public Core::ScriptableSingleton<PlayManageSingleton> {
public:
    Engine::Ptr<BattleDataModel> BattleDataModelInfo;
    Engine::Ptr<BattleProgressBuilder> BattleProgressInfo;

    // The results, one for each kind of battle. Each stays until another battle replaces it.
    Engine::Ptr<CoreManager::Battle::BattleResultModel> BattleResultInfo;
    Engine::Ptr<CoreManager::BossBattle::BossBattleResultModel> BossBattleResultInfo;
    Engine::Ptr<CoreManager::PlayerBattle::PlayerBattleEndModel> BattlePVPResultInfo;
    Engine::Ptr<CoreManager::BattleContents::DungeonBattleResultModel> DungeonBattleResultInfo;
    Core::BattleResultStatus BattleResultStatus = Core::BattleResultStatus::UNSPECIFIED;

    // The player's level when the battle began, and how full its gauge was.
    float BeforeAmount() const { return m_beforeAmount; }
    int32_t BeforeLevel() const { return m_beforeLevel; }

    bool IsPvp() const;
    bool IsRoundBattle() const;
    bool IsRankBattle() const;
    bool IsRaidBattle() const;
    bool IsDungeon() const;
    bool IsEventBossBattle() const;
    bool IsMockBattle() const; // a practice battle; only valid for player battles

    // Set up a new battle: quest or event boss, player battle, raid, labyrinth.
    void SetInGamePlayInfo(const CoreManager::Battle::BattleSessionModel& dataModel);
    void SetPVPInGamePlayInfo(const CoreManager::PlayerBattle::PlayerBattleStartModel& dataModel);
    void SetRaidInGamePlayInfo(const CoreManager::Battle::BattleSessionModel& dataModel);
    void SetDungeonInGamePlayInfo(const CoreManager::Battle::BattleSessionModel& dataModel);

    void SetBattleResultInfo(Engine::Ptr<CoreManager::Battle::BattleResultModel> resultInfo);
    void SetBossBattleResultInfo(Engine::Ptr<CoreManager::BossBattle::BossBattleResultModel> resultInfo);
    void SetBattlePVPResultInfo(Engine::Ptr<CoreManager::PlayerBattle::PlayerBattleEndModel> resultInfo);
    void
    SetDungeonBattleResultInfo(Engine::Ptr<CoreManager::BattleContents::DungeonBattleResultModel> resultInfo);

    // Returns the signed-in player. The first call, and any call with isGetNew, also updates BeforeLevel and
    // BeforeAmount.
    CoreManager::User::PlayerModel& GetBattlePlayerInfo(bool isGetNew);

    // Return the share of its HP with which a unit enters the battle, 0 to 1.
    float
    GetStartBattleCharacterRemainHpRate(const CoreManager::Character::UserCharacterModel& character) const;
    float GetStartBattleEnemyRemainHpRate(const CoreManager::Enemy::EnemyCharacterModel& enemy) const;

    float GetDefaultCameraSize() const;
    Engine::Vector3 GetBackgroundScale() const;

private:
    bool Is(Core::BattleTypeState type) const;
    void BeginBattle(Core::BattleTypeState type);
    void SetDecks(const CoreManager::Battle::BattleSessionModel& session);

    CoreManager::User::PlayerModel* m_player = nullptr; // owned by UserManager
    float m_beforeAmount = 0;
    int32_t m_beforeLevel = 0;
};

} // namespace Gui::Battle
