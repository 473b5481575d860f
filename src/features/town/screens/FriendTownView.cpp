#include "features/town/screens/FriendTownView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/CharacterManager.h"
#include "features/friend/records/ProfileModel.h"
#include "features/profile/screens/LoadInformationContext.h"
#include "features/town/records/TownMasterModel.h"
#include "features/town/records/UserTownModel.h"
#include "features/town/screens/FriendTownContext.h"
#include "features/town/widgets/map/TownMap.h"
#include "features/town/widgets/windows/TownWindows.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "player/LevelProgress.h"
#include "scenes/LoadingViewManager.h"
#include "texts/CommonMessages.h"
#include "ui/LabelUtils.h"

namespace Gui {

COMPONENT_TYPE(FriendTownView, Core::GameBaseView, FIELD("town", m_town), FIELD("windows", m_townWindows),
               FIELD("icon", m_mainCharaIcon), FIELD("name", m_playerName), FIELD("level", m_playerLevel),
               FIELD("gauge", m_peopleGauge), FIELD("people", m_peopleValue),
               FIELD("player", m_mainCharaProfileButton), FIELD("profile", m_profileButton),
               FIELD("back", m_backButton));

using Core::DataManager;
using Core::DataTransferKeys;
using CoreManager::Friend::ProfileModel;

void FriendTownView::InitializeFromService() {
    // The chat passes the profile under a key of its own.
    for (const auto& key :
         {DataTransferKeys::KeyFriendTownProfile, DataTransferKeys::KeyFriendTownProfileFromHome})
        if (!m_friendProfileModel) m_friendProfileModel = DataManager::Instance().GetDataOnce(key);
    if (!m_friendProfileModel) return FriendTownContext::Return(); // nobody to visit
    Listen(m_backButton, [] { FriendTownContext::Return(); });
    Listen(m_profileButton, [this] { OpenProfile(); });
    Listen(m_mainCharaProfileButton, [this] { OpenProfile(); });
    UpdateHeaderUserParams();
    StartRoutine(OpenTown());
}

Engine::Routine FriendTownView::OpenTown() {
    co_await m_town->Open(m_friendProfileModel->Town->TownLevel, m_friendProfileModel->Facilities);
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void FriendTownView::OnEnabled() {
    if (m_friendProfileModel) UpdateHeaderUserParams();
}

std::vector<Engine::Ptr<CoreManager::Town::UserTownUnitModel>> FriendTownView::GetTownUnits() const {
    return m_friendProfileModel->TownUnits;
}
Engine::Ref<Town::TownMap> FriendTownView::GetTownMap() const {
    return m_town;
}
Engine::Ref<Town::TownWindows> FriendTownView::GetTownWindows() const {
    return m_townWindows;
}

void FriendTownView::UpdateHeaderUserParams() {
    const ProfileModel& profile = *m_friendProfileModel;
    m_playerName->SetText(profile.UserName);
    m_playerLevel->SetText(Engine::Format(MessageConstants::Level_Label, profile.UserRank));
    if (const auto& level = profile.Town->TownPopulationMaster) {
        const bool isTopLevel = level->NextRankExp <= 0;
        const int32_t sinceLevelBegan = profile.Town->Population - level->TotalRankExp;
        m_peopleValue->SetText(isTopLevel ? "MAX"
                                          : LabelUtils::GetNumberToThirdPointString(sinceLevelBegan) + "/" +
                                                LabelUtils::GetNumberToThirdPointString(level->NextRankExp));
        m_peopleGauge->SetFill(CoreManager::User::LevelProgress::Of(*profile.Town).Fraction);
    }
    const int32_t asset = Core::Library<CoreManager::Character::CharacterManager>()->GetCharacterAssetName(
        profile.LeaderCharacterId);
    m_face.Show(Engine::Format(AssetBundleNameConst::AssetName_CharacterHomeIcon, asset),
                FriendTownContext::AddUnloadList, IntoImage(m_mainCharaIcon));
}

void FriendTownView::OpenProfile() {
    DataManager::Instance().SetData(DataTransferKeys::KeyFriendTownProfile, m_friendProfileModel);
    LoadInformationContext::Open(MoveScenePoint::FriendTown);
}

} // namespace Gui
