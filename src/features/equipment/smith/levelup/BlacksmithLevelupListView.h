#pragma once

#include "features/equipment/widgets/EquipmentListView.h"

namespace Gui::Blacksmith {

// The player's equipment, of which one piece is to be enhanced.
class BlacksmithLevelupListView : public EquipmentListView {
    COMPONENT(BlacksmithLevelupListView)
public:
    void OnStart() override; // hints of the first visit

protected:
    void OnClickCharacterDetail(const UserCharacter& character) override;
    void OnClickLevelup(const UserEquipment& equipment) override;
    void OnClickCharacterListButton() override;

private:
    Engine::Ref<Engine::Button> helpButton;
};

} // namespace Gui::Blacksmith
