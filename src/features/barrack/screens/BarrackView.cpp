#include "features/barrack/screens/BarrackView.h"

#include "features/barrack/screens/BarrackContext.h"
#include "features/deck/screens/BarrackDeckFormationView.h"
#include "features/deck/screens/BarrackDeckSettingView.h"
#include "features/equipment/records/UserEquipmentModel.h"
#include "features/equipment/screens/BarrackEquipmentListView.h"
#include "features/equipment/screens/BarrackEquipmentView.h"
#include "features/growth/screens/GrowthPages.h"
#include "framework/LibraryManager.h"
#include "network/player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "ui/messages/EquipmentMessages.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackView, Core::BaseBehaviour, FIELD("header", commonHeaderView),
               FIELD("equipmentList", equipmentListView), FIELD("equipment", barrackEquipmentView),
               FIELD("growth", growthPages), FIELD("decks", deckFormationView),
               FIELD("deck", deckSettingView), FIELD("rounds", multiDeckSettingView),
               FIELD("bossDecks", bossEventMultiDeckSettingView));

void BarrackView::InitializeFromService(bool hasPage) {
    if (!hasPage) OpenEquipmentList();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void BarrackView::SetHeaderInfo(const std::string& title, Callback back) {
    if (!back) back = [] { BarrackContext::Return(); };
    commonHeaderView->InitHeader(LoadSceneConst::BARRACK, title, std::move(back));
}

void BarrackView::AddBackToHomeEvent(Callback action) {
    commonHeaderView->AddListenerToBackHome(std::move(action));
}

void BarrackView::OpenEquipmentList(const UserEquipment& selected) {
    const auto& user = *Core::Library<CoreManager::User::UserManager>()->GetPlayer().UserInfo;
    SetHeaderInfo(MessageConstants::EquipmentList);
    equipmentListView->Open(user.EquipmentMaxCount, selected);
}

void BarrackView::OpenCharacterEquipment(MoveScenePoint from, const UserCharacter& character) {
    equipmentListView->SetActive(false);
    barrackEquipmentView->OpenEquipmentView(character, from);
}

void BarrackView::OpenLevelupListView() {
    growthPages->OpenLevelupList([] { BarrackContext::Return(); });
}
void BarrackView::OpenEvolutionListView() {
    growthPages->OpenEvolutionList([] { BarrackContext::Return(); });
}
void BarrackView::OpenCharacterSingleLevelupView(const UserCharacter& character, Returned returned) {
    growthPages->OpenLevelup(character, std::move(returned));
}
void BarrackView::OpenCharcterEvolutionView(const UserCharacter& character, Returned returned) {
    growthPages->OpenEvolution(character, std::move(returned));
}

void BarrackView::OpenDecks(Callback closed) {
    deckFormationView->Open(std::move(closed));
}

void BarrackView::OpenDeckFormation(const DeckSettingOrder& order) {
    m_deckSetting = order.Quest && order.Quest->IsBossEvent() ? bossEventMultiDeckSettingView
                    : order.HasRounds                         ? multiDeckSettingView
                                                              : deckSettingView;
    m_deckSetting->GotoEquipment = [this](const UserCharacter& character) {
        OpenCharacterEquipment(MoveScenePoint::BarrackDeckSetting, character);
    };
    m_deckSetting->Open(order);
}

void BarrackView::ReturnToDecks(const UserCharacter& character) {
    deckFormationView->Return(character);
}

void BarrackView::ReturnToDeckFormation(const UserCharacter& character) {
    m_deckSetting->ReturnToDeckSettingView(character);
}

} // namespace Gui::Barrack
