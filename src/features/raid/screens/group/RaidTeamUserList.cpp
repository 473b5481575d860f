#include "features/raid/screens/group/RaidTeamUserList.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/raid/screens/group/RaidGroupContext.h"

namespace Gui::RaidGroup {

COMPONENT_TYPE(RaidTeamUserListItem, ScrollItemHandler, FIELD("icon", _leaderCharacter),
               FIELD("level", _level), FIELD("name", _userName), FIELD("message", _message),
               FIELD("friend", _friendTag));
COMPONENT_TYPE(RaidTeamUserList, PopupWindowBase, FIELD("list", m_list), FIELD("empty", _notJoinedText),
               FIELD("title", m_title), FIELD("join", _entryButton));

void RaidTeamUserListItem::Setup(const CoreManager::Raid::RaidTeamUser& user) {
    _level->SetText(Engine::Format("Lv {0}", user.Level));
    _userName->SetText(user.UserName);
    _message->SetText(user.FormatedMessage());
    _friendTag->SetActive(user.IsFriend);
    const auto [bundle, asset] = AssetBundleUtils::NamesOf(Core::ItemType::Character, user.LeaderCharacterId);
    m_face.ShowFrom(bundle, asset, RaidGroupContext::AddUnloadList, IntoImage(_leaderCharacter));
}

void RaidTeamUserList::OnCreated() {
    Listen(_entryButton, [this] { RaidGroupContext::RaiseEvent(RaidGroupEvents::EntryToTeam, _teamId); });
}

void RaidTeamUserList::SetUsers(int32_t teamId, const std::string& title, const Users& users, bool canEntry) {
    _teamId = teamId;
    _users = users;
    m_title->SetText(title);
    _notJoinedText->SetActive(users.empty());
    _entryButton->SetInteractable(canEntry);
    m_list->GoTo(0);
    m_list->Show<RaidTeamUserListItem>(users.size(),
                                       [this](auto& cell, size_t row) { cell.Setup(*_users[row]); });
}

} // namespace Gui::RaidGroup
