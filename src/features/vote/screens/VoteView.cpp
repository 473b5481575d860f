#include "features/vote/screens/VoteView.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/item/ItemManager.h"
#include "features/present/PresentManager.h"
#include "features/present/records/UserPresentModel.h"
#include "features/tips/widgets/TipsUtils.h"
#include "features/vote/screens/VoteContext.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SeType.h"
#include "network/errors/ServiceResultStatus.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/Refusal.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/ExchangeMessages.h"
#include "texts/VoteMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/CountPicker.h"

namespace Gui::Vote {

COMPONENT_TYPE(VoteListItemHandler, ScrollItemHandler, FIELD("name", m_VoteTargetName),
               FIELD("votes", m_VoteValue), FIELD("button", m_Button), FIELD("selected", m_SelectImage),
               FIELD("icon", m_characterIcon));
COMPONENT_TYPE(VoteSelectInfoView, Core::BaseBehaviour, FIELD("fade", m_frameCG),
               FIELD("icon", m_selectedCharaIcon), FIELD("name", m_selectedItemName),
               FIELD("votes", m_selectedItemVoteSummary), FIELD("count", m_voteCount),
               FIELD("vote", m_voteButton));
COMPONENT_TYPE(VoteView, Core::GameBaseView, FIELD("ground", m_backgroundImage),
               FIELD("header", m_commonHeaderView), FIELD("list", m_list), FIELD("message", m_alertMessage),
               FIELD("hint", m_hint), FIELD("info", m_selectInfoView),
               FIELD("period", m_votePlaceInformation), FIELD("tickets", m_possessionItemCount),
               FIELD("help", m_itemTipsButton));

namespace Texts = MessageConstants;
using Core::ServerTimer;
using CoreManager::Item::ItemManager;
using CoreManager::Vote::VoteManager;
using Status = Core::Network::UserActionResultStatus;

namespace {

VoteManager& Votes() {
    return *Core::Library<VoteManager>();
}

std::string DateText(const std::string& date) {
    return date.empty() ? "" : ServerTimer::Parse(date).ToString(ServerTimer::DefaultDateAndDayTimeFormatB);
}

} // namespace

void VoteListItemHandler::SetItemData(const Candidate& candidate, Callback onSelect) {
    m_VoteTargetName->SetText(candidate.ListMaster->VoteName);
    m_VoteValue->SetText(Engine::Format(Texts::VoteSummaryCount, candidate.VoteCount));
    if (candidate.CharacterMain)
        m_characterIcon->SetCharacterInfo(candidate.CharacterMain, VoteContext::AddUnloadList);
    else
        m_characterIcon->SetBlankFrame();
    m_Button->SetInteractable(static_cast<bool>(onSelect));
    Listen(m_Button, Core::SeType::MenuSelect, std::move(onSelect));
}

void VoteListItemHandler::SetSelectImage(bool isSelected) {
    m_Button->SetEnabled(!isSelected);
    m_SelectImage->SetActive(isSelected);
}

void VoteSelectInfoView::OnCreated() {
    m_voteCount->Changed.Add(this, [this](int32_t count) { m_voteButton->SetInteractable(count > 0); });
    m_voteCount->SetCheck([this](int32_t wanted) {
        const bool isAllowed = wanted <= m_tickets;
        if (!isAllowed) AlertPopupManager::Show(Texts::ExchangeItemShortage);
        return isAllowed;
    });
    Listen(m_voteButton, [this] { OpenPerformVoteConfirm(); });
}

void VoteSelectInfoView::Open(const Candidate& candidate, int32_t tickets, Vote vote) {
    m_selectedItem = candidate;
    m_tickets = tickets;
    m_performVoteCallback = std::move(vote);
    if (candidate.CharacterMain)
        m_selectedCharaIcon->SetCharacterInfo(candidate.CharacterMain, VoteContext::AddUnloadList);
    m_selectedItemName->SetText(candidate.ListMaster->VoteName);
    m_selectedItemVoteSummary->SetText(Engine::Format(Texts::VoteSummaryCount, candidate.VoteCount));

    const int32_t maxVotes = std::clamp(tickets, 0, MaxVotesAtOnce);
    m_voteCount->SetFormat("{0} / " + std::to_string(maxVotes));
    m_voteCount->SetRange(0, std::max(maxVotes, 1)); // without tickets, the plus button shows a message
    m_voteButton->SetInteractable(false);

    Host().SetActive(true);
    m_fade.Kill();
    // Keep input enabled, as the player may already tap the next candidate.
    m_fade = m_frameCG->FadeTo(1, 0.3f).SetEase(Engine::Ease::Linear);
}

void VoteSelectInfoView::Close() {
    if (!Host().IsActiveSelf()) return;
    m_fade.Kill();
    m_fade = FadeOutCanvas(*m_frameCG, /*delay=*/0, 0.3f, [this] { Host().SetActive(false); });
}

void VoteSelectInfoView::OpenPerformVoteConfirm() {
    AlertPopupManager::Ask(
        Engine::Format(Texts::PerformVoteConfirm, m_voteCount->Count()),
        {.Then = IfAlive([this] { m_performVoteCallback(m_selectedItem, m_voteCount->Count()); })});
}

void VoteView::LoadInitData() {
    m_commonHeaderView->InitHeader(LoadSceneConst::VOTE, Texts::VoteScene_Header);
    TipsUtils::ShowHelpButton(m_itemTipsButton, CoreManager::Tips::TipsType::VOTE_HELP);
    if (Votes().GetWithInMainMasterData()) return LoadVotes();
    // In the first minutes of a month, the game may only know the vote of the last one.
    Votes().ReloadVotes(IfAlive([this] { LoadVotes(); }));
}

void VoteView::LoadVotes() {
    m_mainMaster = Votes().GetWithInMainMasterData();
    if (!m_mainMaster)
        return ErrorPopupAndCloseLoading(Status::VotePlaceExpired, [] { VoteContext::Return(); });
    const auto show = IfAlive([this](int32_t status) {
        if (status == Status::Success || status == Status::VoteAggregating)
            return InitializeFromService(status);
        ErrorPopupAndCloseLoading(status, [this, status] { InitializeFromService(status); });
    });
    Votes().GetVoteData(m_mainMaster->MasterId, show);
}

void VoteView::SetBackground(int32_t backgroundId) {
    m_background.Show(Engine::Format(AssetBundleNameConst::AssetName_QuestBackground, backgroundId),
                      VoteContext::AddUnloadList, [this](const auto& picture) {
                          if (picture) m_backgroundImage->SetSprite(picture); // until then, keep the old one
                      });
}

void VoteView::ErrorPopupAndCloseLoading(int32_t status, Callback closed) {
    ShowRefusal(status,
                {{Status::VotePerformExpired, Texts::ErrMsg_VotePerformExpired},
                 {Status::VotePlaceExpired, Texts::ErrMsg_VotePlaceExpired},
                 {Status::VoteAggregating, Texts::ErrMsg_VoteAggregating}},
                IfAlive(std::move(closed)));
}

void VoteView::InitializeFromService(int32_t status) {
    if (status == Status::VotePlaceExpired) return VoteContext::Return();
    m_commonHeaderView->SetTitle(m_mainMaster->Name);
    m_votePlaceInformation->SetText(
        Engine::Format(Texts::VotePeriod, DateText(m_mainMaster->ToDateEnd), DateText(m_mainMaster->ToDate)));
    m_alertMessage->SetText(Texts::VoteListLoadError); // only shown while the list is empty
    ShowVote();
    if (status == Status::VoteAggregating) ActiveAggregateAlertMessage();
    LoadingViewManager::Instance()->CloseLoadingWindow(IfAlive([] {
        TipsUtils::OpenHelpTips(CoreManager::Tips::TipsType::VOTE_HELP,
                                Core::EasySaveKeyConst::ES_First_VoteTop, /*isFirst=*/true);
    }));
}

int32_t VoteView::Tickets() const {
    return Core::Library<ItemManager>()->GetUserItemPossession(m_mainMaster->VoteItemId);
}

bool VoteView::HasTicketsInPresentBox() const {
    const auto presents = Core::Library<CoreManager::Present::PresentManager>();
    return std::ranges::any_of(
        presents->GetReceiveableUserPresents(/*descending=*/false),
        [this](const auto& present) { return present->MasterId == m_mainMaster->VoteItemId; });
}

void VoteView::ShowVote() {
    const auto ticket = Core::Library<ItemManager>()->GetItemMaster(m_mainMaster->VoteItemId);
    m_possessionItemCount->SetText(
        Engine::Format(Texts::VoteItemPossession, ticket ? ticket->ItemName : "", Tickets()));
    m_summaryResult = Votes().VoteSummaryResults;
    m_list->GoTo(0);
    RefreshList(VoteManager::IsOpenToDate(*m_mainMaster));
}

const char* VoteView::HintText() const {
    if (!m_isVotingOpen) return Texts::VoteIsOver;
    if (m_summaryResult.empty()) return "";
    if (Tickets() > 0) return Texts::VoteChoose;
    return HasTicketsInPresentBox() ? Texts::VoteTicketsWait : Texts::VoteNoTickets;
}

void VoteView::RefreshList(bool isVotingOpen) {
    m_isVotingOpen = isVotingOpen;
    m_selected.reset();
    m_selectInfoView->Close();
    m_hint->SetText(HintText());
    m_alertMessage->Host().Parent()->SetActive(m_summaryResult.empty());
    m_list->Show<VoteListItemHandler>(m_summaryResult.size(),
                                      [this](auto& cell, size_t row) { ShowRow(cell, row); });
}

void VoteView::ActiveAggregateAlertMessage() {
    m_summaryResult.clear();
    RefreshList(/*isVotingOpen=*/false);
    const auto endOfCount =
        ServerTimer::Parse(m_mainMaster->ToDate) + Engine::TimeSpan::OfSeconds(m_mainMaster->AggregateTime);
    m_alertMessage->SetText(endOfCount.ToString(Texts::VoteAggregateMessage)); // the text is a date format
}

void VoteView::ShowRow(VoteListItemHandler& cell, size_t row) {
    cell.SetItemData(m_summaryResult[row],
                     m_isVotingOpen ? Callback([this, row] { SelectItem(row); }) : Callback());
    cell.SetSelectImage(m_selected == m_summaryResult[row].ListMaster->CharacterId);
}

void VoteView::SelectItem(size_t index) {
    const Candidate& candidate = m_summaryResult.at(index);
    if (m_selected == candidate.ListMaster->CharacterId) return;
    m_selected = candidate.ListMaster->CharacterId;
    m_list->Refill();
    m_hint->SetText(""); // the panel takes its place
    m_selectInfoView->Open(candidate, Tickets(),
                           [this](const Candidate& chosen, int32_t count) { PerformVote(chosen, count); });
}

void VoteView::PerformVote(const Candidate& candidate, int32_t count) {
    // The next vote may already have begun. If it has the same id, the tickets would be spent on that vote.
    if (Votes().GetWithInMainMasterData() != m_mainMaster)
        return ErrorPopupAndCloseLoading(Status::VotePlaceExpired, [] { VoteContext::Return(); });
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    const auto show = IfAlive([this](int32_t status) {
        if (status == Status::Success) return PerformVoteResult(status);
        ErrorPopupAndCloseLoading(status, [this, status] { PerformVoteResult(status); });
    });
    Votes().PerformVote(m_mainMaster->MasterId, candidate.ListMaster->CharacterId, count, show);
}

void VoteView::PerformVoteResult(int32_t status) {
    // After an error, its popup has already closed the loading window.
    switch (status) {
    case Status::Success:
        LoadingViewManager::Instance()->CloseLoadingWindow();
        ShowVote();
        AlertPopupManager::Show(Texts::VoteResultConfirmMessage, {.Button = Texts::Button_Close});
        break;
    case Status::VotePerformExpired:
        RefreshList(/*isVotingOpen=*/false);
        break;
    case Status::VotePlaceExpired:
        VoteContext::Return();
        break;
    case Status::VoteAggregating:
        ActiveAggregateAlertMessage();
        break;
    default:
        break;
    }
}

} // namespace Gui::Vote
