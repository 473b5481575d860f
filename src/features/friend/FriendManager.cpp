#include "features/friend/FriendManager.h"

namespace CoreManager::Friend {
namespace {

struct FriendService : Core::Network::BaseDataService {
    FriendService() : BaseDataService(Core::Network::ApiCategory::Friend) {}
    void GetFriendData(Core::Network::RequestModel::ObjectCallback callback) const {
        ConnectServer("getFriendData", {}, std::move(callback));
    }
};
const FriendService Service;

} // namespace

void FriendManager::Initialize() {
    LoadMasterData(Service, FriendMaster);
}

void FriendManager::LoadUserData() {
    if (!IsUserDataDue()) return;
    StartUserDataLoading();
    Service.GetFriendData([this](int32_t status, const Engine::Json& reply) {
        if (status != Status::Success) return ShowError(status, reply);
        UpdateUserData(status, reply);
        m_friends = reply["friends"].Elements();
        FinishUserDataLoading();
    });
}

} // namespace CoreManager::Friend
