#include "features/character/widgets/CharacterGroupsPopup.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "ui/lists/ScrollHelper.h"

#include <utility>

namespace Gui {

COMPONENT_TYPE(CharacterGroupsPopup, PopupWindowBase, FIELD("name", m_title), FIELD("scroll", m_scroll),
               FIELD("content", m_contentWindow), FIELD("description", m_descriptionItemTemplate),
               FIELD("characters", m_unitsTemplate), FIELD("character", m_unitTemplate),
               FIELD("caution", m_caution));

void CharacterGroupsPopup::Open(const std::string& title, const std::vector<Group>& groups,
                                const CommonCharacterIconHandler::UnloadListAction& addUnloadList,
                                std::function<void(int32_t characterId)> tapped) {
    m_title->SetText(title);
    for (const Group& group : groups) {
        const Engine::SceneObject& description = Add(m_descriptionItemTemplate, *m_contentWindow);
        description.GetComponentBelow<Engine::Label>(/*withHidden=*/true)->SetText(group.Description);
        if (group.Characters.empty()) continue;
        Engine::SceneObject& tiles = Add(m_unitsTemplate, *m_contentWindow);
        for (const CharacterMaster& row : group.Characters) {
            const auto tile = Add(m_unitTemplate, tiles).GetComponent<CommonCharacterIconHandler>();
            tile->SetCharacterInfo(row, addUnloadList, [tapped, id = row->CharacterId] {
                Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::MenuSelect);
                tapped(id);
            });
        }
    }
    m_caution->SetAsLastSibling(); // below the groups
    PopupWindowBase::Open();
    ScrollHelper::SetScrollVerticalNormalizedPosition(*m_scroll, ScrollVerticalNormalizedPosition::Top);
}

Engine::SceneObject& CharacterGroupsPopup::Add(const Engine::Ref<Engine::SceneObject>& rowTemplate,
                                               Engine::SceneObject& parent) {
    Engine::SceneObject& row = rowTemplate->Copy(parent);
    row.SetActive(true);
    m_rows.emplace_back(row);
    return row;
}

void CharacterGroupsPopup::OnClose() {
    for (const auto& row : std::exchange(m_rows, {}))
        if (row) row->Destroy();
    PopupWindowBase::OnClose();
}

} // namespace Gui
