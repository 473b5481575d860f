#include "startup/GameInitManager.h"

#include "battle/session/BattleManager.h"
#include "battle/session/BossBattleManager.h"
#include "engine/Log.h"
#include "features/adventure/AdventureManager.h"
#include "features/advertising/AdvertisingManager.h"
#include "features/banner/BannerManager.h"
#include "features/battleContents/BattleContentsManager.h"
#include "features/battlePass/BattlePassManager.h"
#include "features/campaign/CampaignManager.h"
#include "features/character/CharacterManager.h"
#include "features/chat/ChatManager.h"
#include "features/deck/DeckManager.h"
#include "features/dungeon/DungeonManager.h"
#include "features/enemy/EnemyManager.h"
#include "features/equipment/EquipmentManager.h"
#include "features/expedition/ExpeditionManager.h"
#include "features/friend/FriendManager.h"
#include "features/gacha/GachaManager.h"
#include "features/item/ItemManager.h"
#include "features/loginBonus/LoginBonusManager.h"
#include "features/mission/MissionManager.h"
#include "features/ngWord/NgWordManager.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/present/PresentManager.h"
#include "features/quest/QuestManager.h"
#include "features/raid/RaidManager.h"
#include "features/shop/ShopManager.h"
#include "features/skill/SkillManager.h"
#include "features/tips/TipsManager.h"
#include "features/town/TownManager.h"
#include "features/tutorial/TutorialManager.h"
#include "features/vote/VoteManager.h"
#include "framework/GameConfig.h"
#include "framework/LibraryManager.h"
#include "network/errors/ErrorManager.h"
#include "player/UserManager.h"
#include "player/account/AccountIntegrationManager.h"
#include "player/account/AccountTransferManager.h"
#include "startup/QuitManager.h"

namespace Gui {
namespace {

template <class T> void Regist() {
    Core::LibraryManager::Instance().Regist(Engine::MakePtr<T>());
}

} // namespace

// UserManager must sign in before the other managers request player data, and PresentManager must come before
// LoginBonusManager, as login bonuses go into the present box.
void GameInitManager::RegistLibraries() {
    Engine::Log::Warning("<color=yellow>RegistLibraries</color>");
    Regist<Core::Network::ErrorManager>();
    Regist<QuitManager>();
    Regist<Core::GameConfig>();
    Regist<CoreManager::User::UserManager>();
    Regist<CoreManager::Skill::SkillManager>();
    Regist<CoreManager::Character::CharacterManager>();
    Regist<CoreManager::Equipment::EquipmentManager>();
    Regist<CoreManager::Expedition::ExpeditionManager>();
    Regist<CoreManager::Enemy::EnemyManager>();
    Regist<CoreManager::Deck::DeckManager>();
    Regist<CoreManager::Item::ItemManager>();
    Regist<CoreManager::Shop::ShopManager>();
    Regist<CoreManager::Town::TownManager>();
    Regist<CoreManager::Adventure::AdventureManager>();
    Regist<CoreManager::Quest::QuestManager>();
    Regist<CoreManager::Present::PresentManager>();
    Regist<CoreManager::LoginBonus::LoginBonusManager>();
    Regist<CoreManager::Mission::MissionManager>();
    Regist<CoreManager::Friend::FriendManager>();
    Regist<CoreManager::Campaign::CampaignManager>();
    Regist<CoreManager::Gacha::GachaManager>();
    Regist<CoreManager::Battle::BattleManager>();
    Regist<CoreManager::BattleContents::BattleContentsManager>();
    Regist<CoreManager::BossBattle::BossBattleManager>();
    Regist<CoreManager::Raid::RaidManager>();
    Regist<CoreManager::PlayerBattle::PlayerBattleManager>();
    Regist<CoreManager::BattleContents::DungeonManager>();
    Regist<CoreManager::BattlePass::BattlePassManager>();
    Regist<CoreManager::Chat::ChatManager>();
    Regist<CoreManager::Banner::BannerManager>();
    Regist<CoreManager::NgWord::NgWordManager>();
    Regist<CoreManager::Tips::TipsManager>();
    Regist<CoreManager::Tutorial::TutorialManager>();
    Regist<CoreManager::Account::AccountTransferManager>();
    Regist<CoreManager::Account::AccountIntegrationManager>();
    Regist<CoreManager::Vote::VoteManager>();
    Regist<CoreManager::Advertising::AdvertisingManager>();
}

} // namespace Gui
