#include "features/town/widgets/map/TreasureBonusItemIconHandler.h"

#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/item/records/ItemMasterModel.h"

namespace Gui::Town {

using Engine::Ease;
using Engine::Tweens;

COMPONENT_TYPE(TreasureBonusItemIconHandler, Core::BaseBehaviour, FIELD("icon", m_icon),
               FIELD("name", m_name), FIELD("description", m_description),
               FIELD("moves", m_canvasGroupOffset));

void TreasureBonusItemIconHandler::SetTreasureCharacter(const Character& character) {
    m_icon->SetCharacterInfo(character);
    ShowTexts(character->CharacterName, character->CharacterText);
}
void TreasureBonusItemIconHandler::SetTreasureItem(const CoreManager::Item::ItemMainMasterModel& item) {
    m_icon->SetItemInfo(item);
    ShowTexts(item.ItemName, item.ItemText);
}
void TreasureBonusItemIconHandler::SetTreasureEquipment(
    const CoreManager::Equipment::EquipmentMainMasterModel& equipment) {
    m_icon->SetEquipmentInfo(equipment);
    ShowTexts(equipment.EquipmentName, equipment.EquipmentText);
}

void TreasureBonusItemIconHandler::ShowTexts(const std::string& name, const std::string& description) {
    m_name->SetText(name);
    m_description->SetText(description);
    AppearPopup();
}

void TreasureBonusItemIconHandler::AppearPopup() {
    Engine::SceneObject& moving = m_canvasGroupOffset->Host();
    moving.SetLocalPosition({0, -CanvasMoveY});
    m_canvasGroupOffset->SetAlpha(0);
    Engine::Sequence sequence{Engine::Ref<Engine::Object>(this)};
    sequence.Append(Tweens::MoveLocalY(moving, 0, 0.5f).SetEase(Ease::OutCubic))
        .Join(m_canvasGroupOffset->FadeTo(1, 0.3f).SetEase(Ease::OutCubic))
        .Append(Tweens::MoveLocalY(moving, CanvasMoveY, 0.5f).SetEase(Ease::InCubic))
        .Join(m_canvasGroupOffset->FadeTo(0, 0.4f).SetEase(Ease::InCubic));
    sequence.OnComplete([this] { Host().Destroy(); });
}

} // namespace Gui::Town
