#pragma once

#include "features/equipment/widgets/EquipmentScrollList.h"

namespace Gui::Barrack {

// A piece of equipment that a character could wear (the part barrack/EquipItem). A mark shows that it is
// worn, with a star if its arts are mastered. It is darker if another character wears it.
class BarrackEquipResourceItemHandler : public EquipmentListItemHandler {
    COMPONENT(BarrackEquipResourceItemHandler)
public:
    void SetEquipmentInfo(const UserEquipment& equipment) override; // the star is for the wearer's arts
    void SwitchEquipMark(bool isArts);

private:
    Engine::Ref<Engine::SceneObject> m_equipmentImageClone; // darkens the picture
};

} // namespace Gui::Barrack
