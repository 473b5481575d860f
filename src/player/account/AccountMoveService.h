#pragma once

#include "network/services/BaseDataService.h"

namespace CoreManager::Account {

// The four steps in which an account moves to another installation.
class AccountMoveService : public Core::Network::BaseDataService {
public:
    using BaseDataService::BaseDataService;
    using Callback = Core::Network::RequestModel::ObjectCallback;

    // On the old one: a code for that password. With an empty password, the present code.
    void Prepare(const std::string& password, Callback callback) const {
        ConnectServer("prepare", {{"password", password}}, std::move(callback));
    }
    // On the new one: whose account it is, its move, and its credentials.
    void Preview(const std::string& id, const std::string& password, Callback callback) const {
        ConnectServer("preview", {{"id", id}, {"password", password}}, std::move(callback));
    }
    void Execute(const std::string& id, const std::string& password, Callback callback) const {
        ConnectServer("execute", {{"id", id}, {"password", password}}, std::move(callback));
    }
    void Finalize(Callback callback) const { ConnectServer("finalize", {}, std::move(callback)); }
};

} // namespace CoreManager::Account
