#include "features/adventure/screens/AdvButtonClickHandler.h"

#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "texts/StoryMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Adventure {

COMPONENT_TYPE(AdvButtonClickHandler, Core::BaseBehaviour, FIELD("skip", m_clickSkipButton),
               FIELD("openLog", m_clickOpenBackLogButton), FIELD("closeLog", m_clickCloseBackLogButton),
               FIELD("auto", m_clickAutoButton), OPERATION(OnClickSkipButton),
               OPERATION(OnClickOpenBackLogButton), OPERATION(OnClickCloseBackLogButton),
               OPERATION(OnClickAutoButton));

namespace {

bool IsInputOn() {
    return EventSystemUtils::Instance()->IsActiveEventSystem();
}

} // namespace

void AdvButtonClickHandler::OnClickSkipButton() {
    if (!IsInputOn()) return;
    AlertPopupManager::Ask(MessageConstants::Adv_SkipPopupMessage,
                           {.Then = IfAlive([this] { PerformAll(m_clickSkipButton); })});
}

void AdvButtonClickHandler::OnClickOpenBackLogButton() {
    if (!IsInputOn()) return;
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::WindowOpen);
    PerformAll(m_clickOpenBackLogButton);
}

void AdvButtonClickHandler::OnClickCloseBackLogButton() {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::WindowClose);
    PerformAll(m_clickCloseBackLogButton);
}

void AdvButtonClickHandler::OnClickAutoButton() {
    if (IsInputOn()) PerformAll(m_clickAutoButton);
}

} // namespace Gui::Adventure
