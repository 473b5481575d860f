#pragma once

#include "features/equipment/widgets/EquipmentListView.h"

namespace Gui::Barrack {

// All equipment of the player. From each piece, buttons lead to its wearer, to the blacksmith, and to the
// characters who could wear it.
class BarrackEquipmentListView : public EquipmentListView {
    COMPONENT(BarrackEquipmentListView)
public:
    void Open(int32_t maxCount, const UserEquipment& selected) override;

protected:
    void OnClickCharacterDetail(const UserCharacter& wearer) override;
    void OnClickLevelup(const UserEquipment& equipment) override;
    void OnClickCharacterListButton() override;
};

} // namespace Gui::Barrack
