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

    // Takes these out, by their codes. Whether it worked is told after an error was shown.
    void Receive(const std::vector<std::string>& presentCds, std::function<void(bool isSuccess)> callback);

    // Puts what a reply lists under "addPresents" into the box.
    void AddUserPresents(const Engine::Json& reply);
    void Link(UserPresentModel& present) const; // to the row that says why it came

    const Presents& GetUserPresents() const;
    // By their date, the newest or the oldest first. Those that wait are only those that the box can show.
    Presents GetReceiveableUserPresents(bool descending) const;
    Presents GetReceivedPresents(bool descending) const;
    bool IsMaxReceivablePresents() const; // more than 500 wait: no draw until some are taken

    // Why it was given, with its parameters in place.
    static std::string ReasonOf(const UserPresentModel& present);
};

} // namespace CoreManager::Present
