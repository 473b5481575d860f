#include "features/dungeon/DungeonManager.h"

namespace CoreManager::Dungeon {

void DungeonManager::Initialize() {
    FinishWithoutMasterData();
}
void DungeonManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::Dungeon
