#include "features/barrack/screens/BarrackView.h"

#include "features/barrack/decks/BarrackDeckFormationView.h"
#include "features/barrack/decks/BarrackDeckSettingView.h"
#include "features/barrack/detail/BarrackCharacterDetailView.h"
#include "features/barrack/equipment/BarrackEquipmentListView.h"
#include "features/barrack/equipment/BarrackEquipmentView.h"
#include "features/barrack/equipment/BarrackQualityEffectPopup.h"
#include "features/barrack/screens/BarrackCharacterListView.h"
#include "features/barrack/screens/BarrackSellView.h"
#include "features/barrack/screens/BarrackTopView.h"
#include "features/growth/widgets/GrowthPages.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/EquipmentMessages.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackView, Core::BaseBehaviour, FIELD("header", commonHeaderView),
               FIELD("top", barrackTopView), FIELD("characterList", barrackCharacterListView),
               FIELD("detail", barrackCharacterDetailView), FIELD("release", barrackSellView),
               FIELD("arts", barrackQualityEffectPopup), FIELD("equipmentList", equipmentListView),
               FIELD("equipment", barrackEquipmentView), FIELD("growth", growthPages),
               FIELD("decks", deckFormationView), FIELD("deck", deckSettingView),
               FIELD("rounds", multiDeckSettingView), FIELD("bossDecks", bossEventMultiDeckSettingView));

void BarrackView::InitializeFromService(bool hasPage) {
    if (!hasPage) OpenBarrackTop();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

// Voices are only loaded while this screen is open; other screens load their own.
void BarrackView::OnEnabled() {
    using Core::VoiceType;
    Core::Sound::SoundManager::Instance()->LoadVoiceData(VoiceType::Cast5, [] {
        Core::Sound::SoundManager::Instance()->LoadVoiceData(VoiceType::Cast1, /*callback=*/{},
                                                             /*isClear=*/false);
    });
}

void BarrackView::OnDisabled() {
    for (const auto speaker : {Core::VoiceType::Cast5, Core::VoiceType::Cast1})
        Core::Sound::SoundManager::Instance()->VoiceDataClear(speaker);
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
    OpenCharacterListView([this] { Leave(); }, only);
}
void BarrackView::OpenCharacterListView(Callback closed, Core::BattleActionType only) {
    barrackCharacterListView->OpenCharacterListView(std::move(closed), only);
}

void BarrackView::OpenSellCharacterView(Callback closed) {
    barrackSellView->OpenSellView(std::move(closed));
}

void BarrackView::OpenEquipmentList(const UserEquipment& selected) {
    const auto& user = *CoreManager::User::Player().UserInfo;
    BarrackContext::SetHeaderInfo(MessageConstants::EquipmentList,
                                  [this] { equipmentListView->Close([this] { Leave(); }); });
    equipmentListView->Open(user.EquipmentMaxCount, selected);
}

void BarrackView::OpenCharcterDetailView(const UserCharacter& character, Returned returned) {
    barrackCharacterDetailView->OpenCharacterDetailView(character, std::move(returned));
}
void BarrackView::OpenEquipmentOf(const UserCharacter& character, Returned returned, bool isStepByStep) {
    barrackEquipmentView->OpenEquipmentView(character, std::move(returned), isStepByStep);
}
void BarrackView::OpenArtsView(const UserCharacter& character) {
    barrackQualityEffectPopup->OpenArtsView(character);
}

void BarrackView::OpenLevelupListView() {
    growthPages->OpenLevelupList([this] { Leave(); });
}
void BarrackView::OpenEvolutionListView() {
    growthPages->OpenEvolutionList([this] { Leave(); });
}
void BarrackView::OpenCharacterSingleLevelupView(const UserCharacter& character, Returned returned) {
    growthPages->OpenLevelup(character, std::move(returned));
}
void BarrackView::OpenCharcterEvolutionView(const UserCharacter& character, Returned returned) {
    growthPages->OpenEvolution(character, std::move(returned));
}
void BarrackView::OpenUseItemView(const UserCharacter& character, Returned returned) {
    growthPages->OpenUseItem(character, std::move(returned));
}
void BarrackView::OpenEquipSkillView(const UserCharacter& character, int32_t position, Returned returned) {
    growthPages->OpenSkill(character, position, std::move(returned));
}

void BarrackView::OpenDecks(Callback closed) {
    deckFormationView->Open(std::move(closed));
}

void BarrackView::OpenDeckFormation(const DeckSettingOptions& options) {
    const bool isBossEvent = options.Quest && options.Quest->IsBossEvent();
    if (isBossEvent)
        bossEventMultiDeckSettingView->Open(options);
    else if (options.HasRounds)
        multiDeckSettingView->Open(options);
    else
        deckSettingView->Open(options);
}

} // namespace Gui::Barrack
