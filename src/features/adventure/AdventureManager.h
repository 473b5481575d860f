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
    Adventures GetReadableAdditionalAdventuresList() const;   // already read; can be watched again
    // Returns a screen's first unread story that is open now by its own dates (not its area's), or null.
    Engine::Ptr<UserAdventureModel> GetNotReadAdditionalAdventureBy(AdditianalAdventureType type) const;
};

} // namespace CoreManager::Adventure
