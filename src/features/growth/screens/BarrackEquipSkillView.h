#pragma once

#include "engine/Ptr.h"
#include "ui/SlidingPage.h"

namespace CoreManager::Character {
struct UserCharacterModel;
struct UserEquipSkillItemModel;
struct UserEquipSkillModel;
} // namespace CoreManager::Character

namespace Engine {
class Label;
}
namespace Gui {
class EndlessList;
}

namespace Gui::Barrack {

class BarrackCharacterImageHandler;

// Teaches a character a special skill in one of its free places. A tap on a skill asks, and teaches it.
class BarrackEquipSkillView : public SlidingPage {
    COMPONENT(BarrackEquipSkillView)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using Callback = Core::BaseBehaviour::Callback;
    // The skill is there; the page has left.
    using Learned =
        std::function<void(const Engine::Ptr<CoreManager::Character::UserEquipSkillModel>& skill)>;

    void OpenEquipSkillView(const UserCharacter& character, int32_t position, Callback back, Learned learned);

private:
    using EquipSkillItem = Engine::Ptr<CoreManager::Character::UserEquipSkillItemModel>;

    void SetItemList();
    void OnClickEquipSkill(const EquipSkillItem& skill);
    void EquipSkillStart(const EquipSkillItem& skill);
    void EquipFinished();

    Engine::Ref<BarrackCharacterImageHandler> m_characterCard;
    Engine::Ref<EndlessList> m_skills;
    Engine::Ref<Engine::Label> m_hint;
    Engine::Ref<Engine::SceneObject> m_empty;

    UserCharacter m_selectedUserCharacter;
    int32_t m_frameIndex = 0;
    Callback m_back;
    Learned m_learned;
};

} // namespace Gui::Barrack
