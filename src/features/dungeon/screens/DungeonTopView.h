#pragma once

#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

namespace CoreManager::BattleContents {
struct DungeonDataModel;
}
namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui::Dungeon {

class DungeonEntryInfoHandler;

// The entrance: how long the labyrinth is open, how far the player has got, and the price of entering.
class DungeonTopView : public Core::BaseBehaviour {
    COMPONENT(DungeonTopView)
public:
    using Data = CoreManager::BattleContents::DungeonDataModel;

    void OnCreated() override;
    void OnEnabled() override;
    void Open(const Data& dungeon);

private:
    void SetPeriodText(const Data& dungeon);
    void SetFloorText(const Data& dungeon);
    void OnClickEntryButton();
    void OpenEnterConfirmPopup(int32_t floor);
    void OnClickContinueButton();

    Engine::Ref<Engine::Image> m_logoImage;
    Engine::Ref<Engine::SceneObject> m_currentFloorTextFrame, m_recordFloorTextFrame;
    Engine::Ref<Engine::Label> m_periodText, m_currentFloorText, m_recordFloorText;
    Engine::Ref<DungeonEntryInfoHandler> m_dungeonEntryInfoHandler;
    Engine::Ref<Engine::Button> m_hintButton, m_entryButton, m_continueButton, m_missionButton,
        m_exchangeButton;
    AssetSlot<Engine::Picture> m_logo{*this};
};

} // namespace Gui::Dungeon
