#pragma once

#include "features/adventure/records/UserAdventureModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Adventure {

// The stories that wait for the player on some screens, besides those of the quests.
class AdventureManager : public Application::GameBaseManager {
public:
    using Adventures = PlayerModel::List<UserAdventureModel>;

    void LoadUserData() override;

    // Tells the server that the player has watched them. Its answer changes the records. The last is called
    // when a failure was shown and the player stays on the screen.
    void Read(const Adventures& models, Callback callback, Callback failed = {});

    Adventures GetNewestReadableAdditionalAdventures() const; // unread, and open now
    Adventures GetReadableAdditionalAdventuresList() const;   // read: they may be watched again
    // The first unread one of a screen within its own dates; missing without one.
    Engine::Ptr<UserAdventureModel> GetNotReadAdditionalAdventureBy(AdditianalAdventureType type) const;
};

} // namespace CoreManager::Adventure
