#pragma once

#include "features/present/PresentRules.h"
#include "framework/GameBaseView.h"
#include "ui/AssetSlot.h"

#include <string>

namespace Engine {
class Image;
class Picture;
} // namespace Engine

namespace Gui {
class CharacterGains;
class CommonHeaderCanvasView;
} // namespace Gui

namespace Gui::Present {

class PresentListView;

// Takes presents out of the box and shows the results.
class PresentView : public Core::GameBaseView {
    COMPONENT(PresentView)
public:
    using Presents = CoreManager::Present::PresentRules::Presents;

    void InitiallizeFromService();

    // If the player can't own that much, only a message is shown. The name is passed for a single present.
    void Receive(const Presents& presents, const std::string& itemName = {});

private:
    void RecievedPresent(const std::vector<std::string>& asked);
    void ShowGains();
    void ShowResult();

    Engine::Ref<CommonHeaderCanvasView> m_commonHeaderView;
    Engine::Ref<PresentListView> m_presentListView;
    Engine::Ref<Engine::Image> m_PresentIcon;
    Engine::Ref<CharacterGains> m_gains;
    AssetSlot<Engine::Picture> m_presentPicture{*this};
    std::vector<int32_t> m_recievedCharacters;
    int32_t m_beforeLevel = 0;
    std::string m_recievedName; // only for a single present
    size_t m_recievedCount = 0;
};

} // namespace Gui::Present
