#include "ui/lists/ImageScroll.h"

namespace Gui {

COMPONENT_TYPE(ImageScroll, PopupWindowBase, FIELD("list", m_list));

void ImageScroll::SetSprites(std::vector<Engine::Ptr<Engine::Picture>> sprites) {
    m_list->GoTo(0);
    m_list->Show<Engine::Image>(sprites.size(), [sprites](Engine::Image& image, size_t row) {
        image.SetSprite(sprites[row]);
        image.SetNativeSize();
    });
}

} // namespace Gui
