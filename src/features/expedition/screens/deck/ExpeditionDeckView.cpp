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
         .Selected = [](const UserCharacter&) {},
         .UnavailableMask = UnavailableMaskOf,
         .Restrict = ExpeditionCheckUtils::sortUserCharacter,
         .IsDeckLocked =
             [this] { return ExpeditionCheckUtils::IsNotChangedStatus(m_expeditionMaster->ExpeditionId); }},
        {});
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
    m_userExpedition = Engine::MakePtr<UserExpeditionModel>();
    m_userExpedition->ExpeditionId = m_expeditionMaster->ExpeditionId;
}

size_t ExpeditionDeckView::MemberCount() const {
    return m_picker->Formation().Members(0).size();
}

// Picks the strongest free characters. Chance decides whether level or rarity counts first.
void ExpeditionDeckView::SetRecommendDeckMember() {
    std::vector<UserCharacter> candidates;
    for (const UserCharacter& character : Characters().GetUserCharacters())
        if (IsFree(*character)) candidates.push_back(character);
    candidates = Core::ArrayExtensions::Shuffle(candidates);
    const bool isLevelFirst = Engine::Random::Integer(0, 2) == 1;
    std::ranges::stable_sort(candidates, std::greater(), [isLevelFirst](const UserCharacter& character) {
        const int32_t rarity = static_cast<int32_t>(character->MainMaster->Rarity);
        return isLevelFirst ? std::pair(character->Level, rarity) : std::pair(rarity, character->Level);
    });
    candidates.resize(std::min(candidates.size(), MaxMembers));
    m_picker->Replace(FormationOf(candidates).Members(0));
}

// Requests

void ExpeditionDeckView::UpdateExpeditionData() {
    std::vector<int32_t> ids;
    for (const UserCharacter& member : m_picker->Formation().Members(0)) ids.push_back(member->MasterId);
    const std::vector<std::string> codes = m_picker->Formation().CharacterCds();
    const int32_t expedition = m_expeditionMaster->ExpeditionId;
    ExpeditionView& view = ExpeditionContext::View();
    view.SendRequest([=, this, &view](ExpeditionManager& expeditions) {
        expeditions.Start(expedition, codes,
                          view.OnSuccess<UserExpedition>([=, this, &view](const auto& started) {
                              ExpeditionView::SaveLastUseDeckMember(expedition, codes);
                              LoadingViewManager::Instance()->CloseLoadingWindow();
                              view.OpenExpeditionMotion(ids, [this, started] { ShowState(started); });
                          }));
    });
}

void ExpeditionDeckView::UpdateExpeditionResultData() {
    const std::vector<std::string> codes = m_userExpedition->DeckCharacterCds;
    const ExpeditionMembers before = ExpeditionMembers::Of(codes);
    ExpeditionView& view = ExpeditionContext::View();
    view.SendRequest([=, this, &view](ExpeditionManager& expeditions) {
        using Result = ExpeditionManager::Result;
        expeditions.End(
            m_expeditionMaster->ExpeditionId, view.OnSuccess<Result>([=, this, &view](const Result& result) {
                LoadingViewManager::Instance()->CloseLoadingWindow();
                view.OpenExpeditionResultPopup(before, ExpeditionMembers::Of(codes), result->Rewards,
                                               [this, result] { ShowState(result->UserExpedition); });
            }));
    });
}

void ExpeditionDeckView::UpdateExpeditionStopData() {
    ExpeditionView& view = ExpeditionContext::View();
    view.SendRequest([this, &view](ExpeditionManager& expeditions) {
        expeditions.Cancel(m_expeditionMaster->ExpeditionId,
                           view.OnSuccess<UserExpedition>([this](const UserExpedition& stopped) {
                               LoadingViewManager::Instance()->CloseLoadingWindow();
                               m_picker->Open({});
                               ShowState(stopped);
                           }));
    });
}

void ExpeditionDeckView::CallImmediateCompleteExpedition() {
    ExpeditionView& view = ExpeditionContext::View();
    view.SendRequest([this, &view](ExpeditionManager& expeditions) {
        expeditions.ImmediateComplete(m_expeditionMaster->ExpeditionId,
                                      view.OnSuccess<UserExpedition>([this](const UserExpedition& completed) {
                                          LoadingViewManager::Instance()->CloseLoadingWindow();
                                          ShowState(completed);
                                      }));
    });
}

void ExpeditionDeckView::ShowState(const UserExpedition& expedition) {
    if (expedition) m_userExpedition = expedition;
    Show(m_picker->Formation().Members(0));
}

void ExpeditionDeckView::Show(std::vector<UserCharacter> offered) {
    if (const auto& away = m_userExpedition->DeckCharacterCds; !away.empty())
        offered = CharactersOf(away);
    else // former members may be in a deck or on another expedition by now
        std::erase_if(offered, [](const UserCharacter& character) { return !IsFree(*character); });
    m_picker->Open(FormationOf(offered));
    m_expeditionStatusView->SetData(m_userExpedition, m_expeditionMaster, this);
}

} // namespace Gui::Expedition
