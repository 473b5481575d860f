#include "battle/session/BattleLauncher.h"

#include "bundles/AssetbundleHelper.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/equipment/smith/BlacksmithContext.h"
#include "features/home/screens/HomeContext.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadSceneHelper.h"
#include "texts/CommonMessages.h"
#include "texts/QuestMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Battle {
namespace {

CoreManager::User::UserManager& Users() {
    return *Core::Library<CoreManager::User::UserManager>();
}

void ShowFullBoxWarning(MoveScenePoint from, const char* message, const char* sellLabel,
                        std::function<void()> goSelling) {
    const auto goShopping = [from] {
        Shop::ShopContext::Open(from, CoreManager::Shop::ShopCategory::ConsumeGem);
    };
    AlertPopupManager::Instance()->OpenAlertPopup(PopupType::ThreeButton, message, /*title=*/"", sellLabel,
                                                  std::move(goSelling), MessageConstants::Button_Back,
                                                  /*noCallback=*/{}, MessageConstants::Button_Shop,
                                                  goShopping);
}

} // namespace

bool BattleLauncher::WarnIfBoxesFull(MoveScenePoint from, const std::function<void()>& afterSelling) {
    using namespace MessageConstants;
    if (Users().IsOverLimitCharacter()) {
        ShowFullBoxWarning(from, OverCharacterLimitCount, Button_SellCharacter, [from, afterSelling] {
            Barrack::BarrackContext::OpenRelease(from, afterSelling);
        });
        return true;
    }
    if (Users().IsOverLimitEquipment()) {
        ShowFullBoxWarning(from, OverEquipmentLimitCount, Button_SellEquipment, [from, afterSelling] {
            Blacksmith::BlacksmithContext::OpenSell(from, afterSelling);
        });
        return true;
    }
    return false;
}

void BattleLauncher::OpenBattleScene(const char* battleScene) {
    LoadSceneHelper::Instance()->LoadSceneWithLoading(battleScene, SceneLoadModel::Single, [] {
        Core::Sound::SoundManager& sounds = *Core::Sound::SoundManager::Instance();
        sounds.StopBgm();
        if (HomeCommand* home = HomeContext::Command()) home->UnloadViewAndAssets();
        AssetbundleHelper::Instance()->StopAllAssetLoadRoutine();
        AssetbundleHelper::Instance()->UnloadAssetWithIgnoreAsset();
        if (Users().GetPlayer().IsFinishedTutorial()) sounds.UnloadAllSound(); // the tutorial keeps its own
    });
}

} // namespace Gui::Battle
