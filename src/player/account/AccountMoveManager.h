#pragma once

#include "framework/JsonUtils.h"
#include "player/GameBaseManager.h"
#include "player/account/AccountMoveService.h"

namespace CoreManager::Account {

// The base for moving accounts between phones and between platforms. Replaces the device's credentials with
// those of the moved account.
class AccountMoveManager : public Application::GameBaseManager {
public:
    using Callback = std::function<void(int32_t status)>;
    template <class Record> using RecordCallback =
        std::function<void(int32_t status, const Engine::Ptr<Record>& record)>;

    static bool IsNetworkReachability();

    // Between the execute and finalize steps, requests are signed as the moved account, and IsReadyToFinalize
    // is true: a retry then only repeats the last step. CancelMove returns to the device's own credentials.
    static bool IsReadyToFinalize();
    static void CancelMove();

protected:
    static void NetWorkNotReachablePopup();
    static void LogStep(const char* step, int32_t status, const Engine::Json& reply);

    template <class Record> static Engine::Ptr<Record> Read(const Engine::Json& reply) {
        return reply ? Core::JsonUtils::ParseJsonObject<Record>(reply) : nullptr;
    }

    // Signs all further requests as the moved account.
    void FinishExecute(const Engine::Json& reply, const Callback& callback);
    // Makes the moved account the device's own. When offline, only shows a message, and the step can be
    // repeated. After any other error, the move must start over.
    void Finalize(const AccountMoveService& service, Callback callback);
};

} // namespace CoreManager::Account
