#include "features/profile/screens/LoadInformationCharacterListView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/CharaSortType.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CharaFilterSortController.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/profile/screens/LoadInformationCharacterInfoView.h"
#include "features/profile/screens/LoadInformationContext.h"
#include "features/profile/screens/LoadInformationView.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "ui/EventSystemUtils.h"
#include "ui/lists/ItemControllerLimited.h"
#include "ui/lists/ScrollHelper.h"
#include "ui/messages/ProfileMessages.h"
#include "ui/sound/SoundManager.h"

namespace Gui {

using Core::SeType;
using Core::Sound::SoundManager;
using CoreManager::Character::CharacterManager;
using CoreManager::User::PlayerModel;

COMPONENT_TYPE(LoadInformationCharacterListView, SlidingPage, FIELD("profile", m_profile),
               FIELD("list", m_InfiniteScroll), FIELD("rows", m_ItemControllerLimited),
               FIELD("scroll", m_scrollrect), FIELD("amount", m_characterAmount),
               FIELD("info", m_characterInfoView), FIELD("hint", m_noSelectCharacterMessage),
               FIELD("filterSort", m_charaFilterSortController), FIELD("change", m_changeLeaderButton));
COMPONENT_TYPE(LoadInformationCharacterLineHandler, ScrollItemHandler, FIELD("icons", m_characterItems));

namespace {

const PlayerModel& Player() {
    return Core::Library<CoreManager::User::UserManager>()->GetPlayer();
}

} // namespace

void LoadInformationCharacterListView::OpenCharacterListView() {
    EventSystemUtils::Instance()->SetEventSystem(false);
    Host().SetActive(true);
    selectedCharacterData =
        Core::Library<CharacterManager>()->GetUserCharacter(Player().UserInfo->LeaderCharacterCd);
    LoadFilterSort();
    RefreshList();
    m_profile->SetHeaderInfo(MessageConstants::LoadInfo_LeaderChange, [this] { CloseCharacterListView(); });
    SlideIn();
    Listen(m_changeLeaderButton, [this] { OnClickChangeLeader(); });
}

void LoadInformationCharacterListView::LoadFilterSort() {
    using Titles = CoreManager::Character::CharaSortTypeExtention;
    if (std::exchange(m_isFilterSortReady, true)) return m_charaFilterSortController->OpenParent();
    m_charaFilterSortController->Initiallize([this] { RefreshList(); }, Titles::ToStringArray(),
                                             Titles::GetDefaultIndex(), m_characterInfoView->Host());
}

void LoadInformationCharacterListView::RefreshList() {
    SetCharacterList();
    StartRoutine(InitScrollItem(this));
}

void LoadInformationCharacterListView::SetCharacterList() {
    const PlayerModel& player = Player();
    m_userCharacters = Core::Library<CharacterManager>()->GetSortCharacterListCommon(
        Core::Library<CharacterManager>()->GetFilteredCharacterList(
            player.UserCharacters, m_charaFilterSortController->GetFilterTypeModel()),
        player.UserProficiencies, m_charaFilterSortController->GetSortTypeModel());
    m_characterAmount->SetText(
        Engine::Format("所持数：{0} / {1}", m_userCharacters.size(), player.UserInfo->CharacterMaxCount));
}

Engine::Routine
LoadInformationCharacterListView::InitScrollItem(Engine::Ref<LoadInformationCharacterListView> self) {
    co_await Engine::NextFrame();
    const auto count = static_cast<int32_t>(self->m_userCharacters.size());
    self->m_ItemControllerLimited->SetMaxItemCount((count + CurrentPerLine - 1) / CurrentPerLine);
    self->m_InfiniteScroll->InitInfiniteScroll();
    ScrollHelper::SetScrollVerticalNormalizedPosition(*self->m_scrollrect,
                                                      ScrollVerticalNormalizedPosition::Top);
    co_await Engine::NextFrame();
    self->PreviewCharacterInfo();
    EventSystemUtils::Instance()->SetEventSystem(true);
}

LoadInformationCharacterListView::Character
LoadInformationCharacterListView::GetCharacter(int32_t line, int32_t place) const {
    const auto index = static_cast<size_t>(line * CurrentPerLine + place);
    return index < m_userCharacters.size() ? m_userCharacters[index] : Character();
}

bool LoadInformationCharacterListView::IsSelectedItem(const Character& character) const {
    return character && selectedCharacterData && character->MasterId == selectedCharacterData->MasterId;
}

void LoadInformationCharacterListView::SelectCharacter(const Character& character) {
    SoundManager::Instance()->PlaySe(SeType::Click);
    if (!character || IsSelectedItem(character)) return;
    selectedCharacterData = character;
    for (const auto& line :
         m_InfiniteScroll->Host().GetComponentsBelow<LoadInformationCharacterLineHandler>())
        line->ShowSelection();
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
                                                    [self = Engine::Ref(this)] {
                                                        if (self) self->ChangeLeaderFinished();
                                                    });
}

void LoadInformationCharacterListView::ChangeLeaderFinished() {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    m_profile->ApearNaviCharacterAndChangeIconNewLeader();
    CloseCharacterListView();
}

void LoadInformationCharacterListView::CloseCharacterListView() {
    ScrollHelper::SetScrollVerticalNormalizedPosition(*m_scrollrect, ScrollVerticalNormalizedPosition::Top);
    m_InfiniteScroll->ResetInfiniteScroll();
    Host().SetActive(false);
    m_profile->OpenLoadInfomationTopView();
}

void LoadInformationCharacterLineHandler::UpdateItemData(int32_t index) {
    m_line = index;
    const auto list = Host().GetComponentInParents<LoadInformationCharacterListView>();
    for (size_t place = 0; place < m_characterItems.size(); ++place) {
        const auto character = list->GetCharacter(index, static_cast<int32_t>(place));
        const bool isShown = character && character->MainMaster;
        m_characterItems[place]->Host().SetActive(isShown);
        if (isShown)
            m_characterItems[place]->SetCharacterInfo(
                character->MainMaster, LoadInformationContext::AddUnloadList,
                [list, character] { list->SelectCharacter(character); });
    }
    ShowSelection();
}

void LoadInformationCharacterLineHandler::ShowSelection() {
    const auto list = Host().GetComponentInParents<LoadInformationCharacterListView>();
    for (size_t place = 0; place < m_characterItems.size(); ++place)
        m_characterItems[place]->SetMaskSelected(
            list->IsSelectedItem(list->GetCharacter(m_line, static_cast<int32_t>(place))));
}

} // namespace Gui
