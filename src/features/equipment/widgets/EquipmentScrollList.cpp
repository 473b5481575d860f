#include "features/equipment/widgets/EquipmentScrollList.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "ui/messages/EquipmentMessages.h"

namespace Gui {

COMPONENT_TYPE(EquipmentListItemHandler, BlacksmithEquipmentThumbnailHandler,
               FIELD("button", m_charTapEvent));
COMPONENT_TYPE(EquipmentListLineHandler, ScrollItemHandler, OPTIONAL_FIELD("givesAway", m_isGivenAway));
COMPONENT_TYPE(EquipmentScrollList, Engine::Component, FIELD("list", m_infiniteScroll),
               FIELD("rows", m_itemControllerLimited), FIELD("scroll", m_scroll),
               OPTIONAL_FIELD("count", equipmentsCount));

void EquipmentListItemHandler::Initialize(Callback onClickIcon) {
    Listen(m_charTapEvent, std::move(onClickIcon), Core::SeType::None); // the choice has its sound
}

void EquipmentListLineHandler::SetItemToHandler(EquipmentListItemHandler& itemHandler, const Model* model) {
    itemHandler.ActiveEquipmentItem(model);
    if (!model) return;
    itemHandler.SetEquipmentInfo(*model);
    itemHandler.SwitItemLockStatus(m_isGivenAway && (*model)->IsProtect != 0);
    itemHandler.SwitchSelectStatus(m_isSelected && m_isSelected(*model));
    itemHandler.Initialize(
        [this, &itemHandler] { m_onSelectItem(itemHandler, itemHandler.ShownEquipment()); });
}

void EquipmentListLineHandler::ShowSelectStatus() {
    for (const auto& item : m_itemHandlers)
        item->SwitchSelectStatus(item->ShownEquipment() && m_isSelected &&
                                 m_isSelected(item->ShownEquipment()));
}

void EquipmentScrollList::SetList(const std::vector<UserEquipment>& models, int32_t maxCount) {
    ScrollListView::SetList(models, maxCount);
    if (equipmentsCount)
        equipmentsCount->SetText(Engine::Format(MessageConstants::EquipmentAmount, models.size(), maxCount));
}

void EquipmentScrollList::ShowSelectStatus() {
    for (const auto& line : m_infiniteScroll->Host().GetComponentsBelow<EquipmentListLineHandler>())
        line->ShowSelectStatus();
}

} // namespace Gui
