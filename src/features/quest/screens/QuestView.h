#pragma once

#include "features/quest/screens/QuestLists.h"
#include "framework/GameBaseView.h"

namespace CoreManager::Deck {
struct DeckModel;
}
namespace Gui {
class CommonHeaderCanvasView;
class GachaBannerCharacterDetailPopup;
} // namespace Gui

namespace Gui::Quest {

class DailyQuestView;
class EventMultiDeckFormationView;
class NormalStageView;
class QuestBackgroundController;
class QuestBossDetailView;
class QuestBossRankingView;
class QuestBossTrendView;
class QuestDropBonusInfoPopUpView;
class QuestMaskView;
class QuestTopView;
class SkipResults;
class StageConfirm;
class StageDeckFormation;

// The windows of the quest scene, and how they give way to each other.
class QuestView : public Core::GameBaseView, public QuestLists {
    COMPONENT(QuestView)
public:
    void InitiallizeFromService(); // fetches the player's quests; the first window opens then
    void OnEnabled() override;     // whoever stood in its place may have had other music

    // For the tutorial, which leads through this scene: whether the first window stands, or waits behind the
    // story after a battle. The end of that calls this in place of closing the loading window.
    bool isReady = false;
    Callback FinishedAdvCallback;

    void OpenQuestTop();
    void OpenNormalAreaMap(); // on the area to play next
    void OpenNormalAreaMap(int32_t areaId);
    void SetNormalQuestDifficulty(QuestDifficulty difficulty);
    // Of the day, of some hours, of an event: with what the server knows of its bosses, and after its
    // stories.
    void OpenSpecialQuest(Core::QuestCategory category);

    // The map's navigator waits where the player has just fought. Asked once.
    void SetLastPlaiedUserQuest(Engine::Ptr<UserQuestModel> quest) {
        m_lastPlaiedUserQuest = std::move(quest);
    }
    Engine::Ptr<UserQuestModel> GetLastPlaiedUserQuestOnce() {
        return std::exchange(m_lastPlaiedUserQuest, {});
    }

    void SetHeaderInfo(const std::string& title, Callback returnAction = {}); // none: out of the screen
    // Back from one of its windows: to the screen that sent the player here, or to the choice of quests.
    void Leave();
    // That screen is gone once it was opened anew from here, as the barrack is for a change of the deck.
    static bool IsAnybodyWaiting();

    // Battle: the current quest with this deck. A refusal leaves all as it was.
    void CallStartBattle(const Engine::Ptr<CoreManager::Deck::DeckModel>& deck);

    void OpenMultiDeckFormation(const Engine::Ptr<UserQuestModel>& quest); // of a boss event
    void OpenCharacterDetail(int32_t characterId) const;                   // of anybody
    // Music, once its data is there.
    void LoadOutGameSound();

    StageConfirm& Confirm() const { return *questStageConfirm; }
    StageDeckFormation& DeckFormation() const { return *questDeckFormation; }
    NormalStageView& Map() const { return *normalStageView; }
    QuestBackgroundController& Background() const { return *questBackgroundController; }
    QuestMaskView& Mask() const { return *questMaskView; }
    DailyQuestView& SpecialList() const { return *dailyQuestView; }
    SkipResults& SkipResult() const { return *skipResults; }
    QuestDropBonusInfoPopUpView& DropBonus() const { return *questDropBonusInfoPopUpView; }
    QuestBossDetailView& BossDetail() const { return *bossQuestDetailView; }
    QuestBossRankingView& BossRanking() const { return *bossQuestRankingView; }
    QuestBossTrendView& BossTrend() const { return *bossQuestTrendView; }

private:
    void RegistQuestInfo() const;
    void AllowOnlyTheWayForward();

    Engine::Ref<CommonHeaderCanvasView> commonHeaderView;
    Engine::Ref<QuestBackgroundController> questBackgroundController;
    Engine::Ref<QuestTopView> questTopView;
    Engine::Ref<NormalStageView> normalStageView;
    Engine::Ref<StageConfirm> questStageConfirm;
    Engine::Ref<StageDeckFormation> questDeckFormation;
    Engine::Ref<QuestMaskView> questMaskView;
    Engine::Ref<DailyQuestView> dailyQuestView;
    Engine::Ref<SkipResults> skipResults;
    Engine::Ref<QuestDropBonusInfoPopUpView> questDropBonusInfoPopUpView;
    Engine::Ref<QuestBossDetailView> bossQuestDetailView;
    Engine::Ref<QuestBossRankingView> bossQuestRankingView;
    Engine::Ref<QuestBossTrendView> bossQuestTrendView;
    Engine::Ref<EventMultiDeckFormationView> multiDeckFormationView;
    Engine::Ref<GachaBannerCharacterDetailPopup> gachaBannerCharacterDetailPopup;
    Engine::Ptr<UserQuestModel> m_lastPlaiedUserQuest;
};

} // namespace Gui::Quest
