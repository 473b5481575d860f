#pragma once

#include "features/barrack/preview/Banners.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Button;
class Label;
} // namespace Engine

namespace Gui::Barrack {

// All levels of a character's EX skill or awakening skill, and what unlocks each of them.
class SkillLevelsPopup : public Core::BaseBehaviour {
    COMPONENT(SkillLevelsPopup)
public:
    using Character = CoreManager::Character::UserCharacterModel;

    void OnCreated() override;
    void OpenExSkillInfoView(const Character& character);
    void OpenAwakeningSkillInfoView(const Character& character);

private:
    void Open(const char* title);

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::Label> m_title;
    Engine::Ref<Engine::Button> m_closeButton;
    Banners::List m_banners;
};

} // namespace Gui::Barrack
