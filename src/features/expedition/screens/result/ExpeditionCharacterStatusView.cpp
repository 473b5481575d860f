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
    m_screenMask->Clicked.RemoveAll();
    m_TapMessageCG->SetAlpha(0);
    Host().SetActive(true);
    for (size_t i = 0; i < m_ExpeditionCharacterStatusHandlers.size(); ++i)
        m_ExpeditionCharacterStatusHandlers[i]->SetCharacterLevelUp(
            before, after, i < before.Characters.size() ? before.Characters[i]->ObjectCd : "");
    OpenPopupWindow(*m_Window, [this] { OpenFinished(); });
}

void ExpeditionCharacterStatusView::OpenFinished() {
    for (const auto& row : m_ExpeditionCharacterStatusHandlers) row->OpenCharacterLevelUp();
    Engine::Timers::Once(this, 1, [this] {
        Listen(
            m_screenMask, [this] { OnClickScreenMask(); }, Core::SeType::None);
        m_TapMessageCG->FadeTo(1, 0.2f);
    });
}

void ExpeditionCharacterStatusView::OnClickScreenMask() {
    m_screenMask->Clicked.RemoveAll();
    ClosePopupWindow(*m_Window, [this] {
        Host().SetActive(false);
        if (const Callback closed = std::exchange(m_callback, nullptr)) closed();
    });
}

} // namespace Gui::Expedition
