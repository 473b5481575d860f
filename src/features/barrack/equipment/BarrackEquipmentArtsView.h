#pragma once

#include "engine/Ptr.h"
#include "ui/lists/EndlessList.h"

namespace CoreManager::Character {
struct UserCharacterModel;
}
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

// A row with the arts of a piece of equipment, and how far the character has mastered them.
class BarrackEquipArtsItemHandler : public ScrollItemHandler {
    COMPONENT(BarrackEquipArtsItemHandler)
public:
    using UserCharacter = Engine::Ptr<CoreManager::Character::UserCharacterModel>;
    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;

    void SetItemData(const UserCharacter& character, const UserEquipment& equipment);

private:
    Engine::Ref<Engine::Button> m_tapEvent;
    Engine::Ref<BarrackEquipResourceItemHandler> m_thumbnail;
    Engine::Ref<Engine::Label> m_equipName, m_artsDescription;
    Engine::Ref<EquipmentProficiencyView> m_equipmentProficiencyView;
};

// The arts of all pieces in the character's equipment list, in the same order.
class BarrackEquipmentArtsView : public Core::BaseBehaviour {
    COMPONENT(BarrackEquipmentArtsView)
public:
    using UserCharacter = BarrackEquipArtsItemHandler::UserCharacter;
    using UserEquipments = std::vector<BarrackEquipArtsItemHandler::UserEquipment>;

    void GoToTop();
    void InitScrollItem(const UserCharacter& character, const UserEquipments& equipments);
    void UpdateArtsListView(); // call it when the selection has changed

private:
    Engine::Ref<EndlessList> m_list;
};

} // namespace Gui::Barrack
