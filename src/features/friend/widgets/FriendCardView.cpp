#include "features/friend/widgets/FriendCardView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/character/CharacterManager.h"
#include "features/friend/records/FriendModel.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "texts/CommonMessages.h"
#include "texts/FriendMessages.h"

namespace Gui {

COMPONENT_TYPE(FriendCardView, Core::BaseBehaviour, FIELD("icon", m_Icon), FIELD("name", m_name),
               FIELD("level", m_userRank), FIELD("login", m_lastLoginDate));

using Core::ServerTimer;

namespace {

std::string DescribeLogin(const std::string& date) {
    try {
        return Engine::Format(MessageConstants::Friend_LastLoginDate,
                              ServerTimer::Instance()->GetTimeSpanString(ServerTimer::Parse(date)));
    } catch (const Engine::FormatError&) {
        return "";
    }
}

} // namespace

void FriendCardView::SetData(const CoreManager::Friend::FriendModel& model,
                             const UnloadListAction& addUnloadList) {
    m_name->SetText(model.UserName);
    m_userRank->SetText(model.UserRank == 0 ? ""
                                            : Engine::Format(MessageConstants::Level_Label, model.UserRank));
    m_lastLoginDate->SetText(DescribeLogin(model.LastLoginDate));
    const int32_t leader = Core::Library<CoreManager::Character::CharacterManager>()->GetCharacterAssetName(
        model.LeaderCharacterId);
    m_face.Show(Engine::Format(AssetBundleNameConst::AssetName_CharacterItemIcon, leader), addUnloadList,
                IntoImage(m_Icon));
}

} // namespace Gui
