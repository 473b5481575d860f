#pragma once

#include "engine/Ptr.h"
#include "features/growth/SpecialSkills.h"
#include "features/growth/widgets/MaterialPicker.h"
#include "ui/SlidingPage.h"

namespace Engine {
class Image;
class Particles;
} // namespace Engine

namespace Gui {
class SpSkillActionWaitTimeGauge;
}

namespace Gui::Barrack {

class BarrackCharacterImageHandler;

// Strengthens a special skill that a character has learned, by copies of it or by books, or forgets it.
class BarrackSkillLevelupView : public SlidingPage {
    COMPONENT(BarrackSkillLevelupView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;

    void OnCreated() override;
    // The first place always keeps its skill; another is free once its skill is forgotten.
    void OpenSkillLevelupView(const UserCharacter& character, const SpecialSkills::Skill& skill,
                              Callback back, Callback forgotten);

private:
    void SetSelectedSkillInfo();
    void ShowLevelAndGauge(int32_t exp);
    std::vector<MaterialPicker::Material> GetMaterials();
    MaterialPicker::Material ToMaterial(int32_t expOfOne);

    void Confirm(Callback use);
    void UseItemFinished(int32_t expBefore);
    Engine::Routine SkillLevelUpMotion(int32_t from, int32_t to);

    void OnClickDropSkill();
    void DropSkillStart();
    void DropSkillFinished(const std::string& name, const std::string& reward);

    Engine::Ref<BarrackCharacterImageHandler> m_characterCard;
    Engine::Ref<Engine::Label> m_skillName, m_skillDescription, m_skillLevel;
    Engine::Ref<Engine::Image> m_skillGauge;
    Engine::Ref<Engine::Particles> m_levelUpEffect;
    Engine::Ref<SpSkillActionWaitTimeGauge> m_skillActionWaitTimeGauge;
    Engine::Ref<MaterialPicker> m_materials;
    Engine::Ref<Engine::Button> m_dropEquipmentSkill;

    UserCharacter m_selectedUserCharacter;
    SpecialSkills::Skill m_userEquipSkillData;
    Callback m_back, m_forgotten;
    Engine::RoutineHandle m_motion;
};

} // namespace Gui::Barrack
