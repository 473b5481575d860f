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

// The windows of the quest scene, and the switching between them.
class QuestView : public Core::GameBaseView, public QuestLists {
    COMPONENT(QuestView)
public:
    void InitiallizeFromService(); // fetches the player's quests, then opens the first window
    void OnEnabled() override;     // the previous screen may have had other music

    // For the tutorial. isReady: the first window is open, or a story is playing after a battle.
    // FinishedAdvCallback is called after that story, instead of closing the loading window.
    bool isReady = false;
    Callback FinishedAdvCallback;

    void OpenQuestTop();
    void OpenNormalAreaMap(); // on the area to play next
    void OpenNormalAreaMap(int32_t areaId);
    void SetNormalQuestDifficulty(QuestDifficulty difficulty);
    // Opens the quests of the weekday, of certain hours or of an event. For an event, first updates its
    // bosses and plays its opening stories.
    void OpenSpecialQuest(Core::QuestCategory category);

    // The quest just played, where the map's navigator will stand. Reading it also clears it.
    void SetLastPlaiedUserQuest(Engine::Ptr<UserQuestModel> quest) {
        m_lastPlaiedUserQuest = std::move(quest);
    }
    Engine::Ptr<UserQuestModel> GetLastPlaiedUserQuestOnce() {
        return std::exchange(m_lastPlaiedUserQuest, {});
    }

    void SetHeaderInfo(const std::string& title, Callback returnAction = {}); // no action: leaves the scene
    // Returns to the previous screen if HasScreenToReturnTo, otherwise to the choice of quests.
    void Leave();
    // Whether the screen that opened this scene is still loaded; home doesn't count. It no longer is if the
    // player has also opened it from here and returned, for example the barrack to change the deck.
    static bool HasScreenToReturnTo();

    // Starts the battle for the current quest. If the server refuses, nothing changes.
    void CallStartBattle(const Engine::Ptr<CoreManager::Deck::DeckModel>& deck);

    void OpenMultiDeckFormation(const Engine::Ptr<UserQuestModel>& quest); // of a boss event
    void OpenCharacterDetail(int32_t characterId) const;                   // owned or not
    // Starts the music once it is loaded.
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
    void HideButtonsForTutorial();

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
