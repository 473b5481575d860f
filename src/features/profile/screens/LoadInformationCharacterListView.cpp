#include "features/profile/screens/LoadInformationCharacterListView.h"

#include "engine/widgets/Button.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CharacterGrid.h"
#include "features/profile/screens/LoadInformationCharacterInfoView.h"
#include "features/profile/screens/LoadInformationContext.h"
#include "features/profile/screens/LoadInformationView.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "texts/ProfileMessages.h"

namespace Gui {

using Core::SeType;
using Core::Sound::SoundManager;
using CoreManager::Character::CharacterManager;
using CoreManager::User::Player;

COMPONENT_TYPE(LoadInformationCharacterListView, SlidingPage, FIELD("profile", m_profile),
               FIELD("characters", m_characters), FIELD("info", m_characterInfoView),
               FIELD("hint", m_noSelectCharacterMessage), FIELD("change", m_changeLeaderButton));

void LoadInformationCharacterListView::OnCreated() {
    const auto markSelected = [this](const Character& character, CommonCharacterIconHandler& icon) {
        icon.SetMaskSelected(IsSelectedItem(character));
    };
    m_characters->Initialize({.AddUnloadList = LoadInformationContext::AddUnloadList,
                              .Tapped = [this](const Character& character) { SelectCharacter(character); },
                              .Mark = markSelected},
                             m_characterInfoView->Host());
    Listen(m_changeLeaderButton, [this] { OnClickChangeLeader(); });
}

void LoadInformationCharacterListView::OpenCharacterListView() {
    Host().SetActive(true);
    selectedCharacterData =
        Core::Library<CharacterManager>()->GetUserCharacter(Player().UserInfo->LeaderCharacterCd);
    m_characters->Show();
    PreviewCharacterInfo();
    m_profile->SetHeaderInfo(MessageConstants::LoadInfo_LeaderChange, [this] { CloseCharacterListView(); });
    SlideIn();
}

bool LoadInformationCharacterListView::IsSelectedItem(const Character& character) const {
    return character && selectedCharacterData && character->MasterId == selectedCharacterData->MasterId;
}

void LoadInformationCharacterListView::SelectCharacter(const Character& character) {
    SoundManager::Instance()->PlaySe(SeType::Click);
    if (!character || IsSelectedItem(character)) return;
    selectedCharacterData = character;
    m_characters->Refresh();
    PreviewCharacterInfo();
}

void LoadInformationCharacterListView::PreviewCharacterInfo() {
    m_noSelectCharacterMessage->SetActive(!selectedCharacterData);
    if (selectedCharacterData)
        m_characterInfoView->SetCharacterInfo(
            *selectedCharacterData, selectedCharacterData->ObjectCd == Player().UserInfo->LeaderCharacterCd);
}

void LoadInformationCharacterListView::OnClickChangeLeader() {
    if (!selectedCharacterData) return;
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Core::Library<CharacterManager>()->ChangeLeader(selectedCharacterData->ObjectCd,
                                                    IfAlive([this] { ChangeLeaderFinished(); }));
}

void LoadInformationCharacterListView::ChangeLeaderFinished() {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    m_profile->ApearNaviCharacterAndChangeIconNewLeader();
    CloseCharacterListView();
}

void LoadInformationCharacterListView::CloseCharacterListView() {
    Host().SetActive(false);
    m_profile->OpenLoadInfomationTopView();
}

} // namespace Gui
