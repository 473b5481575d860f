#pragma once

#include "engine/stage/SceneObject.h"
#include "features/quest/records/UserQuestModel.h"
#include "ui/AssetSlot.h"
#include "ui/lists/ScrollItemHandler.h"

namespace Engine {
class Button;
class Image;
class Label;
class OpacityGroup;
class Picture;
} // namespace Engine

namespace Gui::Quest {

// A row in the list of special quests.
class DailyQuestItemHandler : public ScrollItemHandler {
    COMPONENT(DailyQuestItemHandler)
public:
    using Quest = Engine::Ptr<CoreManager::Quest::UserQuestModel>;

    void SetItemData(const Quest& userQuest, std::function<void(const Quest&)> callback);
    void SetCursorVisible(bool isVisible) { m_questSelectIcon->SetActive(isVisible); }

private:
    Engine::Ref<Engine::Image> m_questIcon, m_questAttribute;
    Engine::Ref<Engine::OpacityGroup> m_questIconCG;
    Engine::Ref<Engine::SceneObject> m_questSelectIcon, m_isNewMark, m_isClearMark, m_timePanel;
    Engine::Ref<Engine::Label> m_questCategoryName, m_questName, m_stamina, m_bossSpendItem, m_clearCount,
        m_remainderTime;
    Engine::Ref<Engine::Button> m_questTapEvent;
    AssetSlot<Engine::Picture> m_picture{*this};
    Engine::Tween m_fade;
    Quest m_userQuest;
};

} // namespace Gui::Quest
