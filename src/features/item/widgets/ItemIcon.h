#pragma once

#include "framework/BaseBehaviour.h"
#include "records/ItemType.h"
#include "ui/AssetPlace.h"

#include <string>

namespace Engine {
class Button;
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui {

// The picture of something, how many there are, and what a tap on it does (the part ItemIcon).
class ItemIcon : public Core::BaseBehaviour {
    COMPONENT(ItemIcon)
public:
    // Without a callback a tap does what it did before.
    virtual void SetItemImage(const Engine::Ptr<Engine::Picture>& sprite, int32_t num,
                              Callback callback = {});
    // Empty until the picture has come. Characters show their face.
    virtual void SetItemImage(Core::ItemType itemType, int32_t masterId, int32_t num, Callback callback = {});

    void RegisterOnClick(Callback onClick);
    void SetNum(int32_t num);                 // x9999, x12万
    void SetNumText(const std::string& text); // where each single one counts

private:
    Engine::Ref<Engine::Image> itemImage;
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Label> numText;
    AssetPlace<Engine::Picture> m_picture{*this};
    Engine::Tween m_fade;
    bool m_isFading = false; // in, when the picture comes
};

} // namespace Gui
