#include "features/barrack/decks/BarrackDeckSettingView.h"

#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/barrack/screens/BarrackView.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/BaseCharacterInfoView.h"
#include "features/deck/DeckManager.h"
#include "features/home/widgets/MoveSceneHelper.h"
#include "features/quest/QuestBattleFieldTypeExtention.h"
#include "features/quest/QuestDropBoostTypeExtention.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/LibraryManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CharacterMessages.h"
#include "texts/CommonMessages.h"
#include "texts/PvpMessages.h"
#include "texts/QuestMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Barrack {

COMPONENT_TYPE(BarrackDeckSettingView, SlidingPage, FIELD("picker", m_picker),
               FIELD("info", m_characterInfoView), FIELD("equipment", m_equipButton),
               FIELD("detail", m_characterDetailButton), FIELD("names", m_deckNames));

using CoreManager::Deck::DeckManager;

void BarrackDeckSettingView::OnCreated() {
    DeckPickerActions actions;
    actions.AddUnloadList = BarrackContext::AddUnloadList;
    actions.Selected = [this](const UserCharacter& character) { ShowSelected(character); };
    actions.Changed = [this] { m_isChanged = true; };
    actions.UnavailableMask = [](const UserCharacter& character) -> DeckPickerActions::Mask {
        const bool isAway = CoreManager::User::Player().IsExpedingMember(character->ObjectCd);
        return isAway ? &CommonCharacterIconHandler::SetMaskExpedition : nullptr;
    };
    actions.Mark = [this](const UserCharacter& character, CommonCharacterIconHandler& icon, bool isInDeck) {
        MarkBoosts(character, icon, isInDeck);
    };
    actions.Restrict = [this](const CharacterGridActions::CharacterList& characters) {
        return m_options.Restrict ? m_options.Restrict(characters) : characters;
    };
    m_picker->Initialize(std::move(actions), m_characterInfoView->Host().Parent());

    const auto showAgain = [this](const UserCharacter& last) { ReturnToDeckSettingView(last); };
    const auto openEquipment = [this, showAgain] {
        BarrackContext::View().OpenEquipmentOf(m_picker->Selected(), showAgain);
    };
    const auto openDetail = [this, showAgain] {
        BarrackContext::View().OpenCharcterDetailView(m_picker->Selected(), showAgain);
    };
    Listen(m_equipButton, [this, openEquipment] { Leave(openEquipment); });
    Listen(m_characterDetailButton, [this, openDetail] { Leave(openDetail); });
}

void BarrackDeckSettingView::OnStart() {
    TipsUtils::ShowFirstTips(Core::EasySaveKeyConst::ES_First_CharaDeck);
}

void BarrackDeckSettingView::Open(const DeckSettingOptions& options) {
    Host().SetActive(true);
    m_options = options;
    for (size_t deck = 0; deck < m_deckNames.size(); ++deck) m_deckNames[deck]->SetText(GetDeckName(deck));
    m_isChanged = false;
    const auto members = options.Deck ? options.Deck->DeckCharacters : CoreManager::Deck::DeckCharacterList{};
    m_picker->Open(DeckFormation(/*deckCount=*/m_deckNames.size(), members));
    ReturnToDeckSettingView(/*selected=*/nullptr);
}

void BarrackDeckSettingView::ReturnToDeckSettingView(const UserCharacter& selected) {
    Host().SetActive(true);
    SetHeaderInfo();
    m_picker->Select(selected);
    SlideIn();
}

void BarrackDeckSettingView::ShowSelected(const UserCharacter& character) {
    if (character)
        m_characterInfoView->SetCharacterInfo(character, BarrackContext::AddUnloadList);
    else
        m_characterInfoView->SetNoInformation();
    m_equipButton->SetInteractable(character != nullptr);
    m_characterDetailButton->SetInteractable(character != nullptr);
}

void BarrackDeckSettingView::SetHeaderInfo() {
    BarrackContext::SetHeaderInfo(MessageConstants::CharacterHeader_Deck,
                                  [this] { CloseCharacterListView(); });
    const auto openMenu = [] { MoveSceneHelper::Instance()->Open(/*activeMask=*/true); };
    BarrackContext::View().Header().AddListenerToBackHome(
        [this, openMenu] { UpdateDeckAndJump(/*isLeaving=*/false, openMenu); });
}

std::string BarrackDeckSettingView::GetDeckName(size_t deck) const {
    const auto number = static_cast<int32_t>(deck) + 1;
    if (IsBossEventDeck()) return Engine::Format(MessageConstants::BossEventDeckName, number);
    if (m_deckNames.size() > 1) return Engine::Format(MessageConstants::PvpRoundBattleDeckTitle, number);
    return m_options.Name.empty() ? m_options.Deck->Name() : m_options.Name;
}

void BarrackDeckSettingView::MarkBoosts(const UserCharacter& character, CommonCharacterIconHandler& icon,
                                        bool isInDeck) const {
    using namespace CoreManager;
    if (m_options.Mark) m_options.Mark(character, icon);

    // With several decks, drop boosts are only marked in the character list.
    const bool hidesDropBoost = isInDeck && m_deckNames.size() > 1;
    const auto boost =
        hidesDropBoost ? Quest::QuestDropBoostType::NONE
                       : Quest::QuestDropBoostTypeExtention::GetType(m_options.Quest, character->MasterId);
    icon.SetMaskQuestDropBoost(boost != Quest::QuestDropBoostType::NONE, static_cast<int32_t>(boost));

    const bool hasFieldEffect =
        m_options.Quest && Quest::QuestBattleFieldTypeExtention::IsDisplayAble(
                               *m_options.Quest, character->MainMaster->BattleFieldType);
    icon.SetMaskBattleFieldEffect(hasFieldEffect);
}

// Leaving

void BarrackDeckSettingView::CloseCharacterListView() {
    UpdateDeckAndJump(/*isLeaving=*/true, [this] {
        if (m_options.LeavesScene) return m_options.Returned(); // closes the scene, so nothing slides
        SlideOut([this] {
            m_characterInfoView->SetNoInformation();
            m_options.Returned();
        });
    });
}

void BarrackDeckSettingView::Leave(std::function<void()> open) {
    UpdateDeckAndJump(/*isLeaving=*/false, [this, open = std::move(open)] { SlideOut(open); });
}

bool BarrackDeckSettingView::IsDeckMemberSelected() const {
    return IsBossEventDeck() ? m_picker->Formation().IsEachFull() : m_picker->Formation().HasMemberInEach();
}

void BarrackDeckSettingView::UpdateDeckAndJump(bool isLeaving, Callback callback) {
    using namespace MessageConstants;
    if (!IsDeckMemberSelected()) {
        if (!m_isChanged) return callback(); // there may be no character to choose
        // The two decks of a boss event may stay incomplete while the player visits a character's page.
        if (IsBossEventDeck() && !isLeaving) return callback();
        return AlertPopupManager::Show(IsBossEventDeck() ? MultiDeckMemberNoSelectedAlertMessage
                                                         : DeckMemberNoSelectedAlertMessage);
    }

    if (!m_isChanged) {
        // m_options.Save also stores the members' equipment, which may have changed meanwhile.
        const bool mustSaveAnyway = isLeaving && m_options.Save;
        return mustSaveAnyway ? Save(std::move(callback)) : callback();
    }

    AlertPopupManager::Show(DeckSettingMessage,
                            {.Button = Button_Confirm,
                             .Then = IfAlive([this, callback = std::move(callback)] { Save(callback); })});
}

// There may be no deck yet. Those of a boss event are saved under the ID of its area.
int32_t BarrackDeckSettingView::GetDeckId() const {
    return m_options.Deck ? m_options.Deck->DeckId : m_options.Quest->Mst_QuestData->AreaId;
}

void BarrackDeckSettingView::Save(Callback callback) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    const Callback saved = IfAlive([this, callback = std::move(callback)] {
        m_isChanged = false;
        LoadingViewManager::Instance()->CloseLoadingWindow();
        callback();
    });
    if (m_options.Save) return m_options.Save(m_picker->Formation().CharacterCds(), saved);
    Core::Library<DeckManager>()->Update(IsBossEventDeck() ? Core::DeckType::BOSS_EVENT
                                                           : Core::DeckType::QUEST,
                                         GetDeckId(), m_picker->Formation().CharacterCds(), saved);
}

} // namespace Gui::Barrack
