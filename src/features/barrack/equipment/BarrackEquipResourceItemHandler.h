#pragma once

#include "features/equipment/widgets/EquipmentScrollList.h"

namespace Gui::Barrack {

// A piece that a character could wear (the part barrack/EquipItem). It says whether somebody wears it, with a
// star for mastered arts; what others wear is darker.
class BarrackEquipResourceItemHandler : public EquipmentListItemHandler {
    COMPONENT(BarrackEquipResourceItemHandler)
public:
    void SetEquipmentInfo(const UserEquipment& equipment) override; // the star is the wearer's
    void SwitchEquipMark(bool isArts);

private:
    Engine::Ref<Engine::SceneObject> m_equipmentImageClone; // darkens the picture
};

} // namespace Gui::Barrack
