#include "features/dungeon/screens/DungeonView.h"

#include "battle/session/WayToBattle.h"
#include "engine/draw/Image.h"
#include "features/character/records/UserCharacterModel.h"
#include "features/character/widgets/CharacterMarch.h"
#include "features/deck/DeckModel.h"
#include "features/dungeon/screens/DungeonContext.h"
#include "features/dungeon/screens/DungeonDeckSettingView.h"
#include "features/dungeon/screens/DungeonEnterFloorSelectPopupView.h"
#include "features/dungeon/screens/DungeonFloorView.h"
#include "features/dungeon/screens/DungeonTopView.h"
#include "features/tips/widgets/TipsUtils.h"
#include "framework/DataManager.h"
#include "framework/DataTransferKeys.h"
#include "framework/EasySaveKeyConst.h"
#include "framework/EasySaveUtils.h"
#include "framework/LibraryManager.h"
#include "framework/sound/SoundManager.h"
#include "scenes/RefusedCall.h"
#include "scenes/header/CommonHeaderCanvasView.h"
#include "texts/CommonMessages.h"
#include "texts/DungeonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Dungeon {

COMPONENT_TYPE(DungeonView, Core::GameBaseView, FIELD("header", commonHeaderView), FIELD("ground", m_ground),
               FIELD("top", dungeonTopView), FIELD("floor", dungeonFloorView),
               FIELD("deck", dungeonDeckSettingView), FIELD("march", motionView),
               FIELD("floorSelect", enterFloorSelectPopupView));

namespace Texts = MessageConstants;
using Core::DataManager;
using Core::DataTransferKeys;
using Core::EasySaveUtils;

namespace {

constexpr char Background[] = "quest_bg_108";
constexpr size_t FloorClear = 0, DungeonClear = 1; // indices of the march's words

bool TakeFlag(DataTransferKeys::Key key) {
    return DataManager::Instance().GetDataOnce<bool>(key).value_or(false);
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

void DungeonView::InitializeFromService() {
    dungeonTopView->Host().SetActive(false);
    dungeonFloorView->Host().SetActive(false);
    dungeonDeckSettingView->Host().SetActive(false);
    SetHeaderInfo("");
    m_background.Show(Background, DungeonContext::AddUnloadList, Onto(m_ground));
    Core::Sound::SoundManager::Instance()->PlayBgmWithLoad(Core::BgmType::Quest);
    Core::Library<Manager>()->GetOpenData(WhileHere([this] { FinishedInitialize(); }));
}

void DungeonView::FinishedInitialize() {
    if (!DungeonData()) {
        LoadingViewManager::Instance()->CloseLoadingWindow();
        return AlertPopupManager::Tell(
            Texts::ErrMsg_DungeonInvalidParameter,
            {.Button = Texts::Button_Close, .Then = [] { DungeonContext::Return(); }});
    }
    const auto& run = DungeonData()->UserDungeon;
    if (TakeFlag(DataTransferKeys::RegistDungeonSortieKey) && run && run->Floor != 0)
        return CallOpenDungeonFloor();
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
    LoadingViewManager::Instance()->CloseLoadingWindow(WhileHere([this] { ShowHowToTips(); }));
}

// Shows them once for each labyrinth.
void DungeonView::ShowHowToTips() {
    const Data& dungeon = *DungeonData();
    const std::string key = Core::EasySaveKeyConst::GetDungeonTipsPlayedKey(dungeon.DungeonId);
    if (EasySaveUtils::LoadData(key).value_or("") >= dungeon.FromDate) return;
    EasySaveUtils::SaveData(dungeon.FromDate, key);
    TipsUtils::OpenHelpTips(TipsUtils::TipsType::DUNGEON_HOW_TO);
}

void DungeonView::OpenEnterFloorConfirmPopup(std::function<void(int32_t floor)> chosen) {
    const auto& run = DungeonData()->UserDungeon;
    enterFloorSelectPopupView->OpenPopup(run ? std::max(run->DeepestFloor, 1) : 1, std::move(chosen));
}

void DungeonView::CallEnterDungeon(int32_t floor) {
    Ask([floor](Manager& dungeons,
                auto answer) { dungeons.Enter(DungeonData()->DungeonId, floor, std::move(answer)); },
        [this] { CallOpenDungeonFloor(); });
}

void DungeonView::CallRetireDungeon() {
    Ask([](Manager& dungeons, auto answer) { dungeons.Retire(DungeonData()->DungeonId, std::move(answer)); },
        [this] { CallOpenDungeonTop(); });
}

// A floor

void DungeonView::CallOpenDungeonFloor() {
    dungeonFloorView->Initialize(*DungeonData(), [this] {
        dungeonTopView->Host().SetActive(false);
        // Wait for the loading window: after a battle it stays for its hint and would hide the march.
        LoadingViewManager::Instance()->CloseLoadingWindow(WhileHere([this] { OpenFloorFinished(); }));
    });
}

void DungeonView::OpenFloorFinished() {
    const bool isFloorClear = TakeFlag(DataTransferKeys::RegistDungeonFloorClearKey);
    const bool isDungeonClear = TakeFlag(DataTransferKeys::RegistDungeonClearKey);
    const Callback goOn = [this] {
        dungeonFloorView->SetTargetPoint();
        if (IsDungeonCleared())
            AlertPopupManager::Tell(
                Texts::DungeonAllFloorComplete,
                {.Button = Texts::Button_Yes, .Then = WhileHere([this] { CallRetireDungeon(); })});
    };
    if (!isFloorClear && !isDungeonClear) return goOn();
    std::vector<int32_t> ids;
    for (const auto& member : Core::Library<Manager>()->GetLastStartDeckCharacters())
        ids.push_back(member->MasterId);
    motionView->Play(ids, isDungeonClear ? DungeonClear : FloorClear,
                     {.UntilWord = 1.5f, .WordStays = isDungeonClear ? 3.7f : 2.0f},
                     DungeonContext::AddUnloadList, goOn);
}

bool DungeonView::IsDungeonCleared() const {
    const auto& run = DungeonData()->UserDungeon;
    return run && run->Floor == DungeonData()->MaxFloor && run->ProgressRate >= 1 &&
           run->SelectableSquares.empty() && !run->Squares.empty() && run->Squares.back()->IsClear();
}

void DungeonView::CallSelectSquare(const Square& square, Callback selected, Callback failed) {
    Ask(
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
    const auto deck = Engine::MakePtr<CoreManager::Deck::DeckModel>(1, members);
    Ask(
        [square, deck](Manager& dungeons, auto answer) {
            dungeons.StartBattle(DungeonData()->DungeonId, square->SquareNum, deck, std::move(answer));
        },
        [] {
            DataManager::Instance().SetData(DataTransferKeys::RegistDungeonSortieKey, true);
            Battle::WayToBattle::Go();
        },
        {}, LoadingWindowType::SceneLoading);
}

// Requests

void DungeonView::Ask(std::function<void(Manager& dungeons, Manager::StatusCallback answer)> request,
                      Callback done, Callback failed, LoadingWindowType window) {
    const auto answer = WhileHere([this, done = std::move(done), failed = std::move(failed)](int32_t status) {
        if (status == Manager::Status::Success) return done();
        TellFailure(status);
        if (failed) failed();
    });
    LoadingViewManager::Instance()->ActiveLoadingWindow(
        window,
        WhileHere([request = std::move(request), answer] { request(*Core::Library<Manager>(), answer); }));
}

void DungeonView::TellFailure(int32_t status) {
    using Status = Manager::Status;
    // The labyrinth has closed, or the player has moved on or left it on another device.
    const Callback lookAgain = WhileHere([this] { LookAgain(); });
    TellRefusal(status, {{Status::DungeonInvalidParameter, Texts::ErrMsg_DungeonInvalidParameter},
                         {Status::NotEntryDungeon, Texts::ErrMsg_NotEntryDungeon, lookAgain},
                         {Status::AlreadyEnteredDungeon, Texts::ErrMsg_AlreadyEnteredDungeon, lookAgain},
                         {Status::AlreadyReceivedDungeonReward, Texts::ErrMsg_AlreadyReceivedDungeonReward},
                         {Status::AlreadyProgressMaxDungeonFloor,
                          Texts::ErrMsg_AlreadyProgressMaxDungeonFloor, lookAgain},
                         {Status::NotFoundDungeonDeck, Texts::ErrMsg_NotFoundDungeonDeck},
                         {Status::DungeonExpired, Texts::ErrMsg_DungeonExpired, lookAgain},
                         {Status::NotFoundDungeonSessionData, Texts::ErrMsg_NotFoundDungeonSessionData},
                         {Status::NotEnoughItem, Texts::ErrMsg_NotEnoughItem}});
}

void DungeonView::LookAgain() {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading,
                                                        WhileHere([this] { InitializeFromService(); }));
}

} // namespace Gui::Dungeon
