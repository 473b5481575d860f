#include "features/gacha/screens/GachaView.h"

#include "engine/Log.h"
#include "engine/text/Format.h"
#include "features/barrack/preview/CharacterPreviewContext.h"
#include "features/character/CharacterManager.h"
#include "features/character/widgets/GachaBannerCharacterDetailPopup.h"
#include "features/gacha/records/GachaLineupModel.h"
#include "features/gacha/screens/GachaContext.h"
#include "features/gacha/screens/draw/GachaPlayContext.h"
#include "features/gacha/screens/menu/GachaLineupPopup.h"
#include "features/gacha/screens/menu/GachaTopView.h"
#include "features/item/ItemManager.h"
#include "features/shop/ShopUtils.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "framework/ArrayExtensions.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SoundManager.h"
#include "records/ItemTypeExtension.h"
#include "scenes/LoadSceneHelper.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "texts/GachaMessages.h"
#include "ui/AlertPopupManager.h"

#include <charconv>
#include <limits>

namespace Gui::Gacha {

COMPONENT_TYPE(GachaView, Core::GameBaseView, FIELD("header", commonHeaderView), FIELD("top", gachaTopView),
               FIELD("characters", gachaBannerCharacterDetailPopup), FIELD("lineup", gachaLineupPopup));

namespace Texts = MessageConstants;
using Core::DataManager;
using Core::DataTransferKeys;
using Core::ItemType;
using Core::Library;
using CoreManager::Gacha::GachaManager;
using CoreManager::Shop::ShopUtils;
using Engine::Format;
using Status = Core::Network::UserActionResultStatus;

namespace {

std::string ItemName(int32_t itemId) {
    if (const auto item = Library<CoreManager::Item::ItemManager>()->GetItemMaster(itemId))
        return item->ItemName;
    Engine::Log::Error("Gacha Cost Item Error. " + std::to_string(itemId));
    return "";
}

void Tell(const std::string& message, const std::string& title = "") {
    AlertPopupManager::Instance()->OpenAlertPopup(PopupType::OneButtonBack, message, title,
                                                  Texts::Button_Close);
}

} // namespace

// What is open

void GachaView::LoadInitData() {
    commonHeaderView->InitHeader(LoadSceneConst::GACHA, Texts::Gacha_Header, [] { GachaContext::Return(); });
    Library<GachaManager>()->GetGachaList([here = Engine::Ref(this)](const Gachas& gachas) {
        if (here) here->InitializeFromService(gachas);
    });
}

void GachaView::InitializeFromService(const Gachas& gachas) {
    m_gachaData = gachas;
    if (gachas.empty()) return TellThatNothingIsOpen();
    StartRoutine(OpenGachaTop());
}

void GachaView::TellThatNothingIsOpen() {
    LoadingViewManager::Instance()->CloseLoadingWindow();
    AlertPopupManager::Instance()->OpenAlertPopup(PopupType::OneButtonBack, Texts::Gacha_None, "",
                                                  Texts::Button_Close, [] { GachaContext::Return(); });
}

Engine::Routine GachaView::OpenGachaTop() {
    gachaTopView->Init(m_gachaData);
    while (!gachaTopView->IsInitComplete()) co_await Engine::NextFrame();
    Core::Sound::SoundManager::Instance()->PlayBgm(Core::BgmType::Home);
    if (const int32_t id = TakeKeyOfPage(); id > 0) gachaTopView->SelectById(id);
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

// Who opens the screen may want a certain page; the last draw wants its own again.
int32_t GachaView::TakeKeyOfPage() {
    const auto fromHome = DataManager::Instance().GetDataOnce<int32_t>(DataTransferKeys::HomeToGacha);
    const auto fromElsewhere = DataManager::Instance().GetDataOnce<int32_t>(DataTransferKeys::KeyOpenGachaId);
    return fromHome ? *fromHome : fromElsewhere.value_or(0);
}

void GachaView::UpdateUserData() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::SceneLoading,
                                                        WhileHere([this] { LoadInitData(); }));
}

void GachaView::NotifyDestroy() {
    DataManager::Instance().RemoveData(DataTransferKeys::HomeToGacha);
}

Engine::Ptr<GachaView::GachaData> GachaView::GetGachaData(int32_t gachaId) const {
    const auto found =
        std::ranges::find(m_gachaData, gachaId, [](const auto& gacha) { return gacha->GachaId; });
    return found == m_gachaData.end() ? nullptr : *found;
}

std::string GachaView::GetGachaName(int32_t gachaId) const {
    const auto gacha = GetGachaData(gachaId);
    return gacha ? gacha->GachaName : "";
}

int32_t GachaView::GetGachaStep(int32_t gachaId, int32_t buttonId) const {
    if (const auto gacha = GetGachaData(gachaId))
        for (const auto& button : gacha->Buttons)
            if (button->ButtonId == buttonId) return button->Step;
    return 0;
}

bool GachaView::IsGemCostGacha(int32_t gachaId) const {
    const auto gacha = GetGachaData(gachaId);
    return gacha && (gacha->IsPaidWith(ItemType::Gem) || gacha->IsPaidWith(ItemType::PaidGem));
}

// The draw

void GachaView::OpenConfirmPlayGacha(const GachaData& gacha, const GachaButton& button, int32_t playCount,
                                     Callback onYes, TransactionInfo openTransactionInfo) {
    if (ShopUtils::GetPossession(button.CostItemKind, button.CostItemId) < playCount * button.Cost())
        return OpenCostCheckError(gacha, ItemName(button.CostItemId));
    AlertPopupManager::Instance()->OpenAlertPopup(
        PopupType::TwoButton, GetConfirmMessage(gacha, button, playCount), gacha.GachaName, Texts::Button_Yes,
        WhileHere(std::move(onYes)), Texts::Button_No, {}, {}, {}, true, std::move(openTransactionInfo));
}

std::string GachaView::GetConfirmMessage(const GachaData& gacha, const GachaButton& button,
                                         int32_t playCount) {
    if (gacha.IsCmGacha()) return Format(Texts::CmGachaConfirmMessage, gacha.GachaName, button.DrawCount);
    const int32_t owned = ShopUtils::GetPossession(button.CostItemKind, button.CostItemId);
    const int32_t cost = playCount * button.Cost();
    const std::string item = ItemName(button.CostItemId);
    const std::string times = playCount > 1          ? Format(Texts::Gacha_Kai, playCount)
                              : button.DrawCount > 1 ? Format(Texts::Gacha_Ren, button.DrawCount)
                                                     : "";
    const char* const warning = button.CostItemKind == static_cast<int32_t>(ItemType::Gem)
                                    ? "\n\n<color=red>※無償分から優先的に消費されます</color>"
                                    : "";
    return Format(Texts::Gacha_ConfirmPlayMessage, item, cost,
                  Core::ItemTypeExtension::GetUnitNameByItemType(gacha.CostItemKind), times, item, owned,
                  owned - cost, warning);
}

void GachaView::OpenCostCheckError(const GachaData& gacha, const std::string& itemName) {
    const std::string message = Format(Texts::Gacha_CostCheckError, itemName);
    if (!IsGemCostGacha(gacha.GachaId))
        return AlertPopupManager::Instance()->OpenAlertPopup(PopupType::OneButtonBack, message,
                                                             gacha.GachaName, Texts::Button_Back);
    AlertPopupManager::Instance()->OpenAlertPopup(
        PopupType::TwoButton, message, gacha.GachaName, Texts::Button_Buy,
        [] { Shop::ShopContext::Open(MoveScenePoint::Gacha, CoreManager::Shop::ShopCategory::PurchaseGem); },
        Texts::Button_Back);
}

void GachaView::OpenLimitedGachaPlayError(const std::string& gachaName) {
    Tell(Texts::Gacha_LimitedGachaPeriodError, gachaName);
}

void GachaView::OpenPresentReceivableLimitError(const std::string& gachaName) {
    AlertPopupManager::Instance()->OpenAlertPopup(
        PopupType::TwoButton, Texts::Gacha_PresentReceivableLimitError, gachaName, Texts::Button_Present,
        [] { Screens::Open(MoveScenePoint::Present, MoveScenePoint::Gacha); }, Texts::Button_Back);
}

void GachaView::PlayGacha(const GachaButton& button, int32_t count, bool isPointGacha) {
    DataManager::Instance().SetData(DataTransferKeys::RegistKeyForMissionCheck, true);
    DataManager::Instance().SetData(DataTransferKeys::HomeToGacha,
                                    button.IsTicketGacha() ? button.CostItemId : button.GachaId);
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Library<GachaManager>()->Play(button.GachaId, button.ButtonId, count,
                                  [here = Engine::Ref(this), gachaId = button.GachaId,
                                   buttonId = button.ButtonId,
                                   isPointGacha](int32_t status, const auto& cards, const auto& reward) {
                                      const auto result = Engine::MakePtr<UIGachaResultModel>(
                                          UIGachaResultModel{gachaId, buttonId, isPointGacha, cards, reward});
                                      if (here) here->ResponsePlayGacha(status, result);
                                  });
}

void GachaView::ResponsePlayGacha(int32_t status, const Engine::Ptr<UIGachaResultModel>& result) {
    if (status == Status::Success) return GachaPlayContext::Open(result);
    LoadingViewManager::Instance()->CloseLoadingWindow();
    Tell(status == Status::Expired ? Texts::ErrMsg_ExpiredMessage : Texts::ErrMsg_ConnectError);
}

// Who can come

void GachaView::OpenLineup(int32_t gachaId, int32_t ticketButtonId) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    Library<GachaManager>()->GetTicketLineup(
        gachaId, ticketButtonId, [here = Engine::Ref(this)](int32_t status, const auto& lineup) {
            if (!here) return;
            LoadingViewManager::Instance()->CloseLoadingWindow();
            if (status != Status::Success) return Tell(Texts::ErrMsg_ConnectError);
            here->gachaLineupPopup->Open(here->GetGachaName(lineup->GachaId), lineup,
                                         here->IsGemCostGacha(lineup->GachaId));
        });
}

void GachaView::OpenCharacterDetail(const std::string& characterIds) {
    gachaBannerCharacterDetailPopup->Open(ParseIds(characterIds), GachaContext::AddUnloadList, true);
}

std::vector<int32_t> GachaView::ParseIds(const std::string& characterIds) {
    std::vector<int32_t> ids;
    for (const std::string& part : Core::ArrayExtensions::Split(characterIds, ","))
        if (int32_t id = 0; std::from_chars(part.data(), part.data() + part.size(), id).ec == std::errc())
            ids.push_back(id);
    return ids;
}

void GachaView::OpenCharacterInfoView(int32_t characterId) {
    constexpr int32_t FullyBroken = std::numeric_limits<int32_t>::max();
    Barrack::CharacterPreviewContext::OpenCharacterPreview(
        MoveScenePoint::Gacha, Library<CoreManager::Character::CharacterManager>()->GetPreviewCharacter(
                                   characterId, 1, FullyBroken));
}

} // namespace Gui::Gacha
