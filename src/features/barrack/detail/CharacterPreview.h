#pragma once

#include "engine/Ptr.h"
#include "framework/BaseBehaviour.h"
#include "framework/EventSystemUtils.h"

namespace Engine {
class Button;
class Image;
class Picture;
} // namespace Engine

namespace Gui::Barrack {

class BarrackCharacterDetailInfoView;

// Shows a character's card over the whole screen, rotated by 90 degrees. The next tap closes it.
class CharacterPreview : public Core::BaseBehaviour {
    COMPONENT(CharacterPreview)
public:
    void OnCreated() override;
    void OpenCardPreview(const Engine::Image& card);

private:
    void CloseCardPreview();

    Engine::Ref<Engine::Image> m_charaImage;
    Engine::Ref<Engine::Button> m_charaPreviewTapEvent;
    Engine::Ref<BarrackCharacterDetailInfoView> m_detail; // the page whose description to close; may be null
    Engine::Vector2 m_from;                               // position of the small card
    InputLock m_input;                                    // keeps input off while the card moves
};

} // namespace Gui::Barrack
