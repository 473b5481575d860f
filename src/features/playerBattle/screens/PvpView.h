#pragma once

#include "features/deck/widgets/PvpCharacterDetailView.h"
#include "features/playerBattle/PlayerBattleManager.h"
#include "framework/GameBaseView.h"

namespace Gui {
class CommonCharacterIconHandler;
class CommonHeaderCanvasView;
class GachaBannerCharacterDetailPopup;
} // namespace Gui

namespace Gui::Pvp {

class MultiDeckFormationView;
class PvpDeckFormationView;
class PvpNotificationSettingsView;
class PvpRankBattleEntryRankConfirmView;
class PvpRankingView;
class PvpRewardGetView;
class PvpRewardView;
class PvpTopView;
class PvpTrendView;

// The windows of the arena, and the contest that they all show.
class PvpView : public Core::GameBaseView {
    COMPONENT(PvpView)
public:
    using PlayerBattleDataModel = CoreManager::PlayerBattle::PlayerBattleDataModel;
    using User = CoreManager::PlayerBattle::PlayerBattleManager::User;
    using UserCharacter = PvpCharacterDetailModel::Character;

    void InitializeFromService(); // requests the contest first; leaves the arena if there is none

    const PlayerBattleDataModel& BattleData() const { return *m_battleData; }
    int32_t AreaId() const { return m_battleData->PlayerBattleAreaId; }
    bool IsOpenToDate() const;          // battles are possible
    bool IsOpenToDateEnd() const;       // battles are possible or results are shown
    bool IsPlayerBattlePointOK() const; // enough for one more battle

    // Without an action, the back button leaves the arena. The home button opens the notification settings.
    void SetHeaderInfo(const std::string& title, Callback returnAction = {});

    void OpenDeckFormation(const User& playerBattleUser); // with one deck or three, depending on the contest
    // Updates the stored deck, because the character's equipment may have changed.
    void BackFromCharacterEquipment(const UserCharacter& character);
    void OpenCharacterDetail(const PvpCharacterDetailModel& model,
                             PvpCharacterDetailPanel panel = PvpCharacterDetailPanel::Chara) const;
    void OpenCharacterDetail(int32_t characterId) const; // any character, from the master data

    // The details of a member as stored with the deck. For the player's own characters, they include a button
    // to the equipment screen.
    static PvpCharacterDetailModel DetailOf(const CoreManager::PlayerBattle::PlayerBattleUserModel& user,
                                            const UserCharacter& character);
    static UserCharacter OwnCharacter(const UserCharacter& stored); // as it is now; null if no longer owned
    static void MarkPtBoost(const UserCharacter& character, CommonCharacterIconHandler& icon);

    PvpTopView& Top() const { return *pvpTopView; }
    PvpRankingView& Ranking() const { return *rankingView; }
    PvpRewardView& Reward() const { return *rewardView; }
    PvpRewardGetView& RewardGet() const { return *rewardGetView; }
    PvpTrendView& Trend() const { return *trendView; }

private:
    void FinishedInitialize();
    void OpenFirstTipsView(bool isEntryRankConfirm);
    void OpenFirstEntryRankConfirmView();
    bool HasRankToShow() const; // whether the rank for this contest hasn't been shown yet

    Engine::Ref<CommonHeaderCanvasView> commonHeaderView;
    Engine::Ref<Engine::Image> m_background;
    Engine::Ref<PvpTopView> pvpTopView;
    Engine::Ref<PvpDeckFormationView> deckFormationView;
    Engine::Ref<MultiDeckFormationView> _multiDeckFormation;
    Engine::Ref<PvpRankingView> rankingView;
    Engine::Ref<PvpRewardView> rewardView;
    Engine::Ref<PvpRewardGetView> rewardGetView;
    Engine::Ref<PvpTrendView> trendView;
    Engine::Ref<PvpCharacterDetailView> characterDetailView;
    Engine::Ref<GachaBannerCharacterDetailPopup> gachaBannerCharacterDetailPopup;
    Engine::Ref<PvpRankBattleEntryRankConfirmView> _rankBattleEntryRankConfirmView;
    Engine::Ref<PvpNotificationSettingsView> notificationSettingsView;

    Engine::Ptr<const PlayerBattleDataModel> m_battleData;
    AssetSlot<Engine::Picture> m_backgroundPicture{*this};
};

} // namespace Gui::Pvp
