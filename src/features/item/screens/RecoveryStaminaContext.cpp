#include "features/item/screens/RecoveryStaminaContext.h"

#include "engine/stage/SceneObject.h"
#include "features/item/screens/RecoveryStaminaView.h"
#include "features/shop/records/ShopTypes.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/Screens.h"

namespace Gui::RecoveryStamina {

COMPONENT_TYPE(RecoveryStaminaContext, Core::BaseBehaviour);

void RecoveryStaminaContext::Open(Callback recovered) {
    LoadSceneHelper::Instance()->LoadScene(
        LoadSceneConst::RECOVERY_STAMINA, SceneLoadType::LoadAsync, SceneLoadModel::Additive,
        [recovered = std::move(recovered)] {
            if (const auto context = Instance())
                context->Host().GetComponentBelow<RecoveryStaminaView>(true)->OpenStaminaWindow(recovered);
        });
}

void RecoveryStaminaContext::UnloadScene() {
    LoadSceneHelper::Instance()->UnloadScene(LoadSceneConst::RECOVERY_STAMINA);
}

void RecoveryStaminaContext::GotoShop() {
    Core::DataManager::Instance().SetData(Core::DataTransferKeys::QuestToShopViewKey,
                                          CoreManager::Shop::ShopCategory::PurchaseGem);
    UnloadScene();
    Screens::Open(MoveScenePoint::Shop, MoveScenePoint::Quest);
}

} // namespace Gui::RecoveryStamina
