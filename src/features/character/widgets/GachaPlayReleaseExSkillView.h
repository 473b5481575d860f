#pragma once

#include "features/character/widgets/GachaPlayCharactersView.h"

namespace Engine {
class Image;
class OpacityGroup;
} // namespace Engine
namespace Gui::Barrack {
class BarrackBaseSkillHandler;
}

namespace Gui {

// Shows a character's current EX skill in a skill slot.
class GachaPlayExSkillHandler : public Core::BaseBehaviour {
    COMPONENT(GachaPlayExSkillHandler)
public:
    void SetSkill(const CoreManager::Character::UserCharacterModel& character); // hidden if there is none

private:
    Engine::Ref<Barrack::BarrackBaseSkillHandler> m_slot;
};

// Presents characters whose EX skill was unlocked or levelled up (the part gacha/ReleasedExSkills).
class GachaPlayReleaseExSkillView : public GachaPlayCharactersView {
    COMPONENT(GachaPlayReleaseExSkillView)
protected:
    void Reset() override;
    Engine::Routine Preview(const Character& character, const UnloadListAction& addUnloadList) override;

private:
    Engine::Ref<Engine::Image> backEffect;
    Engine::Ref<Engine::SceneObject> releaseTextTransform, exSkillTransform;
    Engine::Ref<GachaPlayExSkillHandler> gachaPlayExSkillHandler;
    Engine::Ref<Engine::OpacityGroup> lockCG; // the open lock
};

} // namespace Gui
