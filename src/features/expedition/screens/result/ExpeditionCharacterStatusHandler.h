#pragma once

#include "features/expedition/screens/ExpeditionMembers.h"
#include "framework/BaseBehaviour.h"

namespace Engine {
class Image;
class Label;
} // namespace Engine
namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Expedition {

// Shows what one member has gained on an expedition.
class ExpeditionCharacterStatusHandler : public Core::BaseBehaviour {
    COMPONENT(ExpeditionCharacterStatusHandler)
public:
    // Hides itself if the player no longer owns the character.
    void SetCharacterLevelUp(const ExpeditionMembers& before, const ExpeditionMembers& after,
                             const std::string& characterCd);
    void OpenCharacterLevelUp(); // animates the gains

private:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Arts = CoreManager::Character::UserCharacterModel::ProficiencyList;

    Engine::Ref<CommonCharacterIconHandler> m_characterHandler;
    Engine::Ref<Engine::Label> m_charaLevel;
    Engine::Ref<Engine::Image> m_charaExp;
    Engine::Ref<Engine::SceneObject> m_motionLevelup, m_skill, m_equipment, m_arts, m_proficiency;
    UserCharacter m_beforeUserCharacterModel, m_afterUserCharacterModel;
    Arts m_artsBefore, m_artsAfter;
};

} // namespace Gui::Expedition
