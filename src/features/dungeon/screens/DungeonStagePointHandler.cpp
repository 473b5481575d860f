#include "features/dungeon/screens/DungeonStagePointHandler.h"

#include "bundles/AssetBundleNameConst.h"
#include "engine/draw/Image.h"
#include "engine/stage/SceneObject.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"
#include "features/dungeon/screens/DungeonContext.h"

#include <cmath>

namespace Gui::Dungeon {

COMPONENT_TYPE(DungeonStagePointHandler, Core::BaseBehaviour, FIELD("button", m_tapEvent),
               FIELD("picture", m_pointSprite), FIELD("line", m_line), FIELD("lockedLine", m_disableLine));

using Engine::Ease;

namespace {

// For squares and lines that weren't chosen, in seconds.
constexpr float FadeOutDelay = 0.1f, FadeOutTime = 1;

} // namespace

// Steps go from left to right, and the squares of a step stand in rows, of which every other is shifted.
Engine::Vector2
DungeonStagePointHandler::PositionOf(const CoreManager::BattleContents::UserDungeonSquareModel& square) {
    constexpr int32_t StepWidth = 320, RowHeight = 180;
    const int32_t leftShift = square.Position % 2 != 0 ? 240 : 120;
    const int32_t downShift = square.Position == 3 ? 430 : 390; // the top row is a little lower
    return {static_cast<float>(square.SquareNum * StepWidth - leftShift),
            static_cast<float>(square.Position * RowHeight - downShift)};
}

void DungeonStagePointHandler::InitStagePoint(const Square& square,
                                              std::function<void(const Square& square)> tapped) {
    m_userDungeonSquare = square;
    m_tapped = std::move(tapped);
    Host().SetAnchoredPosition(PositionOf(*square));
    Host().SetActive(true);
    m_tapEvent->SetEnabled(!IsStartPoint());
    Listen(m_tapEvent, [this] { OnClickStagePoint(); });
    constexpr float Full = 1, Dimmed = 0.6f;
    const float brightness = square->IsClear() ? Dimmed : Full;
    m_pointSprite->SetColour({brightness, brightness, brightness, 1});
    m_picture.Show(Engine::Format(AssetBundleNameConst::AssetName_QuestLandMark, square->PointType),
                   DungeonContext::AddUnloadList, IntoResizedImage(m_pointSprite));
}

void DungeonStagePointHandler::OnClickStagePoint() {
    if (!m_userDungeonSquare->IsClear()) m_tapped(m_userDungeonSquare);
}

void DungeonStagePointHandler::DrawStageLine(const DungeonStagePointHandler& next) {
    const Engine::Vector2 offset = next.Host().AnchoredPosition() - Host().AnchoredPosition();
    constexpr float DegreesPerRadian = 57.29578f, Thickness = 30;
    Engine::SceneObject& line = m_line->Host().Copy(m_line->Host().Parent());
    line.SetAsFirstSibling();
    line.SetActive(true);
    line.SetLocalRotation({0, 0, std::atan2(offset.Y, offset.X) * DegreesPerRadian});
    line.SetSize({std::hypot(offset.X, offset.Y), Thickness});
    m_lines[next.m_userDungeonSquare->Position] = line.GetComponent<Engine::Image>();
}

void DungeonStagePointHandler::EraseStageLine(const DungeonStagePointHandler& next) {
    const auto line = m_lines.extract(next.m_userDungeonSquare->Position);
    if (!line) return;
    line.mapped()->SetSprite(m_disableLine);
    line.mapped()
        ->FadeTo(0, FadeOutTime)
        .SetDelay(FadeOutDelay)
        .SetEase(Ease::Linear)
        .OnComplete(this, [faded = line.mapped()] { faded->Host().Destroy(); });
}

void DungeonStagePointHandler::RemovePointImage() {
    constexpr Engine::Colour Grey{0.5f, 0.5f, 0.5f, 1};
    constexpr float GreyingTime = 0.3f;
    m_tapEvent->SetEnabled(false);
    Engine::Sequence removal(this);
    removal.AppendInterval(FadeOutDelay);
    removal.Append(m_pointSprite->ColourTo(Grey, GreyingTime).SetEase(Ease::Linear));
    removal.Append(m_pointSprite->FadeTo(0, FadeOutTime).SetEase(Ease::Linear));
    removal.OnComplete(this, [this] { Host().Destroy(); });
}

} // namespace Gui::Dungeon
