#pragma once

#include "engine/draw/Image.h"
#include "ui/PopupWindowBase.h"
#include "ui/lists/EndlessList.h"

namespace Gui {

// Pictures one below the other, such as the pages of a guide.
class ImageScroll : public PopupWindowBase {
    COMPONENT(ImageScroll)
public:
    void SetSprites(std::vector<Engine::Ptr<Engine::Picture>> sprites);

private:
    Engine::Ref<EndlessList> m_list;
};

} // namespace Gui
