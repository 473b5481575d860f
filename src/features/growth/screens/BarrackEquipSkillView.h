#pragma once

#include "engine/Ptr.h"
#include "ui/AssetSlot.h"
#include "ui/SlidingPage.h"
#include "ui/lists/ScrollItemHandler.h"

namespace CoreManager::Character {
struct UserCharacterModel;
struct UserEquipSkillItemModel;
struct UserEquipSkillModel;
} // namespace CoreManager::Character

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine
namespace Gui {
class EndlessList;
class SpSkillActionWaitTimeGauge;
} // namespace Gui

namespace Gui::Barrack {

class BarrackCharacterImageHandler;

// A special skill that can be learned, and how many copies the player has.
class BarrackEquipSkillItemHandler : public ScrollItemHandler {
    COMPONENT(BarrackEquipSkillItemHandler)
public:
    void SetItemData(const CoreManager::Character::UserEquipSkillItemModel& skill, bool isSelected,
                     Callback select);

private:
    Engine::Ref<Engine::Image> m_skillIcon;
    Engine::Ref<Engine::Label> m_skillName, m_skillDescription;
    Engine::Ref<SpSkillActionWaitTimeGauge> m_skillActionWaitTimeGauge;
    Engine::Ref<Engine::Button> m_equipmentSkillButton;
    Engine::Ref<Engine::SceneObject> m_selecteMask;
    AssetSlot<Engine::Picture> m_picture{*this};
};

// Lets the player choose a special skill for one of a character's free slots.
class BarrackEquipSkillView : public SlidingPage {
    COMPONENT(BarrackEquipSkillView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Callback = Core::BaseBehaviour::Callback;
    // Called when the skill has been learned and the page is hidden.
    using Learned =
        std::function<void(const Engine::Ptr<CoreManager::Character::UserEquipSkillModel>& skill)>;

    void OnCreated() override;
    void OpenEquipSkillView(const UserCharacter& character, int32_t position, Callback back, Learned learned);

private:
    using EquipSkillItem = Engine::Ptr<CoreManager::Character::UserEquipSkillItemModel>;

    void SetItemList();
    void SelecteItem(const EquipSkillItem& skill);
    void OnClickEquipSkill();
    void EquipSkillStart(const EquipSkillItem& skill);
    void EquipFinished();
    void GoBack();

    Engine::Ref<BarrackCharacterImageHandler> m_characterCard;
    Engine::Ref<EndlessList> m_skills;
    Engine::Ref<Engine::Label> m_lockStatus, m_skillUnlockDescription;
    Engine::Ref<Engine::SceneObject> m_empty;
    Engine::Ref<Engine::Button> m_equipSkill;

    UserCharacter m_selectedUserCharacter;
    EquipSkillItem m_selectedUserEquipSkillItem;
    int32_t m_frameIndex = 0;
    Callback m_back;
    Learned m_learned;
};

} // namespace Gui::Barrack
