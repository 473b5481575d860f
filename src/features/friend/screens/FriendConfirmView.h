#pragma once

#include "features/friend/FriendManager.h"
#include "framework/BaseBehaviour.h"

namespace Gui {

// The dialogs for all friend actions. Each asks for confirmation first (except Greet), reports the outcome,
// and calls back once the friend lists match the server's.
class FriendConfirmView : public Core::BaseBehaviour {
    COMPONENT(FriendConfirmView)
public:
    using FriendManager = CoreManager::Friend::FriendManager;
    using UserCds = FriendManager::UserCds;
    using Answered = std::function<void(bool isDone)>;

    void Apply(const UserCds& userCds, const std::string& userName, Answered callback = {});
    void Greet(const UserCds& userCds, const std::string& userName, Answered callback = {});
    void Remove(const UserCds& userCds, const std::string& userName, Answered callback = {});
    void Cancel(const UserCds& userCds, Answered callback = {});
    void Approve(const UserCds& userCds, Answered callback = {});
    void Reject(const UserCds& userCds, Answered callback = {});
    void ReceiveGreet(Answered callback = {}); // all pending greetings; calls back only on success

private:
    using Request = void (FriendManager::*)(const UserCds&, FriendManager::StatusCallback);
    struct Words {
        std::string Question, Success, Failure;
    };
    void Ask(const UserCds& userCds, Request request, const Words& words, Answered callback,
             const Callback& onYes = {});
};

} // namespace Gui
