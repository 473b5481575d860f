#pragma once

#include "features/quest/records/UserQuestModel.h"
#include "ui/PopupWindowBase.h"

namespace Engine {
class Label;
class ScrollView;
} // namespace Engine

namespace Gui::Quest {

// Who makes a quest give more, by what they do for it (the part quest/DropBonus). A touch shows the
// character.
class QuestDropBonusInfoPopUpView : public PopupWindowBase {
    COMPONENT(QuestDropBonusInfoPopUpView)
public:
    void OnCreated() override { InitializeEvents(); }
    void Open(const CoreManager::Quest::UserQuestModel& quest); // nothing for a quest without such

protected:
    void OnClose() override;

private:
    void SetCharacterList(const CoreManager::Quest::UserQuestModel& quest);
    Engine::SceneObject& Add(const Engine::Ref<Engine::SceneObject>& rowTemplate,
                             Engine::SceneObject& parent);

    Engine::Ref<Engine::Label> m_questNameText;
    Engine::Ref<Engine::ScrollView> m_scroll;
    Engine::Ref<Engine::SceneObject> m_contentWindow, m_descriptionItemTemplate, m_unitsTemplate,
        m_unitTemplate, m_caution;
    std::vector<Engine::Ref<Engine::SceneObject>> m_rows;
};

} // namespace Gui::Quest
