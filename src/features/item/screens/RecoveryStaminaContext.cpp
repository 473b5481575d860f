#include "features/item/screens/RecoveryStaminaContext.h"

#include "engine/stage/SceneObject.h"
#include "features/item/screens/RecoveryStaminaView.h"
#include "features/shop/widgets/CrystalShortage.h"
#include "framework/EventSystemUtils.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"

namespace Gui::RecoveryStamina {

COMPONENT_TYPE(RecoveryStaminaContext, Core::BaseBehaviour);

void RecoveryStaminaContext::Open(const ScreenName& from, Callback recovered) {
    // The callback holds the lock, so input stays blocked until the window opens.
    LoadSceneHelper::Instance()->LoadScene(
        LoadSceneConst::RECOVERY_STAMINA, SceneLoadType::LoadAsync, SceneLoadModel::Additive,
        [recovered = std::move(recovered), input = InputLock::Take()] {
            const auto context = Instance();
            if (!context) return;
            const auto view = context->Host().GetComponentBelow<RecoveryStaminaView>(/*withHidden=*/true);
            view->OpenStaminaWindow(recovered);
        });
    // The screen to return to. Set last, as LoadScene deletes the entry.
    LoadSceneHelper::Instance()->openers[LoadSceneConst::RECOVERY_STAMINA] = from.Scene;
}

void RecoveryStaminaContext::UnloadScene() {
    LoadSceneHelper::Instance()->UnloadScene(LoadSceneConst::RECOVERY_STAMINA);
}

void RecoveryStaminaContext::OfferShop() {
    CrystalShortage::OfferShop(Screens::OpenedFrom(LoadSceneConst::RECOVERY_STAMINA), UnloadScene);
}

} // namespace Gui::RecoveryStamina
