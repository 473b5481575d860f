#pragma once

#include "ui/AssetSlot.h"
#include "ui/lists/ScrollItemHandler.h"

#include <vector>

namespace CoreManager::Gacha {
struct GachaResultModel;
}
namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {

class EndlessList;

// Lists the characters that the player has received again, each with the copy of its special skill that the
// player keeps (the part LimitBreaks). A routine that awaits Open continues once the list is closed.
class GachaPlayExceedCharacterView : public Core::BaseBehaviour {
    COMPONENT(GachaPlayExceedCharacterView)
public:
    using Result = Engine::Ptr<CoreManager::Gacha::GachaResultModel>; // of a character that the player owns
    using Results = std::vector<Result>;

    // The shade stays for the cut-ins that follow, until this object is hidden.
    Engine::Routine Open(Results models);

    static Results InOrder(Results models); // most stars first, then by id

private:
    void ClosePopup();

    Engine::Ref<Engine::SceneObject> window;
    Engine::Ref<EndlessList> m_characters;
    Engine::Ref<Engine::Button> m_confirmButton;
    bool m_isClose = true;
};

class GachaPlayExceedCharacterItemHandler : public ScrollItemHandler {
    COMPONENT(GachaPlayExceedCharacterItemHandler)
public:
    void Show(const CoreManager::Gacha::GachaResultModel& result);

private:
    Engine::Ref<Engine::Image> m_characterIcon, m_itemIcon;
    Engine::Ref<Engine::Label> m_name, m_itemName, m_itemDescription;
    AssetSlot<Engine::Picture> m_card{*this}, m_item{*this};
};

} // namespace Gui
