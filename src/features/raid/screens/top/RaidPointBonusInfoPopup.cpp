#include "features/raid/screens/top/RaidPointBonusInfoPopup.h"

#include "engine/draw/Label.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/raid/screens/top/RaidTopContext.h"
#include "ui/sound/SoundManager.h"

namespace Gui::RaidTop {

COMPONENT_TYPE(RaidPointBonusInfoPopup, PopupWindowBase, FIELD("name", eventNameText),
               FIELD("content", contentWindow), FIELD("description", descriptionItemTemplate),
               FIELD("characters", unitsTemplete), FIELD("character", characterTemplete),
               FIELD("caution", caution));

void RaidPointBonusInfoPopup::CreateBonusList(const std::string& eventName,
                                              const std::vector<RaidPointBoostViewModel>& models) {
    for (const auto& row : std::exchange(m_rows, {}))
        if (row) row->Destroy();
    eventNameText->SetText(eventName);
    for (const RaidPointBoostViewModel& model : models) CreateCharacterList(model);
    caution->SetAsLastSibling();
}

void RaidPointBonusInfoPopup::CreateCharacterList(const RaidPointBoostViewModel& model) {
    Add(descriptionItemTemplate, *contentWindow)
        .GetComponentBelow<Engine::Label>(true)
        ->SetText(model.BoostCondition->Description);
    Engine::SceneObject& units = Add(unitsTemplete, *contentWindow);
    for (const auto& character : model.Characters)
        Add(characterTemplete, units)
            .GetComponent<CommonCharacterIconHandler>()
            ->SetCharacterInfo(character, RaidTopContext::AddUnloadList, [id = character->CharacterId] {
                RaidTopContext::RaiseEvent(RaidTopEvents::GotoCharacterPreview, id);
            });
}

Engine::SceneObject& RaidPointBonusInfoPopup::Add(const Engine::Ref<Engine::SceneObject>& rowTemplate,
                                                  Engine::SceneObject& parent) {
    Engine::SceneObject& row = rowTemplate->Copy(parent);
    row.SetActive(true);
    m_rows.emplace_back(row);
    return row;
}

} // namespace Gui::RaidTop
