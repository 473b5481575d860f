#include "startup/EndOfPlay.h"

#include "engine/time/Clock.h"
#include "features/adventure/AdvUtils.h"
#include "features/advertising/AdRewardManager.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "features/shop/store/IAPManager.h"
#include "features/shop/store/PracticeStoreWindow.h"
#include "features/shop/widgets/TransactionConfirmPopup.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/EventSystemUtils.h"
#include "framework/TaskManager.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadingViewManager.h"
#include "startup/ApplicationManager.h"
#include "startup/ErrorCanvasmanager.h"
#include "ui/AlertPopupManager.h"

namespace Gui {
namespace {

// Removes the values left for screens that didn't open. The rest of the blackboard stays.
void ClearValuesForUnopenedScreens() {
    using Keys = Core::DataTransferKeys;
    Core::DataManager::Instance().RemoveData(
        Keys::HomeToQuestViewKey, Keys::BarrackToQuestKey, Keys::HomeToShopViewKey,
        Keys::OpenShopPurchaseTabKey, Keys::KeyExchangeShopDataStore, Keys::KeyExchangeShopId,
        Keys::KeyFriendTownProfile, Keys::KeyFriendTownProfileFromHome, Keys::HomeToBlacksmith,
        Keys::HomeToGacha, Keys::RegistKeyForGotoMission, Keys::RegistKeyForUnopenBarrackTop,
        Keys::RegistKeyTargetQuestId);
}

} // namespace

void EndPlay() {
    Engine::Clock::SetTimeScale(1); // a paused battle leaves it at 0, but the next scenes need game time
    Core::Sound::SoundManager::Instance()->StopAllSe(); // the jingle of a victory is looped
    ApplicationManager::Instance()->ResetAllManager();  // also cancels an unfinished account transfer
    MoveSceneHelper::Instance()->Uninitialize();
    Core::Task::TaskManager::Instance()->ClearTask();
    LoadingViewManager::Instance()->Reset();
    EventSystemUtils::Instance()->OpenAllLocks();
    ErrorCanvasmanager::Instance()->CloseErrorPopup();
    AlertPopupManager::Instance()->ClosePopup();
    TransactionConfirmPopup::Instance()->ClosePopup();
    CoreManager::Shop::IAPManager::Instance()->Reset();
    Shop::PracticeStoreWindow::Instance()->Close();
    AdRewardManager::Instance()->Stop();
    AdvUtils::Reset();
    FreeTipsUtility::CloseForce();
    ClearValuesForUnopenedScreens();
}

} // namespace Gui
