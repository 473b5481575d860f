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

// A character's card over the whole screen, lying on its side as on a turned phone. The next tap puts it
// back.
class CharacterPreview : public Core::BaseBehaviour {
    COMPONENT(CharacterPreview)
public:
    void OnCreated() override;
    void OpenCardPreview(const Engine::Image& card);

private:
    void CloseCardPreview();

    Engine::Ref<Engine::Image> m_charaImage;
    Engine::Ref<Engine::Button> m_charaPreviewTapEvent;
    Engine::Ref<BarrackCharacterDetailInfoView> m_detail; // whose words go away; may be missing
    Engine::Vector2 m_from;                               // where the small card lies
    InputLock m_input;                                    // while it moves
};

} // namespace Gui::Barrack
