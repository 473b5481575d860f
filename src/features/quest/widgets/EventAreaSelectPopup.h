#pragma once

#include "features/quest/records/QuestRows.h"
#include "ui/AssetSlot.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Image;
class Label;
class OpacityGroup;
class Picture;
} // namespace Engine

namespace Gui::Quest {

// An event's banner.
class EventAreaInfoHandler : public ScrollItemHandler {
    COMPONENT(EventAreaInfoHandler)
public:
    using Group = Engine::Ptr<const CoreManager::Quest::QuestEventAreaGroupModel>;

    void SetItemData(const Group& model, std::function<void(const Group&)> selectCallback);
    void SetCursorVisible(bool isVisible) { m_cursor->SetActive(isVisible); }

private:
    Engine::Ref<Engine::Image> m_itemIcon;
    Engine::Ref<Engine::Label> m_name; // the name of its first area
    Engine::Ref<Engine::Button> m_itemIconButton;
    Engine::Ref<Engine::SceneObject> m_cursor;
    AssetSlot<Engine::Picture> m_banner{*this};
    Group m_model;
};

// Lets the player choose one of the current events (the part quest/EventAreaSelect).
//
//     m_events->Open([] { ... the quests of the chosen event ... });
//
// The choice is left in the DataManager for the quest scene. If there are no events at all, the callback runs
// at once.
class EventAreaSelectPopup : public Core::BaseBehaviour {
    COMPONENT(EventAreaSelectPopup)
public:
    void OnCreated() override;
    void Open(Callback moveSuccessCallback, Callback closed = {}); // `closed` runs if nothing was chosen
    void Close();

private:
    using Group = EventAreaInfoHandler::Group;

    void ShowRow(EventAreaInfoHandler& cell, size_t row);
    void SelectItem(const Group& group);
    void SetPeriod(const Group& group);
    void SetEventAppearNaviCharacter(const Group& group);
    void OnClickMove();

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<Engine::SceneObject> m_window, m_emptyQuestAlertMessage, m_period;
    Engine::Ref<Engine::Image> m_naviCharacter;
    Engine::Ref<Engine::OpacityGroup> m_naviCharacterCG;
    Engine::Ref<Engine::Button> m_closeButton, m_moveButton;
    Engine::Ref<Engine::Label> m_periodText;
    AssetSlot<Engine::Picture> m_navigator{*this};
    std::vector<Group> m_questEventAreaGroups; // in the order of the rows
    Group m_selectedEventAreaGroup;
    Callback m_callback, m_closed;
};

} // namespace Gui::Quest
