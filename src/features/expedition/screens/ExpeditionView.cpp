#include "features/expedition/screens/ExpeditionView.h"

#include "engine/draw/OpacityGroup.h"
#include "engine/draw/SoftFocus.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "features/character/widgets/CharacterMarch.h"
#include "features/character/widgets/GachaBannerCharacterDetailPopup.h"
#include "features/expedition/records/UserExpeditionModel.h"
#include "features/expedition/screens/ExpeditionContext.h"
#include "features/expedition/screens/deck/ExpeditionDeckView.h"
#include "features/expedition/screens/map/ExpeditionScreenMaskVIew.h"
#include "features/expedition/screens/map/ExpeditionWorldMapView.h"
#include "features/expedition/screens/result/ExpeditionCharacterStatusView.h"
#include "features/expedition/screens/result/ExpeditionCollectEndResultView.h"
#include "features/expedition/screens/result/ExpeditionResultView.h"
#include "framework/ArrayExtensions.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/EventSystemUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SoundManager.h"
#include "player/UserManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/Refusal.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/ExpeditionMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Expedition {

COMPONENT_TYPE(ExpeditionView, Core::GameBaseView, FIELD("header", commonHeaderView),
               FIELD("map", m_WorldMapView), FIELD("mask", m_ScreenMaskView),
               FIELD("deck", m_DeckFormationView), FIELD("growth", m_CharacterStatusView),
               FIELD("rewards", m_ResultView), FIELD("collected", m_CollectEndResultView),
               FIELD("march", m_ExpeditionMotion), FIELD("characterDetail", m_characterDetail),
               FIELD("bloom", m_bloom), FIELD("bloomShade", m_bloomShade));

namespace Texts = MessageConstants;
using Core::EasySaveKeyConst;
using Core::EasySaveUtils;

void ExpeditionView::InitializeFromService() {
    ShowMapHeader();
    Core::Sound::SoundManager::Instance()->PlayBgmWithLoad(Core::BgmType::Quest);
    Core::Library<Manager>()->GetUserExpeditionData(IfAlive([this] { m_WorldMapView->InitWorldMap(); }));
}

void ExpeditionView::ShowMapHeader() {
    SetHeaderInfo(Texts::ExpeditionWorldMapTitle, [] { ExpeditionContext::Return(); });
}
void ExpeditionView::SetHeaderInfo(const std::string& title, Callback returnAction) {
    commonHeaderView->InitHeader(LoadSceneConst::EXPEDITION, title, std::move(returnAction));
}

// Switching between the map and the deck

void ExpeditionView::OpenExpediting(const Master& expedition) {
    m_ScreenMaskView->Change([this, expedition] {
        m_WorldMapView->Host().SetActive(false);
        m_DeckFormationView->Open(expedition);
    });
}

void ExpeditionView::ReloadExpeditionWorldMap() {
    m_ScreenMaskView->Change([this] {
        m_DeckFormationView->Host().SetActive(false);
        m_WorldMapView->Host().SetActive(true);
        m_WorldMapView->UpdateExpeditionDataAndReopen();
    });
}

// Requests

void ExpeditionView::SendRequest(std::function<void(Manager& expeditions)> request) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        LoadingWindowType::ApiRequestLoading,
        IfAlive([request = std::move(request)] { request(*Core::Library<Manager>()); }));
}

// The player may have started or ended the expedition on another device.
void ExpeditionView::ShowFailure(int32_t status) {
    using Status = Manager::Status;
    const Callback reload = IfAlive([this] { Reload(); });
    ShowRefusal(
        status,
        {{Status::AlreadyStartedExpedition, Texts::ErrMsg_AlreadyStartedExpedition, reload},
         {Status::AlreadyStartedAnotherExpedition, Texts::ErrMsg_AlreadyStartedAnotherExpedition, reload},
         {Status::AlreadyEndedExpedition, Texts::ErrMsg_AlreadyEndedExpedition, reload},
         {Status::NotEndedExpeditionTime, Texts::ErrMsg_NotEndedExpeditionTime, reload},
         {Status::NotFoundCollectEndAbleExpedition, Texts::ErrMsg_NotAvailableCollectEndExpedition, reload}});
}

void ExpeditionView::Reload() {
    SendRequest([this](Manager& expeditions) {
        expeditions.GetUserExpeditionData(IfAlive([this] {
            LoadingViewManager::Instance()->CloseLoadingWindow();
            if (m_DeckFormationView->Host().IsActive())
                m_DeckFormationView->Reload();
            else
                m_WorldMapView->UpdateExpeditionDataAndReopen();
        }));
    });
}

// Animations and results

void ExpeditionView::OpenCameraBloom(Callback opened) {
    m_bloom->Host().SetActive(true);
    ChangeBloom(0, 1, std::move(opened));
}

void ExpeditionView::CloseCameraBloom() {
    ChangeBloom(1, 0, [this] { m_bloom->Host().SetActive(false); });
}

// Stops a fade that is still running: a fade-out would hide the new blur at its end.
void ExpeditionView::ChangeBloom(float from, float to, Callback changed) {
    constexpr float Duration = 0.5f;
    m_bloomTweener.Kill();
    m_bloomShadeTweener.Kill();
    m_bloom->SetStrength(from);
    m_bloomShade->SetAlpha(from);
    m_bloomShadeTweener = m_bloomShade->FadeTo(to, Duration).SetEase(Engine::Ease::Linear);
    m_bloomTweener = m_bloom->SoftenTo(to, Duration).SetEase(Engine::Ease::Linear);
    if (changed) m_bloomTweener.OnComplete(this, std::move(changed));
}

void ExpeditionView::OpenExpeditionMotion(const std::vector<int32_t>& characterIds, Callback over) {
    const Callback finish = [this, over = std::move(over)] {
        CloseCameraBloom();
        over();
    };
    // The lock blocks touches until the motion begins, which then takes its own.
    OpenCameraBloom([=, this, input = InputLock::Take()] {
        m_ExpeditionMotion->Play(characterIds, /*word=*/0, {.UntilWord = 1.3f, .WordStays = 2},
                                 ExpeditionContext::AddUnloadList, finish);
    });
}

void ExpeditionView::OpenExpeditionResultPopup(const ExpeditionMembers& before,
                                               const ExpeditionMembers& after, const Rewards& rewards,
                                               Callback closed) {
    OpenCameraBloom(); // m_ResultView ends it
    m_CharacterStatusView->OpenCharacterStatusView(
        before, after, [=, this] { m_ResultView->OpenResultPopup(rewards, closed); });
}

void ExpeditionView::OpenCharacterDetail(int32_t characterId) {
    m_characterDetail->Open(characterId, ExpeditionContext::AddUnloadList);
}

// Collecting from all finished expeditions

void ExpeditionView::OpenConfirmCollectEndExpedition() {
    AlertPopupManager::Ask(Texts::ExpeditionCollectEndPopupMessage,
                           {.Then = IfAlive([this] { PreCheckCollectEndExpedition(); })});
}

// Reloads the expeditions first: the rewards may have been collected on another device.
void ExpeditionView::PreCheckCollectEndExpedition() {
    SendRequest([this](Manager& expeditions) {
        expeditions.GetUserExpeditionData(IfAlive([this] {
            if (Core::Library<Manager>()->IsAnyBack()) return ExecuteCollectEndExpedition();
            const auto updateMap = IfAlive([this] {
                m_WorldMapView->UpdateExpeditionDataAndReopen();
                LoadingViewManager::Instance()->CloseLoadingWindow();
            });
            AlertPopupManager::Show(Texts::ErrMsg_NotAvailableCollectEndExpedition,
                                    {.Button = Texts::Button_Close, .Then = updateMap});
        }));
    });
}

void ExpeditionView::ExecuteCollectEndExpedition() {
    // Who was on which expedition has to be noted now: afterwards the records have no members any more.
    std::map<int32_t, Codes> membersByExpedition;
    Codes allMembers;
    for (const auto& expedition : CoreManager::User::Player().UserExpeditions) {
        const Codes& members = expedition->DeckCharacterCds;
        membersByExpedition[expedition->ExpeditionId] = members;
        allMembers.insert(allMembers.end(), members.begin(), members.end());
    }
    const ExpeditionMembers before = ExpeditionMembers::Of(allMembers);

    using Results = std::vector<Manager::Result>;
    Core::Library<Manager>()->CollectEnd(OnSuccess<Results>([=, this](const Results& results) {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        m_WorldMapView->UpdateCollectEndButtonStatus();
        m_WorldMapView->UpdateExpeditionDataAndReopen();
        m_CollectEndResultView->Open(results, membersByExpedition, before, ExpeditionMembers::Of(allMembers));
    }));
}

// Helpers

std::string ExpeditionView::TimeText(int32_t seconds) {
    return seconds < 60 ? Engine::Format(Texts::ExpeditionRemainderTimeSec, seconds)
                        : Engine::Format(Texts::ExpeditionRemainderTimeMinSec, seconds / 60, seconds % 60);
}

ExpeditionView::Codes ExpeditionView::GetLastUseDeckMember(int32_t expeditionId) {
    return Core::ArrayExtensions::Split(
        EasySaveUtils::LoadData(EasySaveKeyConst::GetExpeditionLastUseMemberKey(expeditionId)).value_or(""),
        ",", Core::SplitOptions::RemoveEmptyEntries);
}

void ExpeditionView::SaveLastUseDeckMember(int32_t expeditionId, const Codes& characterCds) {
    EasySaveUtils::SaveData(Core::ArrayExtensions::Join(characterCds, ","),
                            EasySaveKeyConst::GetExpeditionLastUseMemberKey(expeditionId));
}

} // namespace Gui::Expedition
