#pragma once

#include "features/raid/records/RaidTeamModel.h"
#include "ui/AssetSlot.h"
#include "ui/PopupWindowBase.h"
#include "ui/lists/EndlessList.h"

namespace Engine {
class Image;
class Label;
} // namespace Engine

namespace Gui::RaidGroup {

class RaidTeamUserListItem : public ScrollItemHandler {
    COMPONENT(RaidTeamUserListItem)
public:
    void Setup(const CoreManager::Raid::RaidTeamUser& user);

private:
    Engine::Ref<Engine::Image> _leaderCharacter;
    Engine::Ref<Engine::Label> _level, _userName, _message;
    Engine::Ref<Engine::SceneObject> _friendTag;
    AssetSlot<Engine::Picture> m_face{*this};
};

// The members of a team, friends first, and the button to join it.
class RaidTeamUserList : public PopupWindowBase {
    COMPONENT(RaidTeamUserList)
public:
    using Users = std::vector<Engine::Ptr<CoreManager::Raid::RaidTeamUser>>;

    void OnCreated() override;
    void SetUsers(int32_t teamId, const std::string& title, const Users& users, bool canEntry);

private:
    Engine::Ref<EndlessList> m_list;
    Users _users;
    Engine::Ref<Engine::SceneObject> _notJoinedText;
    Engine::Ref<Engine::Label> m_title;
    Engine::Ref<Engine::Button> _entryButton;
    int32_t _teamId = 0;
};

} // namespace Gui::RaidGroup
