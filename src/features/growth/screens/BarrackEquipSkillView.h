#pragma once

#include "engine/Ptr.h"
#include "features/barrack/widgets/BarrackBaseSkillHandler.h"
#include "ui/SlidingPage.h"
#include "ui/lists/ScrollListView.h"

namespace CoreManager::Character {
struct UserCharacterModel;
struct UserEquipSkillItemModel;
struct UserEquipSkillModel;
} // namespace CoreManager::Character

namespace Gui::Barrack {

class BarrackCharacterImageHandler;

using EquipSkillItem = Engine::Ptr<CoreManager::Character::UserEquipSkillItemModel>;

// A special skill that nobody has learned yet.
class BarrackEquipSkillItemHandler : public ScrollListLineHandler<BarrackBaseSkillHandler, EquipSkillItem> {
    COMPONENT(BarrackEquipSkillItemHandler)
protected:
    void SetItemToHandler(BarrackBaseSkillHandler& row, const EquipSkillItem* skill) override;
};

class BarrackEquipSkillList : public ScrollListView<BarrackBaseSkillHandler, EquipSkillItem> {
    COMPONENT(BarrackEquipSkillList)
};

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
    void SetItemList();
    void OnClickEquipSkill(const EquipSkillItem& skill);
    void EquipSkillStart(const EquipSkillItem& skill);
    void EquipFinished();

    Engine::Ref<BarrackCharacterImageHandler> m_characterCard;
    Engine::Ref<BarrackEquipSkillList> m_skills;
    Engine::Ref<Engine::Label> m_hint;
    Engine::Ref<Engine::SceneObject> m_empty;

    UserCharacter m_selectedUserCharacter;
    int32_t m_frameIndex = 0;
    Callback m_back;
    Learned m_learned;
};

} // namespace Gui::Barrack
