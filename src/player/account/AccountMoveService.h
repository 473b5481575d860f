#pragma once

#include "network/services/BaseDataService.h"

namespace CoreManager::Account {

// Sends the four requests that move an account to another installation.
class AccountMoveService : public Core::Network::BaseDataService {
public:
    using BaseDataService::BaseDataService;
    using Callback = Core::Network::RequestModel::ObjectCallback;

    // On the old installation: gets a new code for the password or, if that is empty, the current code.
    void Prepare(const std::string& password, Callback callback) const {
        ConnectServer("prepare", {{"password", password}}, std::move(callback));
    }
    // On the new installation: show whose account it is, move it, and get its permanent credentials.
    void Preview(const std::string& id, const std::string& password, Callback callback) const {
        ConnectServer("preview", {{"id", id}, {"password", password}}, std::move(callback));
    }
    void Execute(const std::string& id, const std::string& password, Callback callback) const {
        ConnectServer("execute", {{"id", id}, {"password", password}}, std::move(callback));
    }
    void Finalize(Callback callback) const { ConnectServer("finalize", {}, std::move(callback)); }
};

} // namespace CoreManager::Account
