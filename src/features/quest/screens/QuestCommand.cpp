#include "features/quest/screens/QuestCommand.h"

#include "battle/session/WayToBattle.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/item/screens/RecoveryStaminaContext.h"
#include "features/shop/screens/exchange/ExchangeContext.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "scenes/Screens.h"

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
    Battle::WayToBattle::Go();
}

void QuestCommand::GotoCharacterEquipment(
    const Engine::Ptr<CoreManager::Character::UserCharacterModel>& character) {
    Barrack::BarrackContext::OpenPage(MoveScenePoint::Quest, [character] {
        Barrack::BarrackContext::View().OpenCharacterEquipment(MoveScenePoint::QuestDeckSelect, character);
    });
}
void QuestCommand::GotoLevelupEquipment() {
    Blacksmith::BlacksmithContext::OpenLevelupList(MoveScenePoint::Quest);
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
