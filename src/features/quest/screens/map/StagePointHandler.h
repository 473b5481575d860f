#pragma once

#include "engine/draw/Picture.h"
#include "features/quest/records/UserQuestModel.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

namespace Engine {
class Button;
class Image;
} // namespace Engine
namespace Gui {
class ImageToggleViewHandler;
}

namespace Gui::Quest {

// A place on the map: where the player sets out from, or a quest with its marks, badge or lock. A line leads
// to the next one.
class StagePointHandler : public Core::BaseBehaviour {
    COMPONENT(StagePointHandler)
public:
    using QuestAreaModel = CoreManager::Quest::QuestAreaModel;
    using QuestDataModel = CoreManager::Quest::QuestDataModel;
    using UserQuestModel = CoreManager::Quest::UserQuestModel;

    void InitStartPoint(const QuestAreaModel& area);
    void InitStagePoint(const Engine::Ptr<const QuestDataModel>& quest,
                        const Engine::Ptr<UserQuestModel>& userQuest); // missing while it is locked
    void DrawStageLine(const StagePointHandler& next);
    // First the way from there, then the place; and nothing behind the loading window.
    Engine::Routine ShowThatItOpens(Engine::Ref<StagePointHandler> before);

    bool IsClear() const { return m_userQuestData && m_userQuestData->IsClear(); }
    int32_t GetHandlerIndex() const { return m_questData ? m_questData->QuestOrder : 0; } // 0: the start
    const Engine::Ptr<UserQuestModel>& UserQuest() const { return m_userQuestData; }

    void SetTargetPoint(); // the marker takes the place of its stars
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
    AssetPlace<Engine::Picture> m_picture{*this};
};

} // namespace Gui::Quest
