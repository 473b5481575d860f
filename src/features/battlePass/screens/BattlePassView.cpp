#include "features/battlePass/screens/BattlePassView.h"

#include "bundles/AssetBundleNameConst.h"
#include "bundles/BeforeLoadAssetUtils.h"
#include "engine/Log.h"
#include "engine/Random.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/time/Timers.h"
#include "engine/widgets/Button.h"
#include "features/barrack/preview/CharacterPreviewContext.h"
#include "features/battlePass/screens/BattlePassContext.h"
#include "features/battlePass/screens/BattlePassLists.h"
#include "features/battlePass/screens/BattlePassPopups.h"
#include "features/character/widgets/StandingCharacter.h"
#include "features/equipment/records/EquipmentMasterModel.h"
#include "features/item/widgets/CommonItemDetailPopup.h"
#include "features/jumps/Jumps.h"
#include "features/shop/screens/shop/ShopContext.h"
#include "features/shop/widgets/TransactionConfirmPopup.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/OpenPeriod.h"
#include "framework/ServerTimer.h"
#include "network/errors/ServiceResultStatus.h"
#include "records/RarityExtention.h"
#include "scenes/LoadingViewManager.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/BattlePassMessages.h"
#include "texts/CommonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"
#include "ui/buttons/UITabButtonController.h"

namespace Gui::BattlePass {

COMPONENT_TYPE(BattlePassView, Core::GameBaseView, FIELD("header", m_commonHeaderView), FIELD("page", m_page),
               FIELD("upgrade", _buyButton), FIELD("upgraded", _buyButtonInfoText),
               FIELD("tips", _tipsButton), FIELD("preview", _characterDetailButton),
               FIELD("rewardsTab", _rewardsTab), FIELD("missionsTab", _missionsTab), FIELD("tabs", _tabs),
               FIELD("time", _remainTimeText), FIELD("gauge", _gauge), FIELD("rewards", _rewardList),
               FIELD("missions", _missionList), FIELD("character", _characterImage),
               FIELD("figure", _characterSD), FIELD("detail", _itemDetailPopup),
               FIELD("upgradeWindow", _upgradePopup), FIELD("received", _rewardPopup));

namespace Texts = MessageConstants;
using Core::EasySaveUtils;
using Core::ServerTimer;
using CoreManager::BattlePass::BattlePassManager;
using Status = Core::Network::UserActionResultStatus;

namespace {

// Holds the end date of the latest pass whose tips have been shown.
constexpr auto TipsShownKey = Core::EasySaveKeyConst::ES_BattlePassTopPlayed;

BattlePassManager& Manager() {
    return *Core::Library<BattlePassManager>();
}

void CloseLoadingWindow() {
    LoadingViewManager::Instance()->CloseLoadingWindow();
}

} // namespace

void BattlePassView::Initialize() {
    m_commonHeaderView->InitHeader(LoadSceneConst::BATTLE_PASS, Texts::BattlePass_Header);
    Listen(_rewardsTab, [this] { ShowList(/*isMissions=*/false); });
    Listen(_missionsTab, [this] { ShowList(/*isMissions=*/true); });
    Listen(_characterDetailButton, [this] { OpenCharacterInfoView(_model.CharacterId); });
    Listen(_buyButton, [this] { OnClickUpgrade(); });
    Listen(_tipsButton, [this] { OpenTips(/*seen=*/{}); });
    GetBattlePassData();
}

// The character is in a new pose, as if time had passed.
void BattlePassView::ReturnFromOtherScene() {
    // Drawn at random; the first one is the most likely.
    constexpr std::array poses{"idle_battle", "idle_battle", "idle_battle", "idle_battle",
                               "idle_battle", "rove",        "sleep"};
    _characterSD->PlayMotion(poses.at(static_cast<size_t>(Engine::Random::Integer(0, std::ssize(poses)))));
    if (!m_isInShop) return;
    m_isInShop = false;
    // Back from the shop, the player may be able to afford the golden track.
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    GetBattlePassData();
}

void BattlePassView::GetBattlePassData() {
    const auto show = IfAlive([this](int32_t status, const UserPass& pass) {
        if (pass) return UpdateView(BattlePassCommand::CreateViewModel(*pass));
        ShowMessageAndGoHome(status == Status::Expired ? Texts::ErrMsg_BattlePassExpire
                                                       : Texts::ErrMsg_ConnectError);
    });
    Manager().GetBattlePassData(show, CloseLoadingWindow);
}

void BattlePassView::ShowPage(bool isShown) {
    for (const auto& part : m_page) part->SetActive(isShown);
}

void BattlePassView::ShowMessageAndGoHome(const char* message) {
    ShowPage(false);
    const auto goHome = [] { BattlePassContext::Return(); };
    LoadingViewManager::Instance()->CloseLoadingWindow([message, goHome] {
        AlertPopupManager::Show(message, {.Button = Texts::Button_Close, .Then = goHome});
    });
}

void BattlePassView::UpdateView(const BattlePassViewModel& model) {
    _model = model;
    ShowPage(true);
    _buyButton->SetInteractable(!model.WasUpgraded && Core::IsOpenNow(model.StartDate, model.EndDate));
    _buyButtonInfoText->SetActive(model.WasUpgraded);
    _gauge->Initialize(model);
    _timer.Dispose();
    _timer = Engine::Timers::Every(this, /*seconds=*/1, [this](int64_t) { UpdateBySecond(); });
    UpdateBySecond();
    ShowList(_missionList->Host().IsActiveSelf());
    const auto openWindows = IfAlive([this] { OpenFirstTipsView([this] { OpenRewardPopup(); }); });
    ShowCharacter(
        IfAlive([openWindows] { LoadingViewManager::Instance()->CloseLoadingWindow(openWindows); }));
}

void BattlePassView::UpdateBySecond() {
    const bool isRunning = Core::IsOpenNow(_model.StartDate, _model.EndDate);
    if (isRunning)
        return _remainTimeText->SetText(ServerTimer::Instance()->GetRemainingTimeString(_model.EndDate));
    const bool isOver = Core::IsOpenNow(/*from=*/_model.EndDate, /*to=*/"");
    if (!isOver) return _remainTimeText->SetText("");
    // From now on, only the result is shown, until this date.
    const Engine::DateTime end = ServerTimer::Parse(_model.ToEndDate);
    _remainTimeText->SetText(
        Engine::Format(Texts::BattlePassResult, end.Month(), end.Day(), end.Hour(), end.Minute()));
    _buyButton->SetInteractable(false);
    _timer.Dispose();
}

// The picture and the figure appear at the same time. If one can't be loaded, it is left out.
void BattlePassView::ShowCharacter(Callback shown) {
    const int32_t asset = _model.CharacterAssetName;
    _characterSD->Show(asset, BattlePassContext::AddUnloadList);
    if (asset == 0) {
        IntoImage(_characterImage)(nullptr);
        return shown();
    }
    const std::string picture = Engine::Format(AssetBundleNameConst::AssetName_CharacterFull, asset);
    m_character.Show(picture, BattlePassContext::AddUnloadList, IntoImage(_characterImage));
    BeforeLoadAssetUtils::LoadBundles(
        {picture, Engine::Format(AssetBundleNameConst::AssetName_CharacterSkeleton, asset)}, shown);
    _characterImage->Host().SetAnchoredPosition({_model.CharacterXposition, _model.CharacterYposition});
    _characterImage->Host().SetLocalScale(_model.CharacterScale);
}

void BattlePassView::ShowList(bool isMissions) {
    _tabs->OnClickTabButton((isMissions ? _missionsTab : _rewardsTab)->Host().Name());
    _missionList->Host().SetActive(isMissions);
    _rewardList->Host().SetActive(!isMissions);
    if (isMissions)
        _missionList->SetList(_model.MissionModels, [](Core::MissionMoveType place) {
            Jumps::Leave(place, /*id=*/0, BattlePassContext::Point);
        });
    else
        _rewardList->SetList(_model.RewardModels,
                             [this](const CommonItemModel& item) { OpenItemDetailPopup(item); });
}

void BattlePassView::OnClickUpgrade() {
    _upgradePopup->Open(_model.UpgradeCost.Count, [this] { ConfirmUpgrade(); });
}

void BattlePassView::ConfirmUpgrade() {
    const std::string name = _model.UpgradeCost.Name();
    if (!_model.CanUpgradeCost)
        return AlertPopupManager::Ask(Engine::Format(Texts::BattlePass_UpgradeItemShortage, name),
                                      {.Yes = Texts::Button_GotoShop,
                                       .Then = IfAlive([this] { GotoShop(); }),
                                       .No = Texts::Button_Cancel,
                                       .Otherwise = IfAlive([this] { _upgradePopup->Close(); })});
    AlertPopupManager::Ask(
        Engine::Format(Texts::BattlePass_UpgradeConfirm, name, _model.UpgradeCost.Count),
        {.Then = IfAlive([this] { DoUpgrade(); }), .PaymentDetails = [model = _model, name](Callback back) {
             TransactionConfirmPopup::Instance()->OpenUpgradeBattlePass(
                 model.UpgradeCost.ItemType, model.UpgradeCost.MasterId, name, model.UpgradeCost.Count,
                 model.EndDate, /*yes=*/{}, /*no=*/std::move(back));
         }});
}

// The pass may have ended while the question was open.
void BattlePassView::DoUpgrade() {
    _upgradePopup->Close();
    if (Manager().GetMoveableBattlePassId() != Manager().UserBattlePass->BattlePassData->MasterId)
        return AlertPopupManager::Show(Texts::ErrMsg_ConnectFailed, {.Button = Texts::Button_Close});
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    const auto answer = [self = Engine::Ref(this)](int32_t, const UserPass& pass) {
        CloseLoadingWindow();
        if (!self) return;
        if (!pass)
            return AlertPopupManager::Show(Texts::ErrMsg_ConnectError, {.Button = Texts::Button_Close});
        const BattlePassViewModel model = BattlePassCommand::CreateViewModel(*pass);
        const auto showUpgraded = self->IfAlive([self, model] { self->UpdateView(model); });
        AlertPopupManager::Show(Texts::BattlePass_UpgradeDone,
                                {.Button = Texts::Button_Close, .Then = showUpgraded});
    };
    Manager().Upgrade(answer, /*failed=*/CloseLoadingWindow);
}

void BattlePassView::GotoShop() {
    _upgradePopup->Close();
    m_isInShop = true;
    Gui::Shop::ShopContext::Open(BattlePassContext::Point, CoreManager::Shop::ShopCategory::PurchaseGem);
}

void BattlePassView::OpenItemDetailPopup(const CommonItemModel& item) {
    if (item.CharacterMaster) return OpenCharacterInfoView(item.MasterId);
    if (!item.EquipmentMaster) return _itemDetailPopup->Open(item);
    const auto rarity = static_cast<Core::Rarity>(item.EquipmentMaster->EquipmentRarity);
    AlertPopupManager::Show(Engine::Format("★{0} {1}", Core::RarityExtention::ToNumberConvert(rarity),
                                           item.EquipmentMaster->EquipmentName),
                            {.Button = Texts::Button_Close});
}

void BattlePassView::OpenCharacterInfoView(int32_t characterId) {
    Barrack::CharacterPreviewContext::OpenCharacterPreview(BattlePassContext::Point, characterId);
}

void BattlePassView::OpenTips(Callback seen) {
    FreeTipsUtility::Open(static_cast<CoreManager::Tips::TipsType>(_model.TipsId), std::move(seen));
}

// Shown once for each pass. The dates are strings of equal length, so they can be compared directly.
void BattlePassView::OpenFirstTipsView(Callback seen) {
    const auto lastShown = EasySaveUtils::LoadData(TipsShownKey);
    if (lastShown && _model.ToEndDate <= *lastShown) return seen();
    EasySaveUtils::SaveData(_model.ToEndDate, TipsShownKey);
    OpenTips(IfAlive(std::move(seen)));
}

void BattlePassView::OpenRewardPopup() {
    Engine::Log::Debug(Engine::Format("Open received rewards: {0}", _model.ReceivedRewards.size()));
    if (!_model.ReceivedRewards.empty())
        _rewardPopup->Open(std::exchange(_model.ReceivedRewards, {}),
                           [this](const CommonItemModel& item) { OpenItemDetailPopup(item); });
}

} // namespace Gui::BattlePass
