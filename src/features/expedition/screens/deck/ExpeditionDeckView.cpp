#include "features/expedition/screens/deck/ExpeditionDeckView.h"

#include "engine/Random.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/CharacterMainMasterModel.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/deck/widgets/DeckPicker.h"
#include "features/expedition/ExpeditionCheckUtils.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "features/expedition/screens/ExpeditionContext.h"
#include "features/expedition/screens/ExpeditionView.h"
#include "features/expedition/screens/deck/ExpeditionContentsView.h"
#include "features/expedition/screens/deck/ExpeditionStatusView.h"
#include "framework/ArrayExtensions.h"
#include "framework/LibraryManager.h"
#include "scenes/LoadingViewManager.h"

namespace Gui::Expedition {

COMPONENT_TYPE(ExpeditionDeckView, SlidingPage, FIELD("picker", m_picker),
               FIELD("contents", m_expeditionContentsView), FIELD("status", m_expeditionStatusView));

using CoreManager::Deck::DeckFormation;
using CoreManager::Expedition::ExpeditionCheckUtils;
using CoreManager::Expedition::ExpeditionManager;
using CoreManager::Expedition::ExpeditionMemberCheckResult;
using CoreManager::Expedition::UserExpeditionModel;

namespace {

constexpr size_t OnlyDeck = 0; // the picker could also show several

CoreManager::Character::CharacterManager& Characters() {
    return *Core::Library<CoreManager::Character::CharacterManager>();
}

bool IsFree(const CoreManager::Character::UserCharacterModel& character) {
    return ExpeditionCheckUtils::CheckExpeditionCharacter(character) ==
           ExpeditionMemberCheckResult::OkDeckMember;
}

DeckPickerActions::Mask UnavailableMaskOf(const DeckPickerActions::UserCharacter& character) {
    switch (ExpeditionCheckUtils::CheckExpeditionCharacter(*character)) {
    case ExpeditionMemberCheckResult::NgDeckMember:
        return &CommonCharacterIconHandler::SetMaskDeckMemberYellow;
    case ExpeditionMemberCheckResult::OtherExpedition:
        return &CommonCharacterIconHandler::SetMaskExpedition;
    case ExpeditionMemberCheckResult::OkDeckMember:
        break;
    }
    return nullptr;
}

std::vector<DeckFormation::UserCharacter> CharactersOf(const std::vector<std::string>& codes) {
    std::vector<DeckFormation::UserCharacter> characters;
    for (const std::string& code : codes)
        if (const auto character = Characters().GetUserCharacter(code)) characters.push_back(character);
    return characters;
}

// Makes a deck, sorted by battle type.
DeckFormation FormationOf(const std::vector<DeckFormation::UserCharacter>& members) {
    DeckFormation formation;
    for (const auto& member : members) formation.Add(member);
    return formation;
}

} // namespace

void ExpeditionDeckView::OnCreated() {
    m_picker->Initialize(
        {.AddUnloadList = ExpeditionContext::AddUnloadList,
         .Selected = [](const UserCharacter&) {}, // this page has no place for details
         .UnavailableMask = UnavailableMaskOf,
         .Restrict = ExpeditionCheckUtils::sortUserCharacter,
         .IsDeckLocked =
             [this] { return ExpeditionCheckUtils::IsNotChangedStatus(m_expeditionMaster->ExpeditionId); }},
        /*panel=*/{});
}

void ExpeditionDeckView::Open(const Master& expeditionMaster) {
    m_expeditionMaster = expeditionMaster;
    ExpeditionContext::View().SetHeaderInfo(expeditionMaster->Title,
                                            [] { ExpeditionContext::View().ReloadExpeditionWorldMap(); });
    Host().SetActive(true);
    LoadRecord();
    m_expeditionContentsView->SetData(*expeditionMaster);
    Show(CharactersOf(ExpeditionView::GetLastUseDeckMember(expeditionMaster->ExpeditionId)));
    SlideIn();
}

void ExpeditionDeckView::Reload() {
    LoadRecord();
    ShowState(m_userExpedition);
}

void ExpeditionDeckView::LoadRecord() {
    m_userExpedition =
        Core::Library<ExpeditionManager>()->GetUserExpedition(m_expeditionMaster->ExpeditionId);
    if (m_userExpedition) return;
    // Without a record, it counts as not started.
    m_userExpedition = Engine::MakePtr<UserExpeditionModel>();
    m_userExpedition->ExpeditionId = m_expeditionMaster->ExpeditionId;
}

size_t ExpeditionDeckView::MemberCount() const {
    return m_picker->Formation().Members(OnlyDeck).size();
}

// Picks the strongest free characters. Chance decides whether level or rarity counts first.
void ExpeditionDeckView::SetRecommendDeckMember() {
    std::vector<UserCharacter> candidates;
    for (const UserCharacter& character : Characters().GetUserCharacters())
        if (IsFree(*character)) candidates.push_back(character);
    candidates = Core::ArrayExtensions::Shuffle(candidates); // equally strong ones stay in this order
    const bool isLevelFirst = Engine::Random::Integer(0, 2) == 1;
    std::ranges::stable_sort(candidates, std::greater(), [isLevelFirst](const UserCharacter& character) {
        const int32_t rarity = static_cast<int32_t>(character->MainMaster->Rarity);
        return isLevelFirst ? std::pair(character->Level, rarity) : std::pair(rarity, character->Level);
    });
    candidates.resize(std::min(candidates.size(), MaxMembers));
    m_picker->Replace(FormationOf(candidates).Members(OnlyDeck));
}

// Requests. Their callbacks may refer to this page and to the view, which belong to the same screen: the view
// drops the callbacks when the screen is gone.

void ExpeditionDeckView::UpdateExpeditionData() {
    std::vector<int32_t> characterIds;
    for (const UserCharacter& member : m_picker->Formation().Members(OnlyDeck))
        characterIds.push_back(member->MasterId);
    const std::vector<std::string> characterCds = m_picker->Formation().CharacterCds();
    const int32_t expeditionId = m_expeditionMaster->ExpeditionId;
    ExpeditionView& view = ExpeditionContext::View();
    const auto showStart = [=, this, &view](const UserExpedition& started) {
        ExpeditionView::SaveLastUseDeckMember(expeditionId, characterCds);
        LoadingViewManager::Instance()->CloseLoadingWindow();
        view.OpenExpeditionMotion(characterIds, [this, started] { ShowState(started); });
    };
    view.SendRequest([=, &view](ExpeditionManager& expeditions) {
        expeditions.Start(expeditionId, characterCds, view.OnSuccess<UserExpedition>(showStart));
    });
}

void ExpeditionDeckView::UpdateExpeditionResultData() {
    using Result = ExpeditionManager::Result;
    // Noted now: afterwards the record has no members any more.
    const std::vector<std::string> characterCds = m_userExpedition->DeckCharacterCds;
    const ExpeditionMembers before = ExpeditionMembers::Of(characterCds);
    ExpeditionView& view = ExpeditionContext::View();
    const auto showResult = [=, this, &view](const Result& result) {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        view.OpenExpeditionResultPopup(before, ExpeditionMembers::Of(characterCds), result->Rewards,
                                       [this, result] { ShowState(result->UserExpedition); });
    };
    view.SendRequest([=, this, &view](ExpeditionManager& expeditions) {
        expeditions.End(m_expeditionMaster->ExpeditionId, view.OnSuccess<Result>(showResult));
    });
}

void ExpeditionDeckView::UpdateExpeditionStopData() {
    ExpeditionView& view = ExpeditionContext::View();
    const auto showEmptyDeck = [this](const UserExpedition& stopped) {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        m_picker->Open(DeckFormation()); // otherwise ShowState would offer the same members again
        ShowState(stopped);
    };
    view.SendRequest([=, this, &view](ExpeditionManager& expeditions) {
        expeditions.Cancel(m_expeditionMaster->ExpeditionId, view.OnSuccess<UserExpedition>(showEmptyDeck));
    });
}

void ExpeditionDeckView::CallImmediateCompleteExpedition() {
    ExpeditionView& view = ExpeditionContext::View();
    const auto showCompletion = [this](const UserExpedition& completed) {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        ShowState(completed);
    };
    view.SendRequest([=, this, &view](ExpeditionManager& expeditions) {
        expeditions.ImmediateComplete(m_expeditionMaster->ExpeditionId,
                                      view.OnSuccess<UserExpedition>(showCompletion));
    });
}

void ExpeditionDeckView::ShowState(const UserExpedition& expedition) {
    if (expedition) m_userExpedition = expedition;
    Show(m_picker->Formation().Members(OnlyDeck));
}

void ExpeditionDeckView::Show(std::vector<UserCharacter> offered) {
    const std::vector<std::string>& sentOut = m_userExpedition->DeckCharacterCds;
    if (!sentOut.empty())
        offered = CharactersOf(sentOut);
    else // former members may be in a deck or on another expedition by now
        std::erase_if(offered, [](const UserCharacter& character) { return !IsFree(*character); });
    m_picker->Open(FormationOf(offered));
    m_expeditionStatusView->SetData(m_userExpedition, m_expeditionMaster, this);
}

} // namespace Gui::Expedition
