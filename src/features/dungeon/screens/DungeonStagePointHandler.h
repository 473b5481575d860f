#pragma once

#include "engine/draw/Picture.h"
#include "features/dungeon/records/DungeonRecords.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

#include <map>

namespace Engine {
class Button;
class Image;
} // namespace Engine

namespace Gui::Dungeon {

// A square on a floor, with the lines that lead to the next squares.
class DungeonStagePointHandler : public Core::BaseBehaviour {
    COMPONENT(DungeonStagePointHandler)
public:
    using Square = Engine::Ptr<CoreManager::BattleContents::UserDungeonSquareModel>;

    void InitStagePoint(const Square& square, std::function<void(const Square& square)> tapped);
    const Square& GetSquare() const { return m_userDungeonSquare; }
    bool IsStartPoint() const { return m_userDungeonSquare->SquareNum == 0; }

    void DrawStageLine(const DungeonStagePointHandler& next);
    void EraseStageLine(const DungeonStagePointHandler& next); // fades it out, if there is one
    void RemovePointImage();                                   // fades out the square and destroys it

private:
    static Engine::Vector2 PositionOf(const CoreManager::BattleContents::UserDungeonSquareModel& square);
    void OnClickStagePoint();

    Engine::Ref<Engine::Button> m_tapEvent;
    Engine::Ref<Engine::Image> m_pointSprite, m_line; // m_line: the template for all lines
    Engine::Ptr<Engine::Picture> m_disableLine;
    std::map<int32_t, Engine::Ref<Engine::Image>> m_lines; // by the position of the next square
    AssetSlot<Engine::Picture> m_picture{*this};
    Square m_userDungeonSquare;
    std::function<void(const Square& square)> m_tapped;
};

} // namespace Gui::Dungeon
