#pragma once

#include "engine/Ptr.h"
#include "framework/BaseBehaviour.h"

#include <vector>

namespace CoreManager::Character {
struct UserCharacterModel;
}

namespace Gui::Barrack {

class BarrackBaseSkillHandler;
class SkillLevelsPopup;

// All skills of a character: its own, those from limit breaks and awakenings, and learned special skills.
class BarrackCharacterSkillInfoView : public Core::BaseBehaviour {
    COMPONENT(BarrackCharacterSkillInfoView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using LearnAction = std::function<void(int32_t position)>; // special skill slot, from 1

    void SetCharactterSkillList(const UserCharacter& character, const LearnAction& learn);

private:
    void SetSpecialSkill(const UserCharacter& character);
    void SetExSkill(const UserCharacter& character);
    void SetAwakeningSkill(const UserCharacter& character);
    void SetEquipSkill(const UserCharacter& character, const LearnAction& learn);

    Engine::Ref<BarrackBaseSkillHandler> m_spSkillHandler, m_exSkillHandler, m_awakeningSkillHandler;
    std::vector<Engine::Ref<BarrackBaseSkillHandler>> m_equipSkillHandlers;
    Engine::Ref<SkillLevelsPopup> m_levels;
};

} // namespace Gui::Barrack
