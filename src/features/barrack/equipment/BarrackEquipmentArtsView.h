#pragma once

#include "engine/Ptr.h"
#include "ui/lists/ListViewBase.h"

#include <unordered_map>

namespace CoreManager::Character {
struct UserCharacterModel;
struct UserProficiencyModel;
} // namespace CoreManager::Character
namespace CoreManager::Equipment {
struct UserEquipmentModel;
}
namespace Engine {
class Button;
class Label;
} // namespace Engine
namespace Gui {
class EquipmentProficiencyView;
}

namespace Gui::Barrack {

class BarrackEquipResourceItemHandler;

// What a piece teaches, and how much of it the character has learned.
class BarrackEquipArtsItemHandler : public ScrollItemHandler {
    COMPONENT(BarrackEquipArtsItemHandler)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;
    using UserProficiency = Engine::Ptr<CoreManager::Character::UserProficiencyModel>;

    void SetItemData(const UserCharacter& character, const UserEquipment& equipment,
                     const UserProficiency& proficiency);
    void SwitchSelectStatus(); // by the page's choice

private:
    Engine::Ref<Engine::Button> m_tapEvent;
    Engine::Ref<BarrackEquipResourceItemHandler> m_thumbnail;
    Engine::Ref<Engine::Label> m_equipName, m_artsDescription;
    Engine::Ref<EquipmentProficiencyView> m_equipmentProficiencyView;
};

// The arts of all pieces in the character's list, in the same order.
class BarrackEquipmentArtsView : public ListViewBase<BarrackEquipArtsItemHandler, Core::BaseBehaviour> {
    COMPONENT(BarrackEquipmentArtsView)
public:
    using UserCharacter = BarrackEquipArtsItemHandler::UserCharacter;
    using UserEquipments = std::vector<BarrackEquipArtsItemHandler::UserEquipment>;

    void InitScrollItem(const UserCharacter& character, const UserEquipments& equipments);
    void UpdateArtsListView(); // something else has been chosen
    void Close() { InitScrollItem(nullptr, {}); }

protected:
    void OnUpdateItem(int32_t index, BarrackEquipArtsItemHandler& item) override;

private:
    std::unordered_map<int32_t, BarrackEquipArtsItemHandler::UserProficiency>
        m_EquipmentIdByProficiencyDic; // pieces of a kind share one
    UserEquipments m_UserEquipments;
    UserCharacter m_UserCharacterModel;
};

} // namespace Gui::Barrack
