#include "features/playerBattle/screens/PvpView.h"

#include "engine/draw/Image.h"
#include "engine/time/Clock.h"
#include "features/character/CharacterManager.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CommonCharacterIconHandler.h"
#include "features/character/widgets/GachaBannerCharacterDetailPopup.h"
#include "features/playerBattle/records/PlayerBattleUserModel.h"
#include "features/playerBattle/screens/MultiDeckFormationView.h"
#include "features/playerBattle/screens/PvpCommand.h"
#include "features/playerBattle/screens/PvpContext.h"
#include "features/playerBattle/screens/PvpDeckFormationView.h"
#include "features/playerBattle/screens/PvpNotificationSettingsView.h"
#include "features/playerBattle/screens/PvpRankingView.h"
#include "features/playerBattle/screens/PvpRewardGetView.h"
#include "features/playerBattle/screens/PvpRewardView.h"
#include "features/playerBattle/screens/PvpService.h"
#include "features/playerBattle/screens/PvpTopView.h"
#include "features/playerBattle/screens/PvpTrendView.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

#include <algorithm>

namespace Gui::Pvp {

COMPONENT_TYPE(PvpView, Core::GameBaseView, FIELD("header", commonHeaderView), FIELD("ground", m_background),
               FIELD("top", pvpTopView), FIELD("deck", deckFormationView),
               FIELD("rounds", _multiDeckFormation), FIELD("ranking", rankingView),
               FIELD("reward", rewardView), FIELD("rewardGet", rewardGetView), FIELD("trend", trendView),
               FIELD("memberDetail", characterDetailView),
               FIELD("characterDetail", gachaBannerCharacterDetailPopup),
               FIELD("newRank", _rankBattleEntryRankConfirmView), FIELD("notices", notificationSettingsView));

using Core::ServerTimer;
using Core::Sound::SoundManager;
using CoreManager::PlayerBattle::PlayerBattleManager;
using CoreManager::PlayerBattle::PlayerBattleType;

void PvpView::InitializeFromService() {
    Engine::Clock::SetTimeScale(1); // the previous battle may have been sped up
    commonHeaderView->DeactiveHomeContext();
    SetHeaderInfo("");
    const auto loadBackground = [this](Callback goOn) {
        m_backgroundPicture.TryToShow("battle_bg_20", "battle_bg_20", PvpContext::AddUnloadList,
                                      IntoImage(m_background), std::move(goOn));
    };
    loadBackground(/*goOn=*/{}); // loads while the server replies
    const auto finish = IfAlive([this] { FinishedInitialize(); });
    PvpService::GetOpenList(IfAlive([loadBackground, finish] { loadBackground(finish); }),
                            [] { PvpContext::Return(); });
}

void PvpView::FinishedInitialize() {
    m_battleData = Core::Library<PlayerBattleManager>()->GetPlayerBattleData(PlayerBattleType::LIMITED_EVENT);
    if (!m_battleData) {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        return AlertPopupManager::Show(
            MessageConstants::ErrMsg_PlayerBattleNotFoundEntryData,
            {.Button = MessageConstants::Button_Close, .Then = [] { PvpContext::Return(); }});
    }
    SoundManager::Instance()->LoadOutGameSoundData(
        [] { SoundManager::Instance()->PlayBgm(Core::BgmType::Quest); });
    pvpTopView->Initialize();
    pvpTopView->Open();
    LoadingViewManager::Instance()->CloseLoadingWindow(IfAlive([this] {
        const bool isFirstVisit = PvpService::CheckLandingPlayedFlag(*m_battleData);
        if (isFirstVisit) OpenFirstTipsView(HasRankToShow());
    }));
}

// Shown once per contest

void PvpView::OpenFirstTipsView(bool isEntryRankConfirm) {
    PvpService::SavePvpTipsPlayedFlag(*m_battleData);
    pvpTopView->OpenTips(IfAlive([this, isEntryRankConfirm] {
        if (isEntryRankConfirm) OpenFirstEntryRankConfirmView();
    }));
}

bool PvpView::HasRankToShow() const {
    const auto manager = Core::Library<PlayerBattleManager>();
    const auto points = manager->GetPlayerRankBattlePreviousPointData(AreaId());
    if (!points) return false;
    const int32_t lastRank = manager->GetRankBattleRankTypeBy(AreaId(), points->PreviousRankPoint);
    const int32_t newRank = manager->GetRankBattleRankTypeBy(AreaId(), points->TotalPoint);
    return PvpService::CheckEntryRankConfirmFlag(*m_battleData, lastRank, newRank);
}

void PvpView::OpenFirstEntryRankConfirmView() {
    PvpService::SaveEntryRankConfirmFlag(*m_battleData);
    const auto manager = Core::Library<PlayerBattleManager>();
    const auto points = manager->GetPlayerRankBattlePreviousPointData(AreaId());
    if (!points) return;
    const int32_t lastRank = manager->GetRankBattleRankTypeBy(AreaId(), points->PreviousRankPoint);
    const int32_t newRank = manager->GetRankBattleRankTypeBy(AreaId(), points->TotalPoint);
    _rankBattleEntryRankConfirmView->Initialize(lastRank, newRank);
    _rankBattleEntryRankConfirmView->Open();
}

// The contest

bool PvpView::IsOpenToDate() const {
    return ServerTimer::Instance()->IsValidityDateTime(m_battleData->FromDate, m_battleData->ToDate);
}
bool PvpView::IsOpenToDateEnd() const {
    return ServerTimer::Instance()->IsValidityDateTime(m_battleData->FromDate, m_battleData->ToDateEnd);
}

bool PvpView::IsPlayerBattlePointOK() const {
    const auto& user = *CoreManager::User::Player().UserInfo;
    return (m_battleData->IsRanked() ? user.PlayerRankBattlePoint() : user.PlayerBattlePoint()) > 0;
}

// Windows

void PvpView::SetHeaderInfo(const std::string& title, Callback returnAction) {
    const bool isFirstPage = !returnAction; // it shows the contest's logo instead of a title
    if (isFirstPage) returnAction = [] { PvpContext::Return(); };
    commonHeaderView->InitHeader(LoadSceneConst::PVP, title, std::move(returnAction));
    commonHeaderView->SetActiveTitleBg(!isFirstPage);
    // In the arena, the home button opens the notification settings.
    commonHeaderView->AddListenerToBackHome([this] { notificationSettingsView->Open(); });
}

void PvpView::OpenDeckFormation(const User& playerBattleUser) {
    pvpTopView->ActiveView(false);
    if (m_battleData->HasRounds())
        _multiDeckFormation->Open(playerBattleUser);
    else
        deckFormationView->Open(playerBattleUser);
}

void PvpView::BackFromCharacterEquipment(const UserCharacter& character) {
    constexpr auto page = PvpCharacterDetailPanel::Equip;
    // The stored deck keeps the old equipment until it is updated.
    if (m_battleData->HasRounds())
        _multiDeckFormation->UpdateDeck(
            IfAlive([this, character] { _multiDeckFormation->OpenCharacterDetail(character, page); }));
    else
        deckFormationView->UpdateDeck(
            IfAlive([this, character] { deckFormationView->OpenCharacterDetail(character, page); }));
}

void PvpView::OpenCharacterDetail(const PvpCharacterDetailModel& model, PvpCharacterDetailPanel panel) const {
    characterDetailView->Open(model, PvpContext::AddUnloadList, panel);
}
void PvpView::OpenCharacterDetail(int32_t characterId) const {
    gachaBannerCharacterDetailPopup->Open(characterId, PvpContext::AddUnloadList);
}

PvpCharacterDetailModel PvpView::DetailOf(const CoreManager::PlayerBattle::PlayerBattleUserModel& user,
                                          const UserCharacter& character) {
    const bool isStored = std::ranges::any_of(
        user.Characters, [&](const auto& stored) { return stored->ObjectCd == character->ObjectCd; });
    PvpCharacterDetailModel model;
    if (isStored)
        model = {.UserCharacter = character,
                 .UserEquipments = user.Equipments,
                 .Proficiencies = user.Proficiencies,
                 .EquipSkills = user.EquipSkills};
    else // it isn't in the stored deck yet: show it as it is now
        model = PvpCharacterDetailModel::OfPlayer(character);
    if (const UserCharacter own = OwnCharacter(character))
        model.GotoEquipmentAction = [own](const UserCharacter&) { PvpCommand::GotoCharacterEquipment(own); };
    return model;
}

PvpView::UserCharacter PvpView::OwnCharacter(const UserCharacter& stored) {
    return stored
               ? Core::Library<CoreManager::Character::CharacterManager>()->GetUserCharacter(stored->ObjectCd)
               : nullptr;
}

void PvpView::MarkPtBoost(const UserCharacter& character, CommonCharacterIconHandler& icon) {
    icon.SetMaskPtBoost(
        std::ranges::count(PvpContext::View().BattleData().PointBoostCharacters, character->MasterId) > 0);
}

} // namespace Gui::Pvp
