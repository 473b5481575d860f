#pragma once

#include "features/equipment/widgets/EquipmentListView.h"

namespace Gui::Blacksmith {

// Lists the player's equipment, to choose the piece to enhance.
class BlacksmithLevelupListView : public EquipmentListView {
    COMPONENT(BlacksmithLevelupListView)
public:
    void OnStart() override; // shows the hints on the first visit

protected:
    void OnClickCharacterDetail(const UserCharacter& character) override;
    void OnClickLevelup(const UserEquipment& equipment) override;
    void OnClickCharacterListButton() override;

private:
    Engine::Ref<Engine::Button> helpButton;
};

} // namespace Gui::Blacksmith
