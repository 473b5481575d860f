#include "features/gacha/screens/GachaView.h"

#include "features/barrack/preview/CharacterPreviewContext.h"
#include "features/character/widgets/GachaBannerCharacterDetailPopup.h"
#include "features/gacha/records/GachaLineupModel.h"
#include "features/gacha/screens/GachaContext.h"
#include "features/gacha/screens/menu/GachaLineupPopup.h"
#include "features/gacha/screens/menu/GachaTopView.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/Refusal.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/GachaMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Gacha {

COMPONENT_TYPE(GachaView, Core::GameBaseView, FIELD("header", commonHeaderView), FIELD("top", gachaTopView),
               FIELD("characters", gachaBannerCharacterDetailPopup), FIELD("lineup", gachaLineupPopup));

namespace Texts = MessageConstants;
using Core::ItemType;
using Core::Library;
using CoreManager::Gacha::GachaManager;
using Status = Core::Network::UserActionResultStatus;

// Open gachas

void GachaView::LoadInitData() {
    if (const auto page = Core::DataManager::Instance().GetDataOnce(Core::DataTransferKeys::HomeToGacha))
        m_wantedPage = *page;
    commonHeaderView->InitHeader(LoadSceneConst::GACHA, Texts::Gacha_Header);
    Library<GachaManager>()->GetGachaList(
        IfAlive([this](const Gachas& gachas) { InitializeFromService(gachas); }));
}

void GachaView::InitializeFromService(const Gachas& gachas) {
    m_gachaData = gachas;
    m_isOutOfDate = false;
    if (gachas.empty()) return ShowNoGachaMessage();
    StartRoutine(OpenGachaTop());
}

void GachaView::ShowNoGachaMessage() {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    AlertPopupManager::Show(Texts::Gacha_None,
                            {.Button = Texts::Button_Close, .Then = [] { GachaContext::Return(); }});
}

Engine::Routine GachaView::OpenGachaTop() {
    gachaTopView->Init(m_gachaData); // opens the first page
    while (!gachaTopView->IsInitComplete()) co_await Engine::NextFrame();
    Core::Sound::SoundManager::Instance()->PlayBgm(Core::BgmType::Home);
    gachaTopView->SelectById(std::exchange(m_wantedPage, 0)); // 0 stays on the first page
    while (!gachaTopView->IsInitComplete()) co_await Engine::NextFrame();
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

void GachaView::UpdateUserData() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::SceneLoading,
                                                        IfAlive([this] { LoadInitData(); }));
}

void GachaView::OnEnabled() {
    if (m_isOutOfDate) UpdateUserData();
}

GachaView::GachaPtr GachaView::GetGachaData(int32_t gachaId) const {
    const auto found =
        std::ranges::find(m_gachaData, gachaId, [](const auto& gacha) { return gacha->GachaId; });
    return found == m_gachaData.end() ? nullptr : *found;
}

int32_t GachaView::GetGachaStep(int32_t gachaId, int32_t buttonId) const {
    if (const auto gacha = GetGachaData(gachaId))
        for (const auto& button : gacha->Buttons)
            if (button->ButtonId == buttonId) return button->Step;
    return 0;
}

bool GachaView::IsGemCostGacha(const GachaData& gacha) {
    return gacha.IsPaidWith(ItemType::Gem) || gacha.IsPaidWith(ItemType::PaidGem);
}

// Lineups and characters

void GachaView::OpenLineup(int32_t gachaId, int32_t ticketButtonId) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Library<GachaManager>()->GetTicketLineup(
        gachaId, ticketButtonId, IfAlive([this, gachaId](int32_t status, const auto& lineup) {
            const auto gacha = GetGachaData(gachaId);
            if (status != Status::Success || !gacha)
                return ShowRefusal(status, /*refusals=*/{}); // shows a connection error
            gachaLineupPopup->Open(gacha->GachaName, lineup, IsGemCostGacha(*gacha));
            LoadingViewManager::Instance()->CloseLoadingWindow();
        }));
}

void GachaView::OpenCharacterDetail(std::vector<int32_t> characterIds) {
    gachaBannerCharacterDetailPopup->Open(std::move(characterIds), GachaContext::AddUnloadList,
                                          /*isAwakened=*/true);
}

void GachaView::OpenCharacterInfoView(int32_t characterId) {
    Barrack::CharacterPreviewContext::OpenCharacterPreview(MoveScenePoint::Gacha, characterId);
}

} // namespace Gui::Gacha
