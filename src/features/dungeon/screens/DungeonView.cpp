#include "features/dungeon/screens/DungeonView.h"

#include "battle/session/BattleLauncher.h"
#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/text/Format.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CharacterMarch.h"
#include "features/deck/DeckModel.h"
#include "features/dungeon/screens/DungeonContext.h"
#include "features/dungeon/screens/DungeonDeckSettingView.h"
#include "features/dungeon/screens/DungeonEnterFloorSelectPopupView.h"
#include "features/dungeon/screens/DungeonFloorView.h"
#include "features/dungeon/screens/DungeonTopView.h"
#include "features/quest/widgets/QuestMaskView.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SoundManager.h"
#include "scenes/Refusal.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/DungeonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Dungeon {

COMPONENT_TYPE(DungeonView, Core::GameBaseView, FIELD("header", commonHeaderView), FIELD("ground", m_ground),
               FIELD("top", dungeonTopView), FIELD("floor", dungeonFloorView),
               FIELD("deck", dungeonDeckSettingView), FIELD("march", motionView),
               FIELD("floorSelect", enterFloorSelectPopupView), FIELD("mask", m_mask));

namespace Texts = MessageConstants;
using Core::DataManager;
using Core::DataTransferKeys;
using Core::EasySaveUtils;

namespace {

constexpr int32_t Background = 108;
constexpr size_t FloorClear = 0, DungeonClear = 1; // word indices for CharacterMarch::Play

bool TakeFlag(DataTransferKeys::Key<bool> key) {
    return DataManager::Instance().GetDataOnce(key).value_or(false);
}

} // namespace

Engine::Ptr<const DungeonView::Data> DungeonView::DungeonData() {
    return Core::Library<Manager>()->GetDungeonData();
}

void DungeonView::SetHeaderInfo(const std::string& title, Callback returnAction) {
    if (!returnAction) returnAction = [] { DungeonContext::Return(); };
    commonHeaderView->InitHeader(LoadSceneConst::DUNGEON, title, std::move(returnAction));
    commonHeaderView->SetActiveTitleBg(!title.empty());
}

void DungeonView::SetBackground(int32_t backgroundId) {
    m_background.Show(Engine::Format(AssetBundleNameConst::AssetName_QuestBackground, backgroundId),
                      DungeonContext::AddUnloadList, IntoImage(m_ground));
}

void DungeonView::InitializeFromService() {
    dungeonTopView->Host().SetActive(false);
    dungeonFloorView->Host().SetActive(false);
    dungeonDeckSettingView->Host().SetActive(false);
    SetHeaderInfo("");
    SetBackground(Background);
    Core::Sound::SoundManager::Instance()->PlayBgmWithLoad(Core::BgmType::Quest);
    Core::Library<Manager>()->GetOpenData(IfAlive([this] { FinishedInitialize(); }));
}

void DungeonView::FinishedInitialize() {
    if (!DungeonData()) {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        return AlertPopupManager::Show(
            Texts::ErrMsg_DungeonInvalidParameter,
            {.Button = Texts::Button_Close, .Then = [] { DungeonContext::Return(); }});
    }
    const auto& run = DungeonData()->UserDungeon;
    const bool isBackFromBattle = TakeFlag(DataTransferKeys::RegistDungeonSortieKey);
    if (isBackFromBattle && run && run->Floor != 0) return CallOpenDungeonFloor();
    // Discard a victory in a labyrinth that has ended meanwhile, or it would be celebrated in the next one.
    TakeFlag(DataTransferKeys::RegistDungeonFloorClearKey);
    TakeFlag(DataTransferKeys::RegistDungeonClearKey);
    CallOpenDungeonTop();
}

// The entrance

void DungeonView::CallOpenDungeonTop() {
    dungeonDeckSettingView->Host().SetActive(false);
    dungeonFloorView->ResetActiveView();
    dungeonTopView->Open(*DungeonData());
    LoadingViewManager::Instance()->CloseLoadingWindow(IfAlive([this] { ShowHowToTips(); }));
}

// Shows them once for each labyrinth.
void DungeonView::ShowHowToTips() {
    const Data& dungeon = *DungeonData();
    const std::string key = Core::EasySaveKeyConst::GetDungeonTipsPlayedKey(dungeon.DungeonId);
    const std::string lastShownFor = EasySaveUtils::LoadData(key).value_or("");
    if (lastShownFor >= dungeon.FromDate) return; // if it opens again, its date is later
    EasySaveUtils::SaveData(dungeon.FromDate, key);
    TipsUtils::OpenHelpTips(TipsUtils::TipsType::DUNGEON_HOW_TO);
}

void DungeonView::OpenEnterFloorConfirmPopup(std::function<void(int32_t floor)> chosen) {
    const auto& run = DungeonData()->UserDungeon;
    const int32_t deepestFloor = run ? std::max(run->DeepestFloor, 1) : 1;
    enterFloorSelectPopupView->OpenPopup(deepestFloor, std::move(chosen));
}

void DungeonView::CallEnterDungeon(int32_t floor) {
    SendRequest([floor](Manager& dungeons,
                        auto answer) { dungeons.Enter(DungeonData()->DungeonId, floor, std::move(answer)); },
                [this] { CallOpenDungeonFloor(); });
}

void DungeonView::CallRetireDungeon() {
    SendRequest(
        [](Manager& dungeons, auto answer) { dungeons.Retire(DungeonData()->DungeonId, std::move(answer)); },
        [this] { CallOpenDungeonTop(); });
}

// A floor

void DungeonView::CallOpenDungeonFloor() {
    dungeonFloorView->Initialize(*DungeonData(), [this] {
        dungeonTopView->Host().SetActive(false);
        // After a battle, the loading window stays for its hint. Wait, or it would hide the animation.
        LoadingViewManager::Instance()->CloseLoadingWindow(IfAlive([this] { OpenFloorFinished(); }));
    });
}

void DungeonView::OpenFloorFinished() {
    const bool isFloorClear = TakeFlag(DataTransferKeys::RegistDungeonFloorClearKey);
    const bool isDungeonClear = TakeFlag(DataTransferKeys::RegistDungeonClearKey);
    const Callback finish = [this] {
        dungeonFloorView->SetTargetPoint();
        if (IsDungeonCleared())
            AlertPopupManager::Show(
                Texts::DungeonAllFloorComplete,
                {.Button = Texts::Button_Yes, .Then = IfAlive([this] { CallRetireDungeon(); })});
    };
    if (!isFloorClear && !isDungeonClear) return finish();
    std::vector<int32_t> partyIds;
    for (const auto& member : Core::Library<Manager>()->GetLastStartDeckCharacters())
        partyIds.push_back(member->MasterId);
    motionView->Play(partyIds, isDungeonClear ? DungeonClear : FloorClear,
                     {.UntilWord = 1.5f, .WordStays = isDungeonClear ? 3.7f : 2.0f},
                     DungeonContext::AddUnloadList, finish);
}

bool DungeonView::IsDungeonCleared() const {
    const auto& run = DungeonData()->UserDungeon;
    if (!run || run->Squares.empty()) return false;
    const bool isAtEnd =
        run->Floor == DungeonData()->MaxFloor && run->ProgressRate >= 1 && run->SelectableSquares.empty();
    return isAtEnd && run->Squares.back()->IsClear();
}

void DungeonView::CallSelectSquare(const Square& square, Callback selected, Callback failed) {
    SendRequest(
        [square](Manager& dungeons, auto answer) {
            dungeons.SelectSquare(DungeonData()->DungeonId, square->SquareNum, square->Position,
                                  std::move(answer));
        },
        [selected = std::move(selected)] {
            LoadingViewManager::Instance()->CloseLoadingWindow();
            selected();
        },
        std::move(failed));
}

void DungeonView::CallOpenConfirm(const Square& square) {
    dungeonFloorView->Host().SetActive(false);
    dungeonDeckSettingView->OpenCharacterListView(square);
}
void DungeonView::CallResumeSelectSquare() {
    dungeonFloorView->Host().SetActive(true);
    dungeonFloorView->ResumeFromOpenCharacter();
}

// Starting a battle

void DungeonView::CallStartBattle(const Square& square, const Characters& members) {
    const auto deck = Engine::MakePtr<CoreManager::Deck::DeckModel>(/*deckId=*/1, members);
    SendRequest(
        [square, deck](Manager& dungeons, auto answer) {
            dungeons.StartBattle(DungeonData()->DungeonId, square->SquareNum, deck, std::move(answer));
        },
        [] {
            DataManager::Instance().SetData(DataTransferKeys::RegistDungeonSortieKey, true);
            Battle::BattleLauncher::OpenBattleScene();
        },
        /*failed=*/{}, LoadingWindowType::SceneLoading);
}

// Requests

void DungeonView::SendRequest(std::function<void(Manager& dungeons, Manager::StatusCallback answer)> request,
                              Callback done, Callback failed, LoadingWindowType window) {
    const auto answer = IfAlive([this, done = std::move(done), failed = std::move(failed)](int32_t status) {
        if (status == Manager::Status::Success) return done();
        ShowFailure(status);
        if (failed) failed();
    });
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        window,
        IfAlive([request = std::move(request), answer] { request(*Core::Library<Manager>(), answer); }));
}

void DungeonView::ShowFailure(int32_t status) {
    using Status = Manager::Status;
    // The labyrinth has closed, or the player has moved on or left it on another device.
    const Callback reload = IfAlive([this] { Reload(); });
    ShowRefusal(status, {{Status::DungeonInvalidParameter, Texts::ErrMsg_DungeonInvalidParameter},
                         {Status::NotEntryDungeon, Texts::ErrMsg_NotEntryDungeon, reload},
                         {Status::AlreadyEnteredDungeon, Texts::ErrMsg_AlreadyEnteredDungeon, reload},
                         {Status::AlreadyReceivedDungeonReward, Texts::ErrMsg_AlreadyReceivedDungeonReward},
                         {Status::AlreadyProgressMaxDungeonFloor,
                          Texts::ErrMsg_AlreadyProgressMaxDungeonFloor, reload},
                         {Status::NotFoundDungeonDeck, Texts::ErrMsg_NotFoundDungeonDeck},
                         {Status::DungeonExpired, Texts::ErrMsg_DungeonExpired, reload},
                         {Status::NotFoundDungeonSessionData, Texts::ErrMsg_NotFoundDungeonSessionData},
                         {Status::NotEnoughItem, Texts::ErrMsg_NotEnoughItem}});
}

void DungeonView::Reload() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading,
                                                        IfAlive([this] { InitializeFromService(); }));
}

} // namespace Gui::Dungeon
