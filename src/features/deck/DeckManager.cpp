#include "features/deck/DeckManager.h"

namespace CoreManager::Deck {
namespace {

const Core::Network::BaseDataService Service(Core::Network::ApiCategory::Deck);

} // namespace

void DeckManager::Initialize() {
    FinishWithoutMasterData();
}
void DeckManager::LoadUserData() {
    LoadUserDataFrom(Service);
}

} // namespace CoreManager::Deck
