#pragma once

#include "features/equipment/widgets/BlacksmithEquipmentThumbnailHandler.h"

namespace Engine {
class Button;
}

namespace Gui {

class EndlessList;

// A tile that can be tapped (the part equipment/Item).
class EquipmentListItemHandler : public BlacksmithEquipmentThumbnailHandler {
    COMPONENT(EquipmentListItemHandler)
public:
    void Initialize(Callback onClickIcon);

private:
    Engine::Ref<Engine::Button> m_charTapEvent;
};

// All kinds of equipment, five in a row, and how many there are (the part equipment/List).
class EquipmentScrollList : public Engine::Component {
    COMPONENT(EquipmentScrollList)
public:
    using UserEquipment = BlacksmithEquipmentThumbnailHandler::UserEquipment;

    void SetSelectAction(std::function<void(const UserEquipment& equipment)> onSelect,
                         std::function<bool(const UserEquipment& equipment)> isSelected);
    void GoToTop(); // before another list is set; the player stays where they were in the same one
    void SetList(const std::vector<UserEquipment>& models, int32_t maxCount);
    void ShowSelectStatus(); // something else has been chosen

private:
    Engine::Ref<EndlessList> m_list;
    Engine::Ref<Engine::Label> equipmentsCount;
    bool m_isGivenAway = false; // the list takes pieces away from the player: what is protected looks locked
    std::function<void(const UserEquipment& equipment)> m_onSelect;
    std::function<bool(const UserEquipment& equipment)> m_isSelected;
};

} // namespace Gui
