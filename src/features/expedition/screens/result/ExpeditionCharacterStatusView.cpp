#include "features/expedition/screens/result/ExpeditionCharacterStatusView.h"

#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/expedition/screens/result/ExpeditionCharacterStatusHandler.h"
#include "framework/sound/SeType.h"

namespace Gui::Expedition {

COMPONENT_TYPE(ExpeditionCharacterStatusView, Core::BaseBehaviour, FIELD("window", m_Window),
               FIELD("rows", m_ExpeditionCharacterStatusHandlers), FIELD("shade", m_screenMask),
               FIELD("tap", m_TapMessageCG));

void ExpeditionCharacterStatusView::OpenCharacterStatusView(const ExpeditionMembers& before,
                                                            const ExpeditionMembers& after, Callback closed) {
    m_callback = std::move(closed);
    m_screenMask->Clicked.RemoveAll(); // until the player has had time to read
    m_TapMessageCG->SetAlpha(0);
    Host().SetActive(true);
    for (size_t i = 0; i < m_ExpeditionCharacterStatusHandlers.size(); ++i) {
        const bool isUsed = i < before.Characters.size();
        m_ExpeditionCharacterStatusHandlers[i]->SetCharacterLevelUp(
            before, after, isUsed ? before.Characters[i]->ObjectCd : ""); // an empty code hides the row
    }
    OpenPopupWindow(*m_Window, [this] { OpenFinished(); });
}

void ExpeditionCharacterStatusView::OpenFinished() {
    for (const auto& row : m_ExpeditionCharacterStatusHandlers) row->OpenCharacterLevelUp();
    constexpr float MinReadingTime = 1;
    Engine::Timers::Once(this, MinReadingTime, [this] {
        Listen(m_screenMask, Core::SeType::None, [this] { OnClickScreenMask(); });
        m_TapMessageCG->FadeTo(1, 0.2f);
    });
}

void ExpeditionCharacterStatusView::OnClickScreenMask() {
    m_screenMask->Clicked.RemoveAll();
    ClosePopupWindow(*m_Window, [this] {
        Host().SetActive(false);
        const Callback closed = std::exchange(m_callback, nullptr);
        if (closed) closed();
    });
}

} // namespace Gui::Expedition
