#pragma once

#include "battle/flow/BattlePlayView.h"
#include "battle/flow/results/IBattleResultHandler.h"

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

    // Gathered anew for each try.
    virtual void Send(Core::BattleResultStatus status) = 0;
    // For what the server has refused; asks whether to send it again.
    virtual void HandleError(int32_t status);

    // The server's answer, as the managers hand it over: kept, unless it is a failure or the battle is gone.
    template <class Result> auto Receive(std::function<void(const Result&)> keep) {
        return [this, view = Engine::Ref(playView), keep](int32_t status, const Result& result) {
            if (!view) return;
            if (status != 1000) return HandleError(status);
            keep(result);
            OnSuccess();
        };
    }
    void OnSuccess() const {
        if (onSuccessAction) onSuccessAction();
    }

    // What requests tell of the units
    Codes AliveArmyCodes() const;
    Codes EnemyHpGauges() const; // "wave:place:what is left"
    static std::string CodeOf(const CharacterBase& unit);
    static float HpRateOf(const CharacterBase& unit);
    static std::string PlainText(float rate);
    static Core::BattleResultStatus WonOrLost(Core::BattleResultStatus status);

    void Load(const char* scene) const;
    // After these statuses the battle counts for nothing: the player hears why, and one button leads back to
    // where such battles begin.
    using Farewells = std::initializer_list<std::pair<int32_t, const char*>>;
    void TellAndLeaveAt(int32_t status, Farewells farewells);

    BattlePlayView& playView;

private:
    Callback onSuccessAction;
    Callback retrySendResult;
};

} // namespace Gui::Battle
