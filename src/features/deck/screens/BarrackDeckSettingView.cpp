#include "features/deck/screens/BarrackDeckSettingView.h"

#include "bundles/UnloadAssetUtils.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/RestrictionUtils.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/BaseCharacterInfoView.h"
#include "features/character/widgets/CharacterGrid.h"
#include "features/deck/BarrackConfig.h"
#include "features/deck/DeckManager.h"
#include "features/deck/screens/DeckStack.h"
#include "features/expedition/ExpeditionCheckUtils.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "features/playerBattle/records/PlayerBattleDataModel.h"
#include "features/quest/QuestBattleFieldTypeExtention.h"
#include "features/quest/QuestDropBoostTypeExtention.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadSceneConst.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/MoveSceneHelper.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "ui/AlertPopupManager.h"
#include "ui/messages/CharacterMessages.h"
#include "ui/messages/CommonMessages.h"
#include "ui/messages/PvpMessages.h"
#include "ui/messages/QuestMessages.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackDeckSettingView, SlidingPage, FIELD("header", m_header),
               FIELD("characters", m_characters), FIELD("info", m_characterInfoView),
               FIELD("equipment", m_equipButton), FIELD("detail", m_characterDetailButton),
               OPTIONAL_FIELD("switch", m_switchButton), OPTIONAL_FIELD("stack", m_stack),
               FIELD("names", m_deckNames), FIELD("members", m_deckMemberHandler));

using CoreManager::Deck::BarrackConfig;
using CoreManager::Deck::DeckManager;

namespace {

void AddUnloadList(const std::string& bundleName) {
    UnloadAssetUtils::AddUnloadList(MoveScenePoint::BarrackTop, bundleName);
}

} // namespace

void BarrackDeckSettingView::OnCreated() {
    m_characters->Initialize(
        {.AddUnloadList = AddUnloadList,
         .Tapped = [this](const UserCharacter& character) { OnClickCharacter(character); },
         .Mark = [this](const UserCharacter& character,
                        CommonCharacterIconHandler& icon) { MarkInList(character, icon); },
         .Restrict =
             [this](const CharacterGridActions::CharacterList& characters) {
                 return m_order.From == MoveScenePoint::Pvp
                            ? CoreManager::Character::RestrictionUtils::RestrictionPvp(characters)
                            : characters;
             }},
        m_characterInfoView->Host().Parent());
    Listen(m_equipButton, [this] { Leave(GotoEquipment); });
    Listen(m_characterDetailButton, [this] { Leave(GotoCharacterDetail); });
    if (m_switchButton) Listen(m_switchButton, [this] { OnClickSwitch(); });
}

void BarrackDeckSettingView::Open(const DeckSettingOrder& order) {
    Host().SetActive(true);
    m_order = order;
    m_formation = DeckFormation(m_deckNames.size(), order.Deck ? order.Deck->DeckCharacters
                                                               : CoreManager::Deck::DeckCharacterList{});
    for (size_t deck = 0; deck < m_deckNames.size(); ++deck) m_deckNames[deck]->SetText(GetDeckName(deck));
    if (m_stack) m_stack->BringToFront(0, 0);
    m_selectedCharacter = nullptr;
    m_isChanged = false;
    m_characters->Show();
    ReturnToDeckSettingView(nullptr);
}

void BarrackDeckSettingView::ReturnToDeckSettingView(const UserCharacter& selected) {
    Host().SetActive(true);
    SetHeaderInfo();
    if (selected) {
        m_selectedCharacter = selected;
        m_characterInfoView->SetCharacterInfo(selected, AddUnloadList);
    } else {
        m_characterInfoView->SetNoInformation();
    }
    SetDeckFormations();
    SlideIn();
}

void BarrackDeckSettingView::SetHeaderInfo() {
    m_header->InitHeader(LoadSceneConst::BARRACK, MessageConstants::CharacterHeader_Deck,
                         [this] { CloseCharacterListView(); });
    m_header->AddListenerToBackHome(
        [this] { UpdateDeckAndJump(false, [] { MoveSceneHelper::Instance()->Open(true); }); });
}

std::string BarrackDeckSettingView::GetDeckName(size_t deck) const {
    const auto number = static_cast<int32_t>(deck) + 1;
    if (IsBossEventDeck()) return Engine::Format(MessageConstants::BossEventDeckName, number);
    if (m_deckNames.size() > 1) return Engine::Format(MessageConstants::PvpRoundBattleDeckTitle, number);
    return m_order.From == MoveScenePoint::Pvp ? MessageConstants::PvpDeck : m_order.Deck->Name();
}

// Selection

void BarrackDeckSettingView::OnClickCharacter(const UserCharacter& character) {
    if (CoreManager::Expedition::ExpeditionCheckUtils::IsExpedingMember(character->ObjectCd)) return;
    if (!IsSelectedCharacter(character, false)) return SelectCharacter(character, false);
    if (m_formation.Has(character))
        DropMemberFromDeck(character);
    else if (!m_formation.IsFull())
        FormMemberToDeck(character);
}

void BarrackDeckSettingView::OnClickDeckMember(size_t place) {
    const UserCharacter character = m_formation.At(place);
    if (IsSelectedCharacter(character, true))
        DropMemberFromDeck(character);
    else
        SelectCharacter(character, true);
}

bool BarrackDeckSettingView::IsSelectedCharacter(const UserCharacter& character, bool isInDeck) const {
    return m_selectedCharacter && character->ObjectCd == m_selectedCharacter->ObjectCd &&
           m_isSelectDeckFrame == isInDeck;
}

void BarrackDeckSettingView::SelectCharacter(const UserCharacter& character, bool isInDeck) {
    m_selectedCharacter = character;
    m_isSelectDeckFrame = isInDeck;
    m_characterInfoView->SetCharacterInfo(character, AddUnloadList);
    SetDeckFormations();
}

void BarrackDeckSettingView::FormMemberToDeck(const UserCharacter& character) {
    m_formation.Add(character);
    Changed();
}

void BarrackDeckSettingView::DropMemberFromDeck(const UserCharacter& character) {
    m_formation.Remove(character);
    Changed();
}

void BarrackDeckSettingView::Changed() {
    m_isChanged = true;
    m_selectedCharacter = nullptr;
    m_isSelectDeckFrame = false;
    m_characterInfoView->SetNoInformation();
    SetDeckFormations();
}

void BarrackDeckSettingView::OnClickSwitch() {
    m_formation.BringNextToFront();
    m_stack->BringToFront(m_formation.Front());
    SetDeckFormations();
}

// Drawing

void BarrackDeckSettingView::SetDeckFormations() {
    for (size_t place = 0; place < m_deckMemberHandler.size(); ++place) {
        CommonCharacterIconHandler& icon = *m_deckMemberHandler[place];
        const UserCharacter character = m_formation.At(place);
        if (!character) {
            icon.SetBlankFrame();
            icon.SetMaskClear(false);
            continue;
        }
        icon.SetCharacterInfo(character->MainMaster, AddUnloadList,
                              [this, place] { OnClickDeckMember(place); });
        if (IsSelectedCharacter(character, true))
            icon.SetMaskTapUnselect(true);
        else
            MarkBoosts(character, icon);
    }
    m_equipButton->SetInteractable(m_selectedCharacter && GotoEquipment);
    m_characterDetailButton->SetInteractable(m_selectedCharacter && GotoCharacterDetail);
    m_characters->Refresh();
}

void BarrackDeckSettingView::MarkInList(const UserCharacter& character,
                                        CommonCharacterIconHandler& icon) const {
    icon.SetMaskClear(false);
    icon.SetCommonBoostIcon();
    if (CoreManager::Expedition::ExpeditionCheckUtils::IsExpedingMember(character->ObjectCd))
        return icon.SetMaskExpedition(true);
    const bool isMember = m_formation.Has(character);
    if (!IsSelectedCharacter(character, false))
        return isMember ? icon.SetMaskDeckMember(true) : MarkBoosts(character, icon);
    if (isMember)
        icon.SetMaskTapUnselect(true);
    else if (m_formation.IsFull())
        icon.SetMaskChoose(true);
    else
        icon.SetMaskTapOgnize(true);
}

void BarrackDeckSettingView::MarkBoosts(const UserCharacter& character,
                                        CommonCharacterIconHandler& icon) const {
    using namespace CoreManager;
    if (m_order.From == MoveScenePoint::Pvp) {
        const auto battle = Core::Library<PlayerBattle::PlayerBattleManager>()->GetPlayerBattleData(
            PlayerBattle::PlayerBattleType::LIMITED_EVENT);
        icon.SetMaskPtBoost(battle &&
                            std::ranges::count(battle->PointBoostCharacters, character->MasterId) > 0);
    }
    const auto boost = Quest::QuestDropBoostTypeExtention::GetType(m_order.Quest, character->MasterId);
    icon.SetMaskQuestDropBoost(boost != Quest::QuestDropBoostType::NONE, static_cast<int32_t>(boost));
    icon.SetMaskBattleFieldEffect(m_order.Quest && Quest::QuestBattleFieldTypeExtention::IsDisplayAble(
                                                       *m_order.Quest, *character->MainMaster));
    icon.SetCommonBoostIcon(m_order.Boost.Contains(character) ? m_order.Boost.ResourcePath : "");
}

// Leaving

void BarrackDeckSettingView::CloseCharacterListView() {
    UpdateDeckAndJump(true, [this] {
        SlideOut([this] {
            m_characterInfoView->SetNoInformation();
            m_order.Returned();
        });
    });
}

void BarrackDeckSettingView::Leave(const Goto& where) {
    UpdateDeckAndJump(false, [this, where] { SlideOut([this, where] { where(m_selectedCharacter); }); });
}

bool BarrackDeckSettingView::IsDeckMemberSelected() const {
    return IsBossEventDeck() ? m_formation.IsEachFull() : m_formation.IsEachManned();
}

void BarrackDeckSettingView::UpdateDeckAndJump(bool isLeaving, Callback callback) {
    using namespace MessageConstants;
    if (!IsDeckMemberSelected()) {
        // The two decks of a boss event can wait here half-finished, while the player looks after somebody.
        if (IsBossEventDeck() && !isLeaving) return callback();
        return AlertPopupManager::Tell(IsBossEventDeck() ? MultiDeckMemberNoSelectedAlertMessage
                                                         : DeckMemberNoSelectedAlertMessage);
    }
    const bool isSentInAnyCase = isLeaving && m_order.From == MoveScenePoint::Pvp;
    if (!m_isChanged) return isSentInAnyCase ? Save(std::move(callback)) : callback();
    AlertPopupManager::Instance()->OpenAlertPopup(
        PopupType::OneButton, DeckSettingMessage, "", Button_Confirm,
        WhileHere([this, callback = std::move(callback)] { Save(callback); }));
}

int32_t BarrackDeckSettingView::GetDeckId() const {
    return m_order.Deck ? m_order.Deck->DeckId : m_order.Quest->Mst_QuestData->AreaId;
}

void BarrackDeckSettingView::Save(Callback callback) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    const Callback saved = WhileHere([this, callback = std::move(callback)] {
        m_isChanged = false;
        LoadingViewManager::Instance()->CloseLoadingWindow();
        callback();
    });
    if (m_order.Save) return m_order.Save(m_formation.CharacterCds(), saved);
    Core::Library<DeckManager>()->Update(IsBossEventDeck() ? Core::DeckType::BOSS_EVENT
                                                           : Core::DeckType::QUEST,
                                         GetDeckId(), m_formation.CharacterCds(), saved);
}

} // namespace Gui::Barrack
