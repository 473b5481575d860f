#pragma once

#include "engine/Ptr.h"
#include "records/BattleResultStatus.h"
#include "records/BattleTypeState.h"

#include <functional>

namespace Gui::Battle {

class BattlePlayView;

// Tells the server how a battle of its type went, and leads to the scene that follows.
class IBattleResultHandler {
public:
    using Callback = std::function<void()>;

    virtual ~IBattleResultHandler() = default;

    // onSuccess comes once the server has taken the result. When it didn't come through, the player is asked
    // and may send it again by the retry.
    virtual void SendResult(Core::BattleResultStatus status, Callback onSuccess, Callback retryAction) = 0;
    virtual void TransferResultScene(Core::BattleResultStatus status) = 0;
};

struct ResultHandlerFactory {
    static Engine::Ptr<IBattleResultHandler> CreateResultHandler(Core::BattleTypeState battleType,
                                                                 BattlePlayView& playView);
};

} // namespace Gui::Battle
