#pragma once

#include "engine/Ptr.h"
#include "records/BattleResultStatus.h"
#include "records/BattleTypeState.h"

#include <functional>

namespace Gui::Battle {

class BattlePlayView;

// Reports the result of one type of battle to the server and opens the scene that follows.
class IBattleResultHandler {
public:
    using Callback = std::function<void()>;

    virtual ~IBattleResultHandler() = default;

    // Calls onSuccess once the server has accepted the result. If sending fails, the player is asked whether
    // to try again, which calls retryAction.
    virtual void SendResult(Core::BattleResultStatus status, Callback onSuccess, Callback retryAction) = 0;
    virtual void TransferResultScene(Core::BattleResultStatus status) = 0;
};

struct ResultHandlerFactory {
    static Engine::Ptr<IBattleResultHandler> CreateResultHandler(Core::BattleTypeState battleType,
                                                                 BattlePlayView& playView);
};

} // namespace Gui::Battle
