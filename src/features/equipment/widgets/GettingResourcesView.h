#pragma once

#include "features/quest/records/UserQuestModel.h"
#include "framework/WeekType.h"
#include "scenes/Screens.h"
#include "ui/AssetSlot.h"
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
    AssetSlot<Engine::Picture> m_picture{*this};
};

// Shows the quests that drop a material, each with a button that leads there (the part equipment/Sources).
class GettingResourcesView : public Core::BaseBehaviour {
    COMPONENT(GettingResourcesView)
public:
    using UserQuest = GettingResourcesItemHandler::UserQuest;

    // `screen` is the one it opens on, and the one the player returns to from a quest.
    void OpenPopup(int32_t itemId, int32_t materialAmount, const ScreenName& screen, Callback closed = {});
    void ClosePopup(); // without running the `closed` callback

    // Only quests that the player can play today. Normal quests must also have been cleared before.
    static std::vector<UserQuest> GetQuestsThatDrop(int32_t itemId);

protected:
    void OnEnabled() override;

private:
    Engine::Ref<Engine::SceneObject> m_window, m_noHaveItemMessage;
    Engine::Ref<EndlessList> m_list;
    Engine::Ref<Engine::Image> m_itemImage;
    Engine::Ref<Engine::Label> m_equipmentAmount;
    Engine::Ref<Engine::Button> m_closeButton, m_shade;

    int32_t m_itemId{};
    Core::WeekType m_today{};
    std::vector<UserQuest> m_quests;
    AssetSlot<Engine::Picture> m_picture{*this};
};

} // namespace Gui
