#pragma once

#include "engine/stage/SceneObject.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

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
class Image;
class Label;
class OpacityGroup;
class Picture;
} // namespace Engine
namespace Gui::Barrack {
class BarrackBaseSkillHandler;
class BarrackEquipItemHandler;
} // namespace Gui::Barrack

namespace Gui {

class BaseCharacterInfoView;
class EquipmentInfoView;
class PvpQualityInfoView;

// A member of a deck with all that makes it strong. The lists may tell of others as well.
struct PvpCharacterDetailModel {
    template <class Record> using List = std::vector<Engine::Ptr<Record>>;
    using Character = Engine::Ptr<CoreManager::Character::UserCharacterModel>;

    Character UserCharacter;
    List<CoreManager::Equipment::UserEquipmentModel> UserEquipments;
    List<CoreManager::Character::UserProficiencyModel> Proficiencies;
    List<CoreManager::Character::UserEquipSkillModel> EquipSkills;
    std::function<void(const Character& character)> GotoEquipmentAction;

    // One of the player's own.
    static PvpCharacterDetailModel OfPlayer(const Character& character);
};

enum class PvpCharacterDetailPanel : int32_t { Chara = 0, Skill = 1, Equip = 2 };

// Shows it on three pages: values, skills, equipment with its arts (the part deck/CharacterDetail).
class PvpCharacterDetailView : public Core::BaseBehaviour {
    COMPONENT(PvpCharacterDetailView)
public:
    using UnloadListAction = AssetPlaceBase::UnloadListAction;

    void OnCreated() override;
    void Open(const PvpCharacterDetailModel& detailModel, const UnloadListAction& addUnloadList,
              PvpCharacterDetailPanel panelType = PvpCharacterDetailPanel::Chara);

private:
    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;

    void Leaf(int32_t by);
    void SetInfoPanel();
    void SetCharacterSkillInfo();
    void SetCharacterEquipmentInfo();
    void SelectEquipedItem(const UserEquipment& equipment);
    void Close(Callback closed = {});

    Engine::Ref<Engine::SceneObject> m_window;
    Engine::Ref<Engine::OpacityGroup> m_InfoPanelCG;
    std::vector<Engine::Ref<Engine::SceneObject>> m_pages, m_pageViewPoints;
    Engine::Ref<Engine::Button> m_leftArrow, m_rightArrow, m_closeButton, m_shade, m_gotoEquipmentButton;
    Engine::Ref<Engine::Image> m_characterImage;
    Engine::Ref<BaseCharacterInfoView> m_characterInfoView;
    std::vector<Engine::Ref<Barrack::BarrackBaseSkillHandler>> m_skills;
    std::vector<Engine::Ref<Barrack::BarrackEquipItemHandler>> m_equipItemHandlers;
    Engine::Ref<Engine::Label> m_charaPosition, m_charaName, m_total;
    Engine::Ref<EquipmentInfoView> m_equipmentInfoView;
    Engine::Ref<Engine::SceneObject> m_noSelectedMessage;
    Engine::Ref<PvpQualityInfoView> m_qualityInfoView;
    AssetPlace<Engine::Picture> m_card{*this};

    PvpCharacterDetailModel m_model;
    UnloadListAction m_addUnloadList;
    int32_t m_pageIndex = 0;
};

} // namespace Gui
