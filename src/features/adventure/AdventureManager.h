#pragma once

#include "features/adventure/records/UserAdventureModel.h"
#include "player/GameBaseManager.h"

namespace CoreManager::Adventure {

// Manages the additional stories that some screens play when opened. Quests have stories of their own.
class AdventureManager : public Application::GameBaseManager {
public:
    using Adventures = PlayerModel::List<UserAdventureModel>;

    void LoadUserData() override;

    // Tells the server that the player has watched these stories; its reply updates the records. `failed` is
    // called when an error was shown and the player stays on the screen.
    void Read(const Adventures& models, Callback callback, Callback failed = {});

    Adventures GetNewestReadableAdditionalAdventures() const; // unread, and open now
    Adventures GetReadableAdditionalAdventuresList() const;   // read: they may be watched again
    // Returns the first unread story of a screen that is open by its own dates, or null.
    Engine::Ptr<UserAdventureModel> GetNotReadAdditionalAdventureBy(AdditianalAdventureType type) const;
};

} // namespace CoreManager::Adventure
