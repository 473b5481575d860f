#pragma once

#include "framework/GameBaseContext.h"
#include "scenes/Screens.h"

namespace Gui::RecoveryStamina {

// The window that refills stamina for crystals. It stands over the screen that asks for it and goes with its
// last answer:
//
//     RecoveryStaminaContext::Open(MoveScenePoint::Quest, [this] { UpdateStamina(); }); // once it is
//     refilled
class RecoveryStaminaContext : public Core::GameBaseContext<RecoveryStaminaContext> {
    COMPONENT(RecoveryStaminaContext)
public:
    static void Open(const ScreenName& from, Callback recovered = {});
    static void UnloadScene();
    static void OfferShop(); // too few crystals; the screen below waits behind the shop
};

} // namespace Gui::RecoveryStamina
