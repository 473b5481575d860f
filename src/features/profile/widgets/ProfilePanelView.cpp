#include "features/profile/widgets/ProfilePanelView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "features/character/CharacterManager.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/friend/records/ProfileModel.h"
#include "features/town/records/UserTownModel.h"
#include "framework/LibraryManager.h"
#include "texts/ProfileMessages.h"
#include "ui/HyphenationJpnUtils.h"

namespace Gui {

COMPONENT_TYPE(ProfilePanelView, Core::BaseBehaviour, FIELD("name", m_userName), FIELD("id", m_displayId),
               FIELD("level", m_levelLabel), FIELD("message", m_userMessage),
               FIELD("population", m_population), FIELD("buildings", m_building),
               FIELD("characters", m_commander), FIELD("equipment", m_weapon),
               FIELD("production", m_collection), FIELD("icon", m_leaderIcon), FIELD("hero", m_leader));

void ProfilePanelView::Show(const CoreManager::Friend::ProfileModel& profile,
                            const UnloadListAction& addUnloadList) {
    const auto withCommas = [](int32_t number) { return Engine::Format("{0:#,0}", number); };
    m_userName->SetText(profile.UserName);
    m_displayId->SetText(Engine::Format(MessageConstants::LoadInfo_UserID, profile.DisplayId));
    m_levelLabel->SetText(Engine::Format(MessageConstants::LoadInfo_UserLv, profile.UserRank));
    m_userMessage->SetText(HyphenationJpnUtils::GetText(profile.Message, *m_userMessage));
    m_population->SetText(withCommas(profile.Town ? profile.Town->Population : 0));
    m_building->SetText(withCommas(profile.FacilityCount()));
    m_commander->SetText(withCommas(profile.CharacterCount));
    m_weapon->SetText(withCommas(profile.EquipmentCount));
    m_collection->SetText(std::to_string(profile.SumProduceAmount()));
    ShowLeader(profile.LeaderCharacterId, addUnloadList);
}

void ProfilePanelView::ShowLeader(int32_t characterId, const UnloadListAction& addUnloadList) {
    const auto leader =
        Core::Library<CoreManager::Character::CharacterManager>()->GetCharacterMasterModel(characterId);
    m_leader->Appear(leader ? leader->CharacterAssetname : 0, addUnloadList);
    if (leader)
        m_leaderIcon->SetCharacterInfo(leader, addUnloadList);
    else
        m_leaderIcon->SetBlankFrame();
}

} // namespace Gui
