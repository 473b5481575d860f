#include "features/equipment/widgets/EquipmentScrollList.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "framework/sound/SeType.h"
#include "texts/EquipmentMessages.h"
#include "ui/lists/EndlessList.h"

namespace Gui {

COMPONENT_TYPE(EquipmentListItemHandler, BlacksmithEquipmentThumbnailHandler,
               FIELD("button", m_charTapEvent));
COMPONENT_TYPE(EquipmentScrollList, Engine::Component, FIELD("list", m_list),
               OPTIONAL_FIELD("count", equipmentsCount), OPTIONAL_FIELD("givesAway", m_showsLocks));

void EquipmentListItemHandler::Initialize(Callback onClickIcon) {
    Listen(m_charTapEvent, Core::SeType::None, std::move(onClickIcon)); // selecting plays its own sound
}

void EquipmentScrollList::SetSelectAction(std::function<void(const UserEquipment& equipment)> onSelect,
                                          std::function<bool(const UserEquipment& equipment)> isSelected) {
    m_onSelect = std::move(onSelect);
    m_isSelected = std::move(isSelected);
}

void EquipmentScrollList::SetList(const std::vector<UserEquipment>& models, int32_t maxCount) {
    m_list->ShowTiles<EquipmentListItemHandler>(models.size(), [this, models](auto& tile, size_t index) {
        const UserEquipment& equipment = models[index];
        tile.SetEquipmentInfo(equipment);
        tile.SwitItemLockStatus(m_showsLocks && equipment->IsProtect != 0);
        tile.SwitchSelectStatus(m_isSelected(equipment));
        tile.Initialize([this, equipment] { m_onSelect(equipment); });
    });
    if (equipmentsCount)
        equipmentsCount->SetText(Engine::Format(MessageConstants::EquipmentAmount, models.size(), maxCount));
}

void EquipmentScrollList::GoToTop() {
    m_list->GoTo(0);
}

void EquipmentScrollList::ShowSelectStatus() {
    m_list->Refill();
}

} // namespace Gui
