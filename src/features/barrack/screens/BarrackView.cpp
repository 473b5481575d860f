#include "features/barrack/screens/BarrackView.h"

#include "features/barrack/detail/BarrackCharacterDetailView.h"
#include "features/barrack/screens/BarrackCharacterListView.h"
#include "features/barrack/screens/BarrackContext.h"
#include "features/barrack/screens/BarrackSellView.h"
#include "features/barrack/screens/BarrackTopView.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/deck/screens/BarrackDeckFormationView.h"
#include "features/deck/screens/BarrackDeckSettingView.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/screens/BarrackEquipmentListView.h"
#include "features/equipment/screens/BarrackEquipmentView.h"
#include "features/equipment/screens/BarrackQualityEffectPopup.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "ui/AlertPopupManager.h"
#include "ui/messages/EquipmentMessages.h"
#include "ui/messages/ErrorMessages.h"
#include "ui/sound/SoundManager.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackView, Core::BaseBehaviour, FIELD("header", commonHeaderView),
               FIELD("top", barrackTopView), FIELD("characterList", barrackCharacterListView),
               FIELD("detail", barrackCharacterDetailView), FIELD("release", barrackSellView),
               FIELD("decks", barrackDeckFormationView), FIELD("deckSetting", barrackDeckSettingView),
               FIELD("multiDeckSetting", multiDeckSettingView),
               FIELD("bossDeckSetting", bossEventMultiDeckSettingView),
               FIELD("equipmentList", equipmentListView), FIELD("equipment", barrackEquipmentView),
               FIELD("arts", barrackQualityEffectPopup));

using Core::Sound::SoundManager;

void BarrackView::OnCreated() {
    for (const auto& deckSetting :
         {barrackDeckSettingView, multiDeckSettingView, bossEventMultiDeckSettingView}) {
        const Returned returned = [deckSetting](const UserCharacter& character) {
            deckSetting->ReturnToDeckSettingView(character);
        };
        deckSetting->GotoEquipment = [this, returned](const UserCharacter& character) {
            OpenCharacterEquipment(character, returned);
        };
        deckSetting->GotoCharacterDetail = [this, returned](const UserCharacter& character) {
            OpenCharcterDetailView(character, returned);
        };
    }
}

void BarrackView::InitializeFromService(bool isTopOpened) {
    SoundManager::Instance()->LoadVoiceData(Core::VoiceType::Cast5);
    SoundManager::Instance()->LoadVoiceData(Core::VoiceType::Cast1, {}, false);
    if (isTopOpened) OpenBarrackTop();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void BarrackView::SetHeaderInfo(const std::string& title, Callback back) {
    if (!back) back = [] { BarrackContext::Return(); };
    commonHeaderView->InitHeader(LoadSceneConst::BARRACK, title, std::move(back));
}

void BarrackView::AddBackToHomeEvent(Callback action) {
    commonHeaderView->AddListenerToBackHome(std::move(action));
}

void BarrackView::OpenBarrackTop() {
    m_hasTop = true;
    barrackTopView->OpenBarrackTop();
}

void BarrackView::Leave() {
    if (m_hasTop)
        OpenBarrackTop();
    else
        BarrackContext::Return();
}

void BarrackView::OpenCharacterListView(Core::BattleActionType only) {
    barrackCharacterListView->OpenCharacterListView([this] { Leave(); }, only);
}

void BarrackView::OpenLevelupListView() {
    AlertPopupManager::Tell(MessageConstants::ErrMsg_UnavailableFeatureMessage);
    Leave();
}

void BarrackView::OpenEvolutionListView() {
    AlertPopupManager::Tell(MessageConstants::ErrMsg_UnavailableFeatureMessage);
    Leave();
}

void BarrackView::OpenDeckFormationView() {
    barrackDeckFormationView->Open([this] { Leave(); });
}

void BarrackView::OpenSellCharacterView() {
    barrackSellView->OpenSellView([this] { Leave(); });
}

void BarrackView::OpenEquipmentList(const UserEquipment& selected) {
    const auto& user = *Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserInfo;
    SetHeaderInfo(MessageConstants::EquipmentList, [this] {
        equipmentListView->SetActive(false);
        Leave();
    });
    equipmentListView->Open(user.EquipmentMaxCount, selected);
}

void BarrackView::OpenDeckFormation(const DeckSettingOrder& order) {
    const auto& page = order.Quest && order.Quest->IsBossEvent()             ? bossEventMultiDeckSettingView
                       : order.Deck && order.Deck->DeckCharacters.size() > 5 ? multiDeckSettingView
                                                                             : barrackDeckSettingView;
    page->Open(order);
}

void BarrackView::OpenCharacterEquipment(MoveScenePoint from, const UserCharacter& character) {
    equipmentListView->SetActive(false);
    barrackEquipmentView->OpenEquipmentView(character, from);
}

// A character's pages

void BarrackView::OpenCharcterDetailView(const UserCharacter& character, Returned returned) {
    barrackCharacterDetailView->OpenCharacterDetailView(character, std::move(returned));
}

void BarrackView::OpenCharacterEquipment(const UserCharacter& character, Returned returned) {
    barrackEquipmentView->OpenEquipmentView(character, std::move(returned));
}

void BarrackView::OpenCharacterSingleLevelupView(const UserCharacter& character, Returned returned) {
    AlertPopupManager::Tell(MessageConstants::ErrMsg_UnavailableFeatureMessage);
    returned(character);
}

void BarrackView::OpenCharcterEvolutionView(const UserCharacter& character, Returned returned) {
    AlertPopupManager::Tell(MessageConstants::ErrMsg_UnavailableFeatureMessage);
    returned(character);
}

void BarrackView::OpenUseItemView(const UserCharacter& character, Returned returned) {
    AlertPopupManager::Tell(MessageConstants::ErrMsg_UnavailableFeatureMessage);
    returned(character);
}

void BarrackView::OpenEquipSkillView(const UserCharacter& character, int32_t, Returned returned) {
    AlertPopupManager::Tell(MessageConstants::ErrMsg_UnavailableFeatureMessage);
    returned(character);
}

void BarrackView::OpenArtsView(const UserCharacter& character) {
    barrackQualityEffectPopup->OpenArtsView(character);
}

} // namespace Gui::Barrack
