#pragma once

#include "ui/AssetSlot.h"
#include "ui/SlidingPage.h"

#include <vector>

namespace CoreManager {
namespace Character {
struct UserCharacterModel;
struct UserEquipSkillModel;
struct UserProficiencyModel;
} // namespace Character
namespace Equipment {
struct UserEquipmentModel;
}
} // namespace CoreManager
namespace Engine {
class Button;
class Label;
class OpacityGroup;
} // namespace Engine
namespace Gui::Barrack {
class BarrackBaseSkillHandler;
class BarrackCharacterImageHandler;
class BarrackEquipItemHandler;
} // namespace Gui::Barrack

namespace Gui {

class BaseCharacterInfoView;
class EquipmentInfoView;
class ImageToggleViewHandler;
class PvpQualityInfoView;

// A deck member with everything that adds to its strength. The lists may include other characters' entries.
struct PvpCharacterDetailModel {
    template <class Record> using List = std::vector<Engine::Ptr<Record>>;
    using Character = Engine::Ptr<CoreManager::Character::UserCharacterModel>;

    Character UserCharacter;
    List<CoreManager::Equipment::UserEquipmentModel> UserEquipments;
    List<CoreManager::Character::UserProficiencyModel> Proficiencies;
    List<CoreManager::Character::UserEquipSkillModel> EquipSkills;
    std::function<void(const Character& character)> GotoEquipmentAction;

    // For one of the player's own characters.
    static PvpCharacterDetailModel OfPlayer(const Character& character);
};

enum class PvpCharacterDetailPanel : int32_t { Chara = 0, Skill = 1, Equip = 2 };

// Shows a deck member over the screen (the part deck/CharacterDetail): its card on the left, and on the right
// three pages for stats, skills, and equipment with arts.
class PvpCharacterDetailView : public SlidingPage {
    COMPONENT(PvpCharacterDetailView)
public:
    using UnloadListAction = AssetSlotBase::UnloadListAction;

    void OnCreated() override;
    void Open(const PvpCharacterDetailModel& detailModel, const UnloadListAction& addUnloadList,
              PvpCharacterDetailPanel panelType = PvpCharacterDetailPanel::Chara);

private:
    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;

    void TurnPage(int32_t by);
    void SetInfoPanel();
    void SetCharacterSkillInfo();
    void SetCharacterEquipmentInfo();
    void SelectEquipedItem(const UserEquipment& equipment);

    Engine::Ref<Barrack::BarrackCharacterImageHandler> m_characterImageHandler;
    Engine::Ref<Engine::OpacityGroup> m_InfoPanelCG;
    std::vector<Engine::Ref<Engine::SceneObject>> m_pages;
    std::vector<Engine::Ref<ImageToggleViewHandler>> m_pageViewPoints;
    Engine::Ref<Engine::Button> m_leftArrow, m_rightArrow, m_closeButton, m_gotoEquipmentButton;
    Engine::Ref<BaseCharacterInfoView> m_characterInfoView;
    std::vector<Engine::Ref<Barrack::BarrackBaseSkillHandler>> m_skills;
    std::vector<Engine::Ref<Barrack::BarrackEquipItemHandler>> m_equipItemHandlers;
    Engine::Ref<Engine::Label> m_charaPosition, m_charaName, m_total;
    Engine::Ref<EquipmentInfoView> m_equipmentInfoView;
    Engine::Ref<Engine::SceneObject> m_noSelectedMessage;
    Engine::Ref<PvpQualityInfoView> m_qualityInfoView;

    PvpCharacterDetailModel m_model;
    UnloadListAction m_addUnloadList;
    int32_t m_pageIndex = 0;
    Engine::Tween m_fade;
};

} // namespace Gui
