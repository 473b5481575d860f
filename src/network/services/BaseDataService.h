#pragma once

#include "network/requests/RequestModel.h"

namespace Core::Network {

// Builds the requests of one category. A feature's service derives from it and names its own functions.
class BaseDataService {
public:
    explicit BaseDataService(const char* apiCategory) : m_apiCategory(apiCategory) {}
    virtual ~BaseDataService() = default;

    const char* GetApiCategory() const { return m_apiCategory; }

    // The category's master data as MessagePack; not signed.
    void GetMasterData(const std::string& version, const std::string& hash,
                       RequestModel::BinaryCallback callback) const {
        GetMasterData({{"version", version}, {"hash", hash}}, std::move(callback));
    }
    void GetMasterData(RequestParameters param, RequestModel::BinaryCallback callback) const;

    // The player's share of the category.
    void GetUserData(RequestModel::ObjectCallback callback) const;

    // One of the category's pictures, fetched beside other requests.
    void GetImage(int32_t id, RequestModel::BinaryCallback callback) const;

    // Signed, and one after the other: so go all requests of features.
    void ConnectServer(const char* apiFunction, RequestParameters param,
                       RequestModel::ObjectCallback callback, std::function<void()> dropped = {}) const;

private:
    const char* m_apiCategory;
};

} // namespace Core::Network
