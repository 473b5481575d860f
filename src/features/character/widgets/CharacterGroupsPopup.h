#pragma once

#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "ui/PopupWindowBase.h"

namespace Engine {
class Label;
class ScrollView;
} // namespace Engine

namespace Gui {

// Lists characters in groups, each under a description (the part CharacterGroups). Tapping a character passes
// its id to the callback.
class CharacterGroupsPopup : public PopupWindowBase {
    COMPONENT(CharacterGroupsPopup)
public:
    using CharacterMaster = CommonCharacterIconHandler::Character;

    void OnCreated() override { InitializeEvents(); }

protected:
    struct Group {
        std::string Description;
        std::vector<CharacterMaster> Characters;
    };

    void Open(const std::string& title, const std::vector<Group>& groups,
              const CommonCharacterIconHandler::UnloadListAction& addUnloadList,
              std::function<void(int32_t characterId)> tapped);
    void OnClose() override;

private:
    Engine::SceneObject& Add(const Engine::Ref<Engine::SceneObject>& rowTemplate,
                             Engine::SceneObject& parent);

    Engine::Ref<Engine::Label> m_title;
    Engine::Ref<Engine::ScrollView> m_scroll;
    Engine::Ref<Engine::SceneObject> m_contentWindow, m_descriptionItemTemplate, m_unitsTemplate,
        m_unitTemplate, m_caution;
    std::vector<Engine::Ref<Engine::SceneObject>> m_rows;
};

} // namespace Gui
