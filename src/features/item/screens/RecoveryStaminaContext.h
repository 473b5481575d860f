#pragma once

#include "framework/GameBaseContext.h"

namespace Gui::RecoveryStamina {

// The window that refills stamina for crystals. It stands over the screen that asks for it and goes with its
// last answer:
//
//     RecoveryStaminaContext::Open([this] { UpdateStamina(); }); // once it is refilled
class RecoveryStaminaContext : public Core::GameBaseContext<RecoveryStaminaContext> {
    COMPONENT(RecoveryStaminaContext)
public:
    static void Open(Callback recovered);
    static void UnloadScene();
    static void GotoShop(); // where crystals are sold; the quests wait behind it
};

} // namespace Gui::RecoveryStamina
