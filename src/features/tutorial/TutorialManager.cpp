#include "features/tutorial/TutorialManager.h"

namespace CoreManager::Tutorial {

void TutorialManager::Initialize() {
    FinishWithoutMasterData();
}
void TutorialManager::LoadUserData() {
    FinishWithoutUserData();
}

} // namespace CoreManager::Tutorial
