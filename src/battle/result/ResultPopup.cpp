#include "battle/result/ResultPopup.h"

#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "framework/EventSystemUtils.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "ui/effects/Afterglow.h"

namespace Gui::Battle {

COMPONENT_TYPE(ResultPopup, Core::BaseBehaviour, FIELD("frame", m_frame), FIELD("title", m_title),
               FIELD("close", m_closers), OPTIONAL_FIELD("popsUp", m_popsUp));

void ResultPopup::WhenClosed(const Callback& next) {
    for (const auto& closer : m_closers)
        UiEventExtensions::AddListenerCheckEventSystem(closer->Clicked, this, next);
}

void ResultPopup::Open(const std::string& title, Callback opened) {
    if (!title.empty()) m_title->SetText(title);
    Host().SetActive(true);
    if (m_popsUp)
        OpenPopupWindow(*m_frame, std::move(opened));
    else if (opened)
        opened();
}

void ResultPopup::Hide() {
    Afterglow::FadeOutLastFrame();
    Host().SetActive(false);
}

void ResultPopup::Close(Callback closed) {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
    ClosePopupWindow(*m_frame, [this, closed = std::move(closed)] {
        Host().SetActive(false);
        closed();
    });
}

} // namespace Gui::Battle
