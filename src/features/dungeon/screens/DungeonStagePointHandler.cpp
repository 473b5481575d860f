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

Engine::Vector2
DungeonStagePointHandler::PositionOf(const CoreManager::BattleContents::UserDungeonSquareModel& square) {
    const int32_t x = square.SquareNum * 320 - (square.Position % 2 != 0 ? 240 : 120);
    const int32_t y = square.Position * 180 - (square.Position == 3 ? 430 : 390);
    return {static_cast<float>(x), static_cast<float>(y)};
}

void DungeonStagePointHandler::InitStagePoint(const Square& square,
                                              std::function<void(const Square& square)> tapped) {
    m_userDungeonSquare = square;
    m_tapped = std::move(tapped);
    Host().SetAnchoredPosition(PositionOf(*square));
    Host().SetActive(true);
    m_tapEvent->SetEnabled(!IsStartPoint());
    Listen(m_tapEvent, [this] { OnClickStagePoint(); });
    const float light = square->IsClear() ? 0.6f : 1.0f;
    m_pointSprite->SetColour({light, light, light, 1});
    m_picture.Show(Engine::Format(AssetBundleNameConst::AssetName_QuestLandMark, square->PointType),
                   DungeonContext::AddUnloadList, IntoResizedImage(m_pointSprite));
}

void DungeonStagePointHandler::OnClickStagePoint() {
    if (!m_userDungeonSquare->IsClear()) m_tapped(m_userDungeonSquare);
}

void DungeonStagePointHandler::DrawStageLine(const DungeonStagePointHandler& next) {
    const Engine::Vector2 offset = next.Host().AnchoredPosition() - Host().AnchoredPosition();
    constexpr float Degrees = 57.29578f;
    Engine::SceneObject& line = m_line->Host().Copy(m_line->Host().Parent());
    line.SetAsFirstSibling();
    line.SetActive(true);
    line.SetLocalRotation({0, 0, std::atan2(offset.Y, offset.X) * Degrees});
    line.SetSize({std::hypot(offset.X, offset.Y), 30});
    m_lines[next.m_userDungeonSquare->Position] = line.GetComponent<Engine::Image>();
}

void DungeonStagePointHandler::EraseStageLine(const DungeonStagePointHandler& next) {
    const auto line = m_lines.extract(next.m_userDungeonSquare->Position);
    if (!line) return;
    line.mapped()->SetSprite(m_disableLine);
    line.mapped()
        ->FadeTo(0, 1)
        .SetDelay(0.1f)
        .SetEase(Ease::Linear)
        .OnComplete(this, [faded = line.mapped()] { faded->Host().Destroy(); });
}

void DungeonStagePointHandler::RemovePointImage() {
    m_tapEvent->SetEnabled(false);
    Engine::Sequence removal(this);
    removal.AppendInterval(0.1f);
    removal.Append(m_pointSprite->ColourTo({0.5f, 0.5f, 0.5f, 1}, 0.3f).SetEase(Ease::Linear));
    removal.Append(m_pointSprite->FadeTo(0, 1).SetEase(Ease::Linear));
    removal.OnComplete(this, [this] { Host().Destroy(); });
}

} // namespace Gui::Dungeon
