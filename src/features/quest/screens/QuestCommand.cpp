#include "features/quest/screens/QuestCommand.h"

#include "bundles/AssetbundleHelper.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/home/screens/HomeContext.h"
#include "features/item/screens/RecoveryStaminaContext.h"
#include "features/shop/screens/exchange/ExchangeContext.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/Screens.h"
#include "ui/sound/SoundManager.h"

namespace Gui::Quest {

using Core::DataManager;
using Core::DataTransferKeys;

namespace {

void Open(MoveScenePoint screen) {
    Screens::Open(screen, MoveScenePoint::Quest);
}

} // namespace

void QuestCommand::GotoBattle() {
    DataManager::Instance().SetData(DataTransferKeys::RegistKeyForMissionCheck, true);
    if (HomeCommand* home = HomeContext::Command()) home->UnloadViewAndAssets();
    AssetbundleHelper::Instance()->StopAllAssetLoadRoutine();
    AssetbundleHelper::Instance()->UnloadAssetWithIgnoreAsset();
    if (Core::LibraryManager::Instance()
            .GetLibrary<CoreManager::User::UserManager>()
            ->GetPlayer()
            .IsFinishedTutorial())
        Core::Sound::SoundManager::Instance()->UnloadAllSound();
    LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::BATTLE_LOAD, SceneLoadType::LoadAsync,
                                           SceneLoadModel::Single);
}

void QuestCommand::GotoCharacterEquipment(
    const Engine::Ptr<CoreManager::Character::UserCharacterModel>& character) {
    Barrack::BarrackContext::OpenPage(MoveScenePoint::Quest, [character] {
        Barrack::BarrackContext::View().OpenCharacterEquipment(MoveScenePoint::QuestDeckSelect, character);
    });
}
void QuestCommand::GotoSellCharacter() {
    Open(MoveScenePoint::BarrackCharacterList);
}
void QuestCommand::GotoSellEquipment() {
    Blacksmith::BlacksmithContext::OpenSell(MoveScenePoint::Quest);
}
void QuestCommand::GotoLevelupEquipment() {
    Blacksmith::BlacksmithContext::OpenLevelupList(MoveScenePoint::Quest);
}
void QuestCommand::GotoShop() {
    Shop::ShopContext::Open(MoveScenePoint::Quest, CoreManager::Shop::ShopCategory::ConsumeGem);
}
void QuestCommand::GotoPresent() {
    Open(MoveScenePoint::Present);
}

void QuestCommand::GotoExchange(int32_t shopId) {
    Shop::ExchangeContext::Open(MoveScenePoint::Quest, shopId);
}

void QuestCommand::GotoMission() {
    Open(MoveScenePoint::Mission);
}

void QuestCommand::GotoStaminaRecovery() {
    RecoveryStamina::RecoveryStaminaContext::Open(MoveScenePoint::Quest);
}

} // namespace Gui::Quest
