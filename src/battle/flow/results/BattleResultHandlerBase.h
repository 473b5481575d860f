#pragma once

#include "battle/flow/BattlePlayView.h"
#include "battle/flow/results/IBattleResultHandler.h"
#include "network/errors/ServiceResultStatus.h"

#include <string>
#include <vector>

namespace Gui::Battle {

class BattleResultHandlerBase : public IBattleResultHandler {
public:
    explicit BattleResultHandlerBase(BattlePlayView& view) : playView(view) {}

    void SendResult(Core::BattleResultStatus status, Callback onSuccess, Callback retryAction) final;
    void TransferResultScene(Core::BattleResultStatus status) override;

protected:
    using Codes = std::vector<std::string>;

    // Collects and sends the result; called again for each retry.
    virtual void Send(Core::BattleResultStatus status) = 0;
    // Handles a refusal by the server. By default, asks the player whether to send the result again.
    virtual void HandleError(int32_t status);

    // Returns the callback for a manager's request. It keeps the result, or handles the error; if the battle
    // no longer exists, it does nothing.
    template <class Result> auto Receive(std::function<void(const Result&)> keep) {
        return [this, view = Engine::Ref(playView), keep](int32_t status, const Result& result) {
            if (!view) return;
            if (status != Core::Network::ServiceResultStatus::Success) return HandleError(status);
            keep(result);
            OnSuccess();
        };
    }
    void OnSuccess() const {
        if (onSuccessAction) onSuccessAction();
    }

    // Data about the units for the requests
    Codes AliveArmyCodes() const;
    Codes EnemyHpGauges() const; // "wave:place:remaining HP", HP from 0 to 1
    static std::string CodeOf(const CharacterBase& unit);
    static float HpRateOf(const CharacterBase& unit);
    static std::string DecimalText(float rate);
    static Core::BattleResultStatus ToWinOrLose(Core::BattleResultStatus status);

    void Load(const char* scene) const;
    // After the listed statuses, the battle doesn't count. A message tells the player why, and its button
    // leads back to the scene where this type of battle starts.
    using ExitMessages = std::initializer_list<std::pair<int32_t, const char*>>;
    void LeaveWithMessageFor(int32_t status, ExitMessages messages);

    BattlePlayView& playView;

private:
    Callback onSuccessAction;
    Callback retrySendResult;
};

} // namespace Gui::Battle
