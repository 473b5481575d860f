#include "features/playerBattle/screens/PvpCommand.h"

#include "features/barrack/preview/CharacterPreviewContext.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "features/playerBattle/screens/PvpView.h"
#include "features/shop/screens/exchange/ExchangeContext.h"
#include "framework/LibraryManager.h"

namespace Gui::Pvp {

void PvpCommand::GotoExchange(int32_t shopId) {
    Shop::ExchangeContext::Open(MoveScenePoint::Pvp, shopId);
}
void PvpCommand::GotoPresent() {
    Screens::Open(MoveScenePoint::Present, MoveScenePoint::Pvp);
}

void PvpCommand::GotoCharacterEquipment(
    const Engine::Ptr<CoreManager::Character::UserCharacterModel>& character) {
    Barrack::BarrackContext::OpenPage(MoveScenePoint::Pvp, [character] {
        Barrack::BarrackContext::View().OpenEquipmentOf(character, [](const auto& last) {
            Barrack::BarrackContext::Return([last] { PvpContext::View().BackFromCharacterEquipment(last); });
        });
    });
}

void PvpCommand::GotoCharacterPreview(int32_t characterId) {
    constexpr int32_t level = 1, limitBreaks = 0;
    Barrack::CharacterPreviewContext::OpenCharacterPreview(
        MoveScenePoint::Pvp, Core::Library<CoreManager::Character::CharacterManager>()->GetPreviewCharacter(
                                 characterId, level, limitBreaks));
}

} // namespace Gui::Pvp
