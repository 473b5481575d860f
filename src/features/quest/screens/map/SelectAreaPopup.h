#pragma once

#include "features/quest/QuestManager.h"
#include "ui/AssetSlot.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui::Quest {

// A row with an area and a picture of one of its places.
class GettingSelectAreaHandler : public ScrollItemHandler {
    COMPONENT(GettingSelectAreaHandler)
public:
    void SetItemData(const CoreManager::Quest::QuestAreaModel& area);

    Engine::Ref<Engine::Button> m_gotoQuest;

private:
    Engine::Ref<Engine::Image> m_areaIcon;
    Engine::Ref<Engine::Label> m_areaName;
    AssetSlot<Engine::Picture> m_picture{*this};
};

// Lets the player jump to any area in which they have cleared a quest.
class SelectAreaPopup : public Core::BaseBehaviour {
    COMPONENT(SelectAreaPopup)
public:
    void OnCreated() override;
    void OpenSelectAreaPopup(Core::QuestDifficulty difficulty, Callback closePopupCallback);

private:
    void ShowRow(GettingSelectAreaHandler& cell, size_t row);
    void GotoArea(int32_t areaId);
    void ClosePopup();

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<Engine::SceneObject> m_window, m_noHaveItemMessage;
    Engine::Ref<Engine::Button> m_maskTapEvent, m_closeButton;
    CoreManager::Quest::QuestManager::Areas m_totalQuestAreas;
    Callback m_closePopupCallback;
};

} // namespace Gui::Quest
