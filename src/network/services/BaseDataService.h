#pragma once

#include "network/requests/RequestModel.h"

namespace Core::Network {

// Sends the requests of one category. Most features use it as it is; a few derive from it to add functions.
class BaseDataService {
public:
    explicit BaseDataService(const char* apiCategory) : m_apiCategory(apiCategory) {}
    virtual ~BaseDataService() = default;

    const char* GetApiCategory() const { return m_apiCategory; }

    // Requests the category's master data as MessagePack, without a signature.
    void GetMasterData(const std::string& version, const std::string& hash,
                       RequestModel::BinaryCallback callback) const {
        GetMasterData({{"version", version}, {"hash", hash}}, std::move(callback));
    }
    void GetMasterData(RequestParameters param, RequestModel::BinaryCallback callback) const;

    // Requests the player's data of the category.
    void GetUserData(RequestModel::ObjectCallback callback) const;

    // Requests one of the category's pictures, in parallel with other requests.
    void GetImage(int32_t id, RequestModel::BinaryCallback callback) const;

    // Sends a signed, synchronous request. Features use this for their own functions.
    void ConnectServer(const char* apiFunction, RequestParameters param,
                       RequestModel::ObjectCallback callback, std::function<void()> dropped = {}) const;

private:
    const char* m_apiCategory;
};

} // namespace Core::Network
