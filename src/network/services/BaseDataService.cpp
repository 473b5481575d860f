#include "network/services/BaseDataService.h"

#include "network/requests/ApiClient.h"
#include "network/services/ApiCategory.h"

#include <stdexcept>

namespace Core::Network {

void BaseDataService::GetMasterData(RequestParameters param, RequestModel::BinaryCallback callback) const {
    ApiClient::Instance().AddNonPaymentRequest({.ApiCategory = m_apiCategory,
                                                .ApiFunction = ApiFunction::GetMasterData,
                                                .IsAuth = false,
                                                .Param = std::move(param),
                                                .CbForBinary = std::move(callback)});
}

void BaseDataService::GetUserData(RequestModel::ObjectCallback callback) const {
    ConnectServer(ApiFunction::GetUserData, {}, std::move(callback));
}

void BaseDataService::GetImage(int32_t id, RequestModel::BinaryCallback callback) const {
    ApiClient::Instance().AddNonPaymentRequest({.ApiCategory = m_apiCategory,
                                                .ApiFunction = ApiFunction::GetImage,
                                                .Param = {{"masterId", id}},
                                                .IsAsync = true,
                                                .CbForBinary = std::move(callback)});
}

void BaseDataService::ConnectServer(const char* apiFunction, RequestParameters param,
                                    RequestModel::ObjectCallback callback,
                                    std::function<void()> dropped) const {
    for (const RequestParameter& field : param)
        if (!field.IsSendable) throw std::invalid_argument(field.Name + " can't be sent: " + field.Value);
    ApiClient::Instance().AddNonPaymentRequest({.ApiCategory = m_apiCategory,
                                                .ApiFunction = apiFunction,
                                                .Param = std::move(param),
                                                .CbForObject = std::move(callback),
                                                .Dropped = std::move(dropped)});
}

} // namespace Core::Network
