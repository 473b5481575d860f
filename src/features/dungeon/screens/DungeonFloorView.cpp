#include "features/dungeon/screens/DungeonFloorView.h"

#include "bundles/BeforeLoadAssetUtils.h"
#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/character/widgets/MapNavigator.h"
#include "features/dungeon/screens/DungeonContext.h"
#include "features/dungeon/screens/DungeonView.h"
#include "features/quest/widgets/TargetpointController.h"
#include "features/tips/widgets/TipsUtils.h"
#include "texts/CommonMessages.h"
#include "texts/DungeonMessages.h"
#include "texts/ErrorMessages.h"
#include "ui/AlertPopupManager.h"

namespace Gui::Dungeon {

COMPONENT_TYPE(DungeonFloorView, Core::BaseBehaviour, FIELD("stage", m_stageParent),
               FIELD("stageFade", m_stageParentCanvasGroup), FIELD("point", m_pointRC),
               FIELD("marker", targetPointController), FIELD("navigator", naviCharacterController),
               FIELD("retire", retireButton), FIELD("hint", hintButton), FIELD("floor", floorText),
               FIELD("progress", progressText));

namespace Texts = MessageConstants;
using Engine::Format;

void DungeonFloorView::OnCreated() {
    Listen(retireButton, [this] { OnClickRetireButton(); });
    TipsUtils::ShowHelpButton(hintButton, TipsUtils::TipsType::DUNGEON_FLOOR_HINT);
}

void DungeonFloorView::Initialize(const Data& dungeon, Callback ready) {
    const auto run = dungeon.UserDungeon;
    std::vector<int32_t> pointTypes;
    if (run)
        for (const auto& squares : {run->Squares, run->SelectableSquares})
            for (const Square& square : squares) pointTypes.push_back(square->PointType);
    BeforeLoadAssetUtils::LoadLandMarkAssetBundleFromQuestDataModels(
        pointTypes, IfAlive([this, run, ready = std::move(ready)] {
            ResetActiveView();
            Host().SetActive(true);
            if (run) Open(*run);
            ready();
        }));
}

void DungeonFloorView::Open(const CoreManager::BattleContents::UserDungeonModel& run) {
    SetFloorPoint(run);
    DrawPointLines();
    SetFloorParentPosition();
    SetHeaderName(run.Floor);
    floorText->SetText(Format(Texts::DungeonFloor, run.Floor));
    ShowProgress(run);
    SetAllStageButtonsEnable(true); // a refused battle may have left them disabled
}

void DungeonFloorView::ShowProgress(const CoreManager::BattleContents::UserDungeonModel& run) {
    progressText->SetText(Format("{0}%", run.GetProgressRate()));
}

void DungeonFloorView::SetHeaderName(int32_t floor) {
    DungeonContext::View().SetHeaderInfo(Format(Texts::DungeonFloorFullName, floor),
                                         [] { DungeonContext::View().CallOpenDungeonTop(); });
}

void DungeonFloorView::SetFloorPoint(const CoreManager::BattleContents::UserDungeonModel& run) {
    const auto add = [this](const Square& square) {
        Engine::SceneObject& point = m_pointRC->Host().Copy(m_stageParent);
        point.SetName(Format("{0}-{1}", square->SquareNum, square->Position));
        m_stagePointHandlers.push_back(point.GetComponent<DungeonStagePointHandler>());
        m_stagePointHandlers.back()->InitStagePoint(square,
                                                    [this](const Square& tapped) { SelectSquare(tapped); });
    };
    for (const Square& square : run.Squares) add(square);
    m_pathLength = m_stagePointHandlers.size();
    for (const Square& square : run.SelectableSquares) add(square);
}

void DungeonFloorView::DrawPointLines() {
    // From each square on the path to all squares of the next step.
    for (size_t i = 0; i < m_pathLength; ++i) {
        const Point& from = m_stagePointHandlers[i];
        for (const Point& to : m_stagePointHandlers)
            if (to->GetSquare()->SquareNum == from->GetSquare()->SquareNum + 1) from->DrawStageLine(*to);
    }
}

void DungeonFloorView::SetFloorParentPosition() {
    if (const Point current = GetCurrentSquarePoint()) // moves it to the middle of the screen
        m_stageParent->SetLocalPosition({-current->Host().LocalPosition().X, 0, 0});
}

DungeonFloorView::Point DungeonFloorView::GetCurrentSquarePoint() const {
    return m_pathLength > 0 ? m_stagePointHandlers[m_pathLength - 1] : nullptr;
}

DungeonFloorView::Point DungeonFloorView::FindPoint(const Square& square) const {
    for (const Point& point : m_stagePointHandlers)
        if (point->GetSquare() == square) return point;
    return nullptr;
}

void DungeonFloorView::SetTargetPoint() {
    const Point current = GetCurrentSquarePoint();
    if (current)
        return naviCharacterController->StandAt(current->Host().WorldPosition(),
                                                DungeonContext::AddUnloadList);
    AlertPopupManager::Show(Texts::ErrMsg_DungeonInvalidParameter,
                            {.Button = Texts::Button_Close, .Then = [] { DungeonContext::Return(); }});
}

void DungeonFloorView::ResumeFromOpenCharacter() {
    const auto& run = *DungeonView::DungeonData()->UserDungeon;
    SetHeaderName(run.Floor);
    ShowProgress(run); // choosing a square already counts as progress
    naviCharacterController->AppearChara();
    SetAllStageButtonsEnable(true);
}

void DungeonFloorView::ResetActiveView() {
    Host().SetActive(false);
    naviCharacterController->CloseCharacter();
    for (const Point& point : std::exchange(m_stagePointHandlers, {}))
        if (point) point->Host().Destroy();
    m_pathLength = 0;
}

void DungeonFloorView::SetAllStageButtonsEnable(bool isEnabled) {
    m_stageParentCanvasGroup->SetInteractable(isEnabled);
}

// Moving to the next square

void DungeonFloorView::SelectSquare(const Square& square) {
    if (GetCurrentSquarePoint() && square == GetCurrentSquarePoint()->GetSquare())
        return MoveNaviChara(square); // already chosen, which can't be undone
    const size_t choices = m_stagePointHandlers.size() - m_pathLength;
    if (choices < 2) return CallSelectSquare(square);
    AlertPopupManager::Ask(Texts::DungeonSelectConfirm,
                           {.Then = IfAlive([this, square] { CallSelectSquare(square); })});
}

void DungeonFloorView::CallSelectSquare(const Square& square) {
    SetAllStageButtonsEnable(false);
    DungeonContext::View().CallSelectSquare(
        square, [this, square] { MoveNaviChara(square); }, [this] { SetAllStageButtonsEnable(true); });
}

void DungeonFloorView::MoveNaviChara(const Square& square) {
    SetAllStageButtonsEnable(false);
    const Point from = GetCurrentSquarePoint(), to = FindPoint(square);
    const auto arrived = [square] { DungeonContext::View().CallOpenConfirm(square); };
    // Already there: just disappears, as after a walk.
    if (from == to) return naviCharacterController->WalkTo(/*worldPlaces=*/{}, /*isHurried=*/false, arrived);

    for (size_t i = m_pathLength; i < m_stagePointHandlers.size(); ++i) {
        const Point& choice = m_stagePointHandlers[i];
        if (choice == to) continue;
        from->EraseStageLine(*choice);
        choice->RemovePointImage();
    }
    // Of the squares to choose from, only the chosen one remains, at the end of the path.
    m_stagePointHandlers.resize(m_pathLength);
    m_stagePointHandlers.push_back(to);
    ++m_pathLength;

    naviCharacterController->WalkTo({to->Host().WorldPosition()}, /*isHurried=*/false, arrived);
}

void DungeonFloorView::OnClickRetireButton() {
    AlertPopupManager::Ask(Texts::DungeonRetireConfirm,
                           {.Then = IfAlive([] { DungeonContext::View().CallRetireDungeon(); })});
}

} // namespace Gui::Dungeon
