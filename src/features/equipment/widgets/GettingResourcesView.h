#pragma once

#include "features/quest/records/UserQuestModel.h"
#include "ui/AssetPlace.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {

// A quest in the list.
class GettingResourcesItemHandler : public ScrollItemHandler {
    COMPONENT(GettingResourcesItemHandler)
public:
    using UserQuest = Engine::Ptr<CoreManager::Quest::UserQuestModel>;

    void SetItemData(const UserQuest& userQuestModel, Callback tapped);

private:
    Engine::Ref<Engine::Button> m_gotoQuest;
    Engine::Ref<Engine::Image> m_questIcon;
    Engine::Ref<Engine::Label> m_questCategory, m_questName;
    AssetPlace<Engine::Picture> m_picture{*this};
};

// Where to get a material: the quests that drop it, and a way straight there (the part equipment/Sources).
class GettingResourcesView : public Core::BaseBehaviour {
    COMPONENT(GettingResourcesView)
public:
    using UserQuest = GettingResourcesItemHandler::UserQuest;

    // The first callback leaves for the scene "Quest", which finds on the blackboard where to go; the other
    // tells that the player has closed the window.
    void OpenPopup(int32_t itemId, int32_t materialAmount, bool isFromBlacksmith, Callback jumpToQuest,
                   Callback closed = {});
    void ClosePopup(); // nobody is told

    // Those that the player can play today.
    static std::vector<UserQuest> GetQuestsThatDrop(int32_t itemId);

private:
    void OnClickGotoQuest(const UserQuest& quest);

    Engine::Ref<Engine::SceneObject> m_window, m_noHaveItemMessage;
    Engine::Ref<EndlessList> m_list;
    Engine::Ref<Engine::Image> m_itemImage;
    Engine::Ref<Engine::Label> m_equipmentAmount;
    Engine::Ref<Engine::Button> m_closeButton, m_shade;

    Callback m_jumpToQuestCallback;
    bool m_isFromBlacksmith = false;
    AssetPlace<Engine::Picture> m_picture{*this};
};

} // namespace Gui
