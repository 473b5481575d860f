#pragma once

#include "engine/draw/Picture.h"
#include "features/quest/records/UserQuestModel.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace Engine {
class Button;
class Image;
} // namespace Engine
namespace Gui {
class ImageToggleViewHandler;
}

namespace Gui::Quest {

// A point on the map: an area's starting point, or a quest with its stars, "new" badge or lock. A line
// connects it to the next one.
class StagePointHandler : public Core::BaseBehaviour {
    COMPONENT(StagePointHandler)
public:
    using QuestAreaModel = CoreManager::Quest::QuestAreaModel;
    using QuestDataModel = CoreManager::Quest::QuestDataModel;
    using UserQuestModel = CoreManager::Quest::UserQuestModel;

    void InitStartPoint(const QuestAreaModel& area);
    void InitStagePoint(const Engine::Ptr<const QuestDataModel>& quest,
                        const Engine::Ptr<UserQuestModel>& userQuest); // null if locked
    void DrawStageLine(const StagePointHandler& next);
    // Animates a newly unlocked quest: first the line from the point before, then the picture. Waits until
    // the loading window has closed.
    Engine::Routine AnimateUnlock(Engine::Ref<StagePointHandler> before);

    bool IsClear() const { return m_userQuestData && m_userQuestData->IsClear(); }
    int32_t GetHandlerIndex() const { return m_questData ? m_questData->QuestOrder : 0; } // 0: the start
    const Engine::Ptr<UserQuestModel>& UserQuest() const { return m_userQuestData; }

    void SetTargetPoint(); // hides its stars to make room for the marker
    void SetButtonEnable(bool isEnabled);

private:
    void SetPointImage(int32_t pointType);
    void ShowClearStatus();
    void OnClickStagePoint();

    Engine::Ref<Engine::Button> m_tapEvent;
    Engine::Ref<Engine::Image> m_questPointSprite, m_line;
    Engine::Ptr<Engine::Picture> m_openLine, m_lockedLine;
    Engine::Ref<Engine::SceneObject> m_newMark, m_clearStatusParent, m_lockIcon;
    std::vector<Engine::Ref<ImageToggleViewHandler>> m_clearStatusHandlers;

    Engine::Ptr<const QuestDataModel> m_questData;
    Engine::Ptr<UserQuestModel> m_userQuestData;
    AssetSlot<Engine::Picture> m_picture{*this};
};

} // namespace Gui::Quest
