#pragma once

#include "engine/draw/Image.h"
#include "ui/lists/ListViewBase.h"

namespace Gui {

class ImageScrollItem : public ScrollItemHandler {
    COMPONENT(ImageScrollItem)
public:
    void SetImage(const Engine::Ptr<Engine::Picture>& sprite, bool isSetNativeSize);

private:
    Engine::Ref<Engine::Image> m_image;
};

// Pictures one below the other, such as the pages of a guide.
class ImageScroll : public ListViewBase<ImageScrollItem> {
    COMPONENT(ImageScroll)
public:
    // Initialize then shows them.
    void SetSprites(std::vector<Engine::Ptr<Engine::Picture>> sprites);

protected:
    void OnUpdateItem(int32_t index, ImageScrollItem& item) override;
    virtual bool IsSetNativeSize() const { return true; }

private:
    std::vector<Engine::Ptr<Engine::Picture>> m_sprites;
};

} // namespace Gui
