#include "features/dungeon/screens/DungeonEnterFloorSelectPopupView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "texts/DungeonMessages.h"
#include "ui/buttons/CountPicker.h"

namespace Gui::Dungeon {

COMPONENT_TYPE(DungeonEnterFloorSelectPopupView, Core::BaseBehaviour, FIELD("window", m_window),
               FIELD("title", m_titleText), FIELD("floor", m_selectFloor), FIELD("return", m_returnButton),
               FIELD("confirm", m_confirmButton));

void DungeonEnterFloorSelectPopupView::OnCreated() {
    Listen(m_returnButton, Core::SeType::Cancel, [this] { ClosePopup(); });
    Listen(m_confirmButton, [this] {
        ClosePopup();
        m_actionCallback(m_selectFloor->Count());
    });
}

void DungeonEnterFloorSelectPopupView::OpenPopup(int32_t deepestFloor,
                                                 std::function<void(int32_t floor)> chosen) {
    m_actionCallback = std::move(chosen);
    m_titleText->SetText(Engine::Format(MessageConstants::DungeonEnterSelectFloorMessage, deepestFloor));
    m_selectFloor->SetFormat(MessageConstants::DungeonFloor);
    m_selectFloor->SetRange(1, deepestFloor);
    Host().SetActive(true);
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::MenuSelect); // as when changing the floor
    OpenPopupWindow(*m_window);
}

void DungeonEnterFloorSelectPopupView::ClosePopup() {
    ClosePopupWindow(*m_window, [this] { Host().SetActive(false); });
}

} // namespace Gui::Dungeon
