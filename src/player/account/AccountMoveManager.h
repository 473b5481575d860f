#pragma once

#include "framework/JsonUtils.h"
#include "player/GameBaseManager.h"
#include "player/account/AccountMoveService.h"

namespace CoreManager::Account {

// What the take-over between phones and the integration between platforms share: how the device's credentials
// change.
class AccountMoveManager : public Application::GameBaseManager {
public:
    using Callback = std::function<void(int32_t status)>;
    template <class Record> using RecordCallback =
        std::function<void(int32_t status, const Engine::Ptr<Record>& record)>;

    static bool IsNetworkReachability();

    // Between the move and its last step requests are signed as the moved account. The last step may be tried
    // again then; whoever gives up gives those credentials back.
    static bool IsMoved();
    static void GiveUp();

protected:
    static void NetWorkNotReachablePopup();
    static void LogStep(const char* step, int32_t status, const Engine::Json& reply);

    template <class Record> static Engine::Ptr<Record> Read(const Engine::Json& reply) {
        return reply ? Core::JsonUtils::ParseJsonObject<Record>(reply) : nullptr;
    }

    // From here on requests are signed as the moved account.
    void FinishExecute(const Engine::Json& reply, const Callback& callback);
    // The device is the moved account's from now on. Offline, the step can be repeated.
    void Finalize(const AccountMoveService& service, Callback callback);
};

} // namespace CoreManager::Account
