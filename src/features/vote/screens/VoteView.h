#pragma once

#include "features/vote/VoteManager.h"
#include "framework/GameBaseView.h"
#include "ui/AssetSlot.h"
#include "ui/lists/EndlessList.h"

#include <optional>

namespace Engine {
class Button;
class Image;
class Label;
class OpacityGroup;
class Picture;
} // namespace Engine
namespace Gui {
class CommonCharacterIconHandler;
class CommonHeaderCanvasView;
class CountPicker;
} // namespace Gui

namespace Gui::Vote {

using Candidate = CoreManager::Vote::VoteSummaryResultModel;

class VoteListItemHandler : public ScrollItemHandler {
    COMPONENT(VoteListItemHandler)
public:
    void SetItemData(const Candidate& candidate, Callback onSelect); // empty onSelect: can't be selected
    void SetSelectImage(bool isSelected); // disables taps on the selected candidate

private:
    Engine::Ref<Engine::Label> m_VoteTargetName, m_VoteValue;
    Engine::Ref<Engine::Button> m_Button;
    Engine::Ref<Engine::SceneObject> m_SelectImage;
    Engine::Ref<CommonCharacterIconHandler> m_characterIcon;
};

// The selected candidate, and how many tickets to spend on them.
class VoteSelectInfoView : public Core::BaseBehaviour {
    COMPONENT(VoteSelectInfoView)
public:
    static constexpr int32_t MaxVotesAtOnce = 99;

    using Vote = std::function<void(const Candidate& candidate, int32_t count)>;
    void OnCreated() override;
    void Open(const Candidate& candidate, int32_t tickets, Vote vote);
    void Close();

private:
    void OpenPerformVoteConfirm();

    Engine::Ref<Engine::OpacityGroup> m_frameCG;
    Engine::Ref<CommonCharacterIconHandler> m_selectedCharaIcon;
    Engine::Ref<Engine::Label> m_selectedItemName, m_selectedItemVoteSummary;
    Engine::Ref<CountPicker> m_voteCount;
    Engine::Ref<Engine::Button> m_voteButton;
    Engine::Tween m_fade;
    Candidate m_selectedItem;
    int32_t m_tickets = 0;
    Vote m_performVoteCallback;
};

// The list of candidates, by number of votes. After voting has ended, they can't be selected any more.
class VoteView : public Core::GameBaseView {
    COMPONENT(VoteView)
public:
    void LoadInitData();
    void SetBackground(int32_t backgroundId); // of the quests' sea charts; has no caller yet

private:
    using Main = Engine::Ptr<const CoreManager::Vote::VoteMainMasterModel>;

    void LoadVotes();
    void ShowRow(VoteListItemHandler& cell, size_t row);
    void InitializeFromService(int32_t status);
    void ErrorPopupAndCloseLoading(int32_t status, Callback closed);
    void ShowVote();
    const char* HintText() const;
    void RefreshList(bool isVotingOpen);
    void ActiveAggregateAlertMessage();
    void SelectItem(size_t index);
    void PerformVote(const Candidate& candidate, int32_t count);
    void PerformVoteResult(int32_t status);
    int32_t Tickets() const;
    bool HasTicketsInPresentBox() const;

    Engine::Ref<Engine::Image> m_backgroundImage;
    AssetSlot<Engine::Picture> m_background{*this};
    Engine::Ref<EndlessList> m_list;
    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    Engine::Ref<VoteSelectInfoView> m_selectInfoView;
    Engine::Ref<Engine::Label> m_alertMessage, m_hint, m_votePlaceInformation, m_possessionItemCount;
    Engine::Ref<Engine::Button> m_itemTipsButton;
    Main m_mainMaster;
    std::vector<Candidate> m_summaryResult;
    std::optional<int32_t> m_selected; // a character's id
    bool m_isVotingOpen = false;
};

} // namespace Gui::Vote
