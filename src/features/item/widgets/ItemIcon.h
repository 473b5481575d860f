#pragma once

#include "framework/BaseBehaviour.h"
#include "records/ItemType.h"
#include "ui/AssetSlot.h"

#include <string>

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {

// A picture with a count, which can be tapped (the part ItemIcon).
class ItemIcon : public Core::BaseBehaviour {
    COMPONENT(ItemIcon)
public:
    // Without a callback, the previous tap action stays.
    virtual void SetItemImage(const Engine::Ptr<Engine::Picture>& sprite, int32_t num,
                              Callback callback = {});
    // The icon is empty until the picture has loaded. Characters are shown by their face.
    virtual void SetItemImage(Core::ItemType itemType, int32_t masterId, int32_t num, Callback callback = {});

    void RegisterOnClick(Callback onClick);
    void SetNum(int32_t num);                 // x9999, x12万
    void SetNumText(const std::string& text); // for exact numbers

private:
    Engine::Ref<Engine::Image> itemImage;
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Label> numText;
    AssetSlot<Engine::Picture> m_picture{*this};
    Engine::Tween m_fade;
    bool m_fadesIn = false; // fades the picture in once it has loaded
};

} // namespace Gui
