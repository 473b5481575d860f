#pragma once

#include "features/equipment/widgets/BlacksmithEquipmentThumbnailHandler.h"
#include "ui/lists/ScrollListView.h"

namespace Engine {
class Button;
}

namespace Gui {

// A tile that can be tapped (the part equipment/Item).
class EquipmentListItemHandler : public BlacksmithEquipmentThumbnailHandler {
    COMPONENT(EquipmentListItemHandler)
public:
    void Initialize(Callback onClickIcon);

private:
    Engine::Ref<Engine::Button> m_charTapEvent;
};

// Five of them side by side (the part equipment/Line).
class EquipmentListLineHandler
    : public ScrollListLineHandler<EquipmentListItemHandler,
                                   BlacksmithEquipmentThumbnailHandler::UserEquipment> {
    COMPONENT(EquipmentListLineHandler)
public:
    void ShowSelectStatus();

protected:
    void SetItemToHandler(EquipmentListItemHandler& itemHandler, const Model* model) override;

private:
    bool m_isGivenAway = false; // the list takes pieces away from the player: what is protected looks locked
};

// All kinds of equipment, line by line, and how many there are (the part equipment/List).
class EquipmentScrollList
    : public ScrollListView<EquipmentListItemHandler, BlacksmithEquipmentThumbnailHandler::UserEquipment> {
    COMPONENT(EquipmentScrollList)
public:
    using UserEquipment = BlacksmithEquipmentThumbnailHandler::UserEquipment;

    void SetList(const std::vector<UserEquipment>& models, int32_t maxCount) override;
    void ShowSelectStatus(); // something else has been chosen

private:
    Engine::Ref<Engine::Label> equipmentsCount;
};

} // namespace Gui
