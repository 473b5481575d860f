#include "features/barrack/detail/SkillLevelsPopup.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "features/barrack/widgets/CharacterPreviewBanner.h"
#include "framework/sound/SeType.h"

namespace Gui::Barrack {

COMPONENT_TYPE(SkillLevelsPopup, Core::BaseBehaviour, FIELD("window", m_window), FIELD("title", m_title),
               FIELD("close", m_closeButton), FIELD("banners", m_banners));

void SkillLevelsPopup::OnCreated() {
    Listen(m_closeButton, Core::SeType::None, [this] {
        ClosePopupWindow(*m_window, [this] { Host().SetActive(false); });
    }); // closing the window has its own sound
}

void SkillLevelsPopup::OpenExSkillInfoView(const Character& character) {
    Banners::ShowExSkills(m_banners, character);
    Open("EXスキル");
}

void SkillLevelsPopup::OpenAwakeningSkillInfoView(const Character& character) {
    Banners::ShowAwakeningSkills(m_banners, character);
    Open("覚醒スキル");
}

void SkillLevelsPopup::Open(const char* title) {
    m_title->SetText(title);
    Host().SetActive(true);
    OpenPopupWindow(*m_window);
}

} // namespace Gui::Barrack
