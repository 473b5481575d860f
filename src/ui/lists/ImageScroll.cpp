#include "ui/lists/ImageScroll.h"

namespace Gui {

COMPONENT_TYPE(ImageScrollItem, ScrollItemHandler, FIELD("image", m_image));
COMPONENT_TYPE(ImageScroll, PopupWindowBase, FIELD("list", m_infiniteScroll),
               FIELD("rows", m_itemControllerLimited), FIELD("scroll", m_scroll));

void ImageScrollItem::SetImage(const Engine::Ptr<Engine::Picture>& sprite, bool isSetNativeSize) {
    m_image->SetSprite(sprite);
    if (isSetNativeSize) m_image->SetNativeSize();
}

void ImageScroll::SetSprites(std::vector<Engine::Ptr<Engine::Picture>> sprites) {
    m_sprites = std::move(sprites);
    m_itemControllerLimited->SetMaxItemCount(static_cast<int32_t>(m_sprites.size()));
}

void ImageScroll::OnUpdateItem(int32_t index, ImageScrollItem& item) {
    if (index >= 0 && index < static_cast<int32_t>(m_sprites.size()))
        item.SetImage(m_sprites[static_cast<size_t>(index)], IsSetNativeSize());
}

} // namespace Gui
