#include "features/barrack/equipment/BarrackQualityEffectPopup.h"

#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/equipment/widgets/PvpQualityInfoView.h"
#include "framework/LibraryManager.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackQualityEffectPopup, PopupWindowBase, FIELD("totals", m_totals));

void BarrackQualityEffectPopup::OpenArtsView(
    const Engine::Ptr<CoreManager::Character::UserCharacterModel>& character, Callback callback) {
    m_totals->Open(Core::Library<CoreManager::Character::CharacterManager>()->GetMasteredUserProficiencies(
        character->ObjectCd));
    Open(/*onOpen=*/{}, /*onClose=*/std::move(callback));
}

} // namespace Gui::Barrack
