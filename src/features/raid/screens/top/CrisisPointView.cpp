#include "features/raid/screens/top/CrisisPointView.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "texts/RaidMessages.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(CrisisPointView, Core::BaseBehaviour, FIELD("time", text), FIELD("recover", recoveryButton),
               FIELD("pips", toggles), FIELD("overflow", overflow));

void CrisisPointView::UpdateCrisisPoint(int32_t current, int32_t max, int32_t remainTime) {
    text->Host().SetActive(remainTime >= 1);
    text->SetText(Engine::Format(MessageConstants::RaidCPRecoverRemain, GetRemainTime(remainTime)));
    recoveryButton->Host().SetActive(current < max);
    overflow->Host().SetActive(current > max);
    UpdateTogglesVisibility(current, max);
}

std::string CrisisPointView::GetRemainTime(int32_t seconds) {
    return Engine::Format("{0:00}:{1:00}", seconds / 60 % 60, seconds % 60);
}

void CrisisPointView::UpdateTogglesVisibility(int32_t current, int32_t max) {
    for (int32_t i = 0; i < static_cast<int32_t>(toggles.size()); ++i) {
        const auto& pip = toggles[static_cast<size_t>(i)];
        pip->Host().SetActive(i < max);
        pip->SetOn(i < current);
    }
}

void CrisisPointView::RegisterOnClickRecoveryButton(Callback onClick) {
    Listen(recoveryButton, std::move(onClick));
}

} // namespace Gui::RaidTop
