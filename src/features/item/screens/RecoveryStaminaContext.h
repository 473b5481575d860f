#pragma once

#include "framework/GameBaseContext.h"
#include "scenes/Screens.h"

namespace Gui::RecoveryStamina {

// The window that refills stamina for crystals. It opens over the current screen and unloads itself when
// closed. The callback runs after a refill:
//
//     RecoveryStaminaContext::Open(MoveScenePoint::Quest, [this] { UpdateStamina(); });
class RecoveryStaminaContext : public Core::GameBaseContext<RecoveryStaminaContext> {
    COMPONENT(RecoveryStaminaContext)
public:
    static void Open(const ScreenName& from, Callback recovered = {});
    static void UnloadScene();
    static void OfferShop(); // if there are too few crystals; the shop replaces this window
};

} // namespace Gui::RecoveryStamina
