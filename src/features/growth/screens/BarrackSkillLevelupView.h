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
class CommonCharacterIconHandler;
class SpSkillActionWaitTimeGauge;
} // namespace Gui

namespace Gui::Barrack {

// Levels up a special skill that a character has learned, or makes the character forget it. Levelling up
// takes either copies of the skill or books; a button switches between the two.
class BarrackSkillLevelupView : public SlidingPage {
    COMPONENT(BarrackSkillLevelupView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;

    void OnCreated() override;
    // The skill in the first slot can't be forgotten. Any other slot is free after its skill is forgotten.
    void OpenSkillLevelupView(const UserCharacter& character, const SpecialSkills::Skill& skill,
                              Callback back, Callback forgotten);

private:
    // Uses up `amount` of a material.
    using Fortify = std::function<void(int32_t amount, Callback finished)>;

    void SetSelectedSkillInfo();
    void ShowLevelAndGauge(int32_t exp);
    void ShowMaterials();
    void OnClickUseItemChange();
    MaterialPicker::Material GetCopies();
    std::vector<MaterialPicker::Material> GetBooks();
    MaterialPicker::Material ToMaterial(int32_t expOfOne, Fortify fortify);

    void Confirm(const Fortify& fortify, int32_t amount);
    void UseItemFinished(int32_t expBefore);
    Engine::Routine SkillLevelUpMotion(int32_t from, int32_t to);
    void EndMotion();

    void OnClickDropSkill();
    void DropSkillStart();
    void DropSkillFinished(const std::string& name, const std::string& reward);

    Engine::Ref<CommonCharacterIconHandler> m_characterIcon;
    Engine::Ref<Engine::Label> m_skillName, m_skillDescription, m_skillLevel, m_scrollViewTitle;
    Engine::Ref<Engine::Image> m_skillGauge;
    Engine::Ref<Engine::Particles> m_levelUpEffect;
    Engine::Ref<SpSkillActionWaitTimeGauge> m_skillActionWaitTimeGauge;
    Engine::Ref<MaterialPicker> m_materials;
    Engine::Ref<Engine::Button> m_dropEquipmentSkill, m_upItemChangeButton;

    UserCharacter m_selectedUserCharacter;
    SpecialSkills::Skill m_userEquipSkillData;
    bool m_isUseSkillItem = true; // copies, not books
    Callback m_back, m_forgotten;
    Engine::RoutineHandle m_motion;
};

} // namespace Gui::Barrack
