#include "features/quest/QuestManager.h"
#include "framework/LibraryManager.h"
#include "player/PlayerReply.h"

namespace CoreManager::Application {

using Engine::Json;

void PlayerReply::SetUserQuests(const Json& quests) {
    Core::Library<Quest::QuestManager>()->SetUserQuestModels(quests);
}

void PlayerReply::UpdateUserQuests(const Json& quests) {
    Core::Library<Quest::QuestManager>()->UpdateUserQuestModels(quests);
}

void PlayerReply::UpdatePlayedUserQuests(const Json& quests) {
    Core::Library<Quest::QuestManager>()->UpdatePlayedUserQuestModels(quests);
}

} // namespace CoreManager::Application
