#include "features/dungeon/screens/DungeonEnterFloorSelectPopupView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "ui/messages/DungeonMessages.h"

namespace Gui::Dungeon {

COMPONENT_TYPE(DungeonEnterFloorSelectPopupView, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("title", m_titleText), FIELD("floor", m_selectFloorText), FIELD("plus", m_plusButton),
               FIELD("minus", m_minusButton), FIELD("return", m_returnButton),
               FIELD("confirm", m_confirmButton));

using Engine::Format;

void DungeonEnterFloorSelectPopupView::OnCreated() {
    Listen(
        m_plusButton, [this] { Step(1); }, Core::SeType::MenuSelect);
    Listen(
        m_minusButton, [this] { Step(-1); }, Core::SeType::MenuSelect);
    Listen(
        m_returnButton, [this] { ClosePopup(); }, Core::SeType::Cancel);
    Listen(m_confirmButton, [this] { ClosePopup([this] { m_actionCallback(m_selectFloor); }); });
}

void DungeonEnterFloorSelectPopupView::OpenPopup(int32_t deepestFloor,
                                                 std::function<void(int32_t floor)> chosen) {
    selectableFloor = deepestFloor;
    m_selectFloor = 1;
    m_actionCallback = std::move(chosen);
    m_titleText->SetText(Format(MessageConstants::DungeonEnterSelectFloorMessage, selectableFloor));
    UpdateFloorAndButtons();
    Host().SetActive(true);
    OpenPopupWindow(*m_window);
}

void DungeonEnterFloorSelectPopupView::Step(int32_t by) {
    m_selectFloor = std::clamp(m_selectFloor + by, 1, selectableFloor);
    UpdateFloorAndButtons();
}

void DungeonEnterFloorSelectPopupView::UpdateFloorAndButtons() {
    m_selectFloorText->SetText(Format(MessageConstants::DungeonFloor, m_selectFloor));
    m_plusButton->SetInteractable(m_selectFloor < selectableFloor);
    m_minusButton->SetInteractable(m_selectFloor > 1);
}

void DungeonEnterFloorSelectPopupView::ClosePopup(Callback closed) {
    ClosePopupWindow(*m_window, [this, closed = std::move(closed)] {
        Host().SetActive(false);
        if (closed) closed();
    });
}

} // namespace Gui::Dungeon
