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

// The EX skill that somebody has now, in a place for skills.
class GachaPlayExSkillHandler : public Core::BaseBehaviour {
    COMPONENT(GachaPlayExSkillHandler)
public:
    void SetSkill(const CoreManager::Character::UserCharacterModel& character); // hidden without one

private:
    Engine::Ref<Barrack::BarrackBaseSkillHandler> m_slot;
};

// Whose EX skill has been released or raised (the part gacha/ReleasedExSkills).
class GachaPlayReleaseExSkillView : public GachaPlayCharactersView {
    COMPONENT(GachaPlayReleaseExSkillView)
protected:
    void Reset() override;
    Engine::Routine Preview(const Character& character, const UnloadListAction& addUnloadList) override;

private:
    Engine::Ref<Engine::Image> backEffect;
    Engine::Ref<Engine::SceneObject> releaseTextTransform, exSkillTransform;
    Engine::Ref<GachaPlayExSkillHandler> gachaPlayExSkillHandler;
    Engine::Ref<Engine::OpacityGroup> lockCG; // the lock, open
};

} // namespace Gui
