#include "features/playerBattle/screens/PvpCommand.h"

#include "bundles/AssetbundleHelper.h"
#include "features/barrack/preview/CharacterPreviewContext.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/home/screens/HomeContext.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "features/playerBattle/screens/PvpView.h"
#include "features/shop/records/ShopTypes.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "scenes/LoadSceneHelper.h"
#include "ui/AlertPopupManager.h"
#include "ui/messages/CommonMessages.h"
#include "ui/messages/QuestMessages.h"
#include "ui/sound/SoundManager.h"

namespace Gui::Pvp {

using Core::DataManager;
using Core::DataTransferKeys;

void PvpCommand::GotoBattle() {
    if (HomeCommand* home = HomeContext::Command()) home->UnloadViewAndAssets();
    AssetbundleHelper::Instance()->StopAllAssetLoadRoutine();
    AssetbundleHelper::Instance()->UnloadAssetWithIgnoreAsset();
    Core::Sound::SoundManager::Instance()->UnloadAllSound();
    LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::PLAYER_BATTLE, SceneLoadType::LoadAsync,
                                           SceneLoadModel::Single);
}

void PvpCommand::GotoExchange(int32_t shopId) {
    DataManager::Instance().SetData(DataTransferKeys::KeyExchangeShopId, shopId);
    Screens::Open(MoveScenePoint::Exchange, MoveScenePoint::Pvp);
}
void PvpCommand::GotoPresent() {
    Screens::Open(MoveScenePoint::Present, MoveScenePoint::Pvp);
}
void PvpCommand::GotoSellCharacter() {
    Barrack::BarrackContext::OpenPage(MoveScenePoint::Pvp,
                                      [] { Barrack::BarrackContext::View().OpenSellCharacterView(); });
}
void PvpCommand::GotoSellEquipment() {
    Blacksmith::BlacksmithContext::OpenSell(MoveScenePoint::Pvp);
}
void PvpCommand::GotoShop() {
    DataManager::Instance().SetData(DataTransferKeys::PvpToShopViewKey,
                                    CoreManager::Shop::ShopCategory::ConsumeGem);
    Screens::Open(MoveScenePoint::Shop, MoveScenePoint::Pvp);
}

void PvpCommand::GotoCharacterEquipment(
    const Engine::Ptr<CoreManager::Character::UserCharacterModel>& character) {
    Barrack::BarrackContext::OpenPage(MoveScenePoint::Pvp, [character] {
        Barrack::BarrackContext::View().OpenEquipmentOf(character, [](const auto& last) {
            Barrack::BarrackContext::Return([last] { PvpContext::View().BackFromCharacterEquipment(last); });
        });
    });
}

void PvpCommand::GotoCharacterPreview(int32_t characterId) {
    constexpr int32_t level = 1, limitBreaks = 0;
    Barrack::CharacterPreviewContext::OpenCharacterPreview(
        MoveScenePoint::Pvp, Core::Library<CoreManager::Character::CharacterManager>()->GetPreviewCharacter(
                                 characterId, level, limitBreaks));
}

bool PvpCommand::TellOfFullBoxes() {
    using namespace MessageConstants;
    const auto users = Core::Library<CoreManager::User::UserManager>();
    const auto ask = [](const char* message, const char* sell, void (*goSelling)()) {
        AlertPopupManager::Instance()->OpenAlertPopup(PopupType::ThreeButton, message, "", sell, goSelling,
                                                      Button_Back, {}, Button_Shop, &PvpCommand::GotoShop);
    };
    if (users->IsOverLimitCharacter())
        ask(OverCharacterLimitCount, Button_SellCharacter, &PvpCommand::GotoSellCharacter);
    else if (users->IsOverLimitEquipment())
        ask(OverEquipmentLimitCount, Button_SellEquipment, &PvpCommand::GotoSellEquipment);
    else
        return false;
    return true;
}

} // namespace Gui::Pvp
