#pragma once

#include "features/chat/ChatStorage.h"
#include "ui/AssetSlot.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui::Chat {

class ChatIgnoreItemHandler : public ScrollItemHandler {
    COMPONENT(ChatIgnoreItemHandler)
public:
    void SetItemData(const CoreManager::Chat::ChatIgnoreModel& entry);

    Engine::Ref<Engine::Button> m_button;

private:
    Engine::Ref<Engine::Image> m_iconImage;
    Engine::Ref<Engine::Label> m_userName;
    AssetSlot<Engine::Picture> m_icon{*this};
};

// Lists the players whose messages are hidden. Tapping one offers to show them again.
class ChatIgnoreListView : public Core::BaseBehaviour {
    COMPONENT(ChatIgnoreListView)
public:
    void UpdateIgnoreList();
    Callback Closed;

    void OnCreated() override;

private:
    void ShowRow(ChatIgnoreItemHandler& cell, size_t row);
    void Remove(const Engine::Ptr<CoreManager::Chat::ChatIgnoreModel>& entry);

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<Engine::SceneObject> m_empty;
    Engine::Ref<Engine::Label> m_count;
    Engine::Ref<Engine::Button> m_closeButton;
    CoreManager::Chat::ChatStorage::IgnoreList m_ignored;
};

} // namespace Gui::Chat
