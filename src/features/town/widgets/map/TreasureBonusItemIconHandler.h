#pragma once

#include "framework/BaseBehaviour.h"

#include <string>

namespace CoreManager::Character {
struct CharacterMainMasterModel;
}
namespace CoreManager::Equipment {
struct EquipmentMainMasterModel;
}
namespace CoreManager::Item {
struct ItemMainMasterModel;
}
namespace Engine {
class Label;
class OpacityGroup;
} // namespace Engine

namespace Gui {
class CommonCharacterIconHandler;
}

namespace Gui::Town {

// Shows what was in a chest: the item rises with its name, and disappears after a moment.
class TreasureBonusItemIconHandler : public Core::BaseBehaviour {
    COMPONENT(TreasureBonusItemIconHandler)
public:
    using Character = Engine::Ptr<const CoreManager::Character::CharacterMainMasterModel>;

    void SetTreasureCharacter(const Character& character);
    void SetTreasureItem(const CoreManager::Item::ItemMainMasterModel& item);
    void SetTreasureEquipment(const CoreManager::Equipment::EquipmentMainMasterModel& equipment);
    void ShowTexts(const std::string& name, const std::string& description); // for things without a picture

private:
    static constexpr float CanvasMoveY = 160;

    void AppearPopup();

    Engine::Ref<CommonCharacterIconHandler> m_icon;
    Engine::Ref<Engine::Label> m_name, m_description;
    Engine::Ref<Engine::OpacityGroup> m_canvasGroupOffset; // what moves and fades
};

} // namespace Gui::Town
