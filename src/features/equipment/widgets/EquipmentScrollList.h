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

// A scrolling list of equipment, five per row, with a count (the part equipment/List).
class EquipmentScrollList : public Engine::Component {
    COMPONENT(EquipmentScrollList)
public:
    using UserEquipment = BlacksmithEquipmentThumbnailHandler::UserEquipment;

    void SetSelectAction(std::function<void(const UserEquipment& equipment)> onSelect,
                         std::function<bool(const UserEquipment& equipment)> isSelected);
    void GoToTop(); // call before setting a different list; otherwise the scroll position is kept
    void SetList(const std::vector<UserEquipment>& models, int32_t maxCount);
    void ShowSelectStatus(); // call after the selection has changed

private:
    Engine::Ref<EndlessList> m_list;
    Engine::Ref<Engine::Label> equipmentsCount;
    bool m_showsLocks = false; // for lists that sell or use up pieces: protected ones look locked
    std::function<void(const UserEquipment& equipment)> m_onSelect;
    std::function<bool(const UserEquipment& equipment)> m_isSelected;
};

} // namespace Gui
