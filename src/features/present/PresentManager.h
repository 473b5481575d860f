#pragma once

#include "features/present/records/PresentMasterModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Present {

struct UserPresentModel;

// The player's present box.
class PresentManager : public Application::GameBaseManager {
public:
    using Presents = PlayerModel::List<UserPresentModel>;

    Engine::Ptr<const PresentMasterModel> PresentMaster;

    void Initialize() override;
    void LoadUserData() override;

    // Takes presents out of the box, by their codes. An error is shown before the callback gets false.
    void Receive(const std::vector<std::string>& presentCds, std::function<void(bool isSuccess)> callback);

    // Adds the presents listed under "addPresents" in a reply.
    void AddUserPresents(const Engine::Json& reply);
    void Link(UserPresentModel& present) const; // sets its ReasonMaster

    const Presents& GetUserPresents() const;
    // Sorted by date, newest or oldest first. Receivable ones don't include kinds that the box can't show.
    Presents GetReceiveableUserPresents(bool descending) const;
    Presents GetReceivedPresents(bool descending) const;
    bool IsMaxReceivablePresents() const; // more than 500 are waiting; blocks scouting

    // Returns the reason for a present, with its parameters filled in.
    static std::string ReasonOf(const UserPresentModel& present);
};

} // namespace CoreManager::Present
