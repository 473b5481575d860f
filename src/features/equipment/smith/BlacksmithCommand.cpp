#include "features/equipment/smith/BlacksmithCommand.h"

#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/equipment/smith/BlacksmithContext.h"

namespace Gui::Blacksmith {

void BlacksmithCommand::GotoQuest() {
    Screens::Open(MoveScenePoint::Quest, BlacksmithContext::Point);
}

void BlacksmithCommand::GotoBarrackEquipmentList(const UserEquipment& equipment) {
    BlacksmithContext::Return([equipment] { Barrack::BarrackContext::View().OpenEquipmentList(equipment); });
}
void BlacksmithCommand::GotoBarrackCharacterList(Core::BattleActionType potential) {
    using Barrack::BarrackContext;
    const auto list = [potential] { BarrackContext::View().OpenCharacterListView(potential); };
    if (BlacksmithContext::OpenedFrom() == LoadSceneConst::BARRACK) return BlacksmithContext::Return(list);
    BarrackContext::OpenPage(BlacksmithContext::Point, list);
}
void BlacksmithCommand::GotoBarrackCharacterEquipment(const UserCharacter& character) {
    using Barrack::BarrackContext;
    if (BlacksmithContext::OpenedFrom() == LoadSceneConst::BARRACK) // which waits for the player
        return BlacksmithContext::Return([character] {
            BarrackContext::View().OpenCharacterEquipment(MoveScenePoint::BarrackEquipmentList, character);
        });
    BarrackContext::OpenPage(BlacksmithContext::Point, [character] {
        BarrackContext::View().OpenCharacterEquipment(MoveScenePoint::BlacksmithEquipmentLevelupList,
                                                      character);
    });
}

} // namespace Gui::Blacksmith
