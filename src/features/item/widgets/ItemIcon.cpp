#include "features/item/widgets/ItemIcon.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/widgets/Button.h"
#include "framework/sound/SeType.h"
#include "ui/NumberStringUtils.h"

namespace Gui {

COMPONENT_TYPE(ItemIcon, Core::BaseBehaviour, FIELD("picture", itemImage), FIELD("button", button),
               OPTIONAL_FIELD("count", numText), OPTIONAL_FIELD("fades", m_fadesIn));

void ItemIcon::SetItemImage(const Engine::Ptr<Engine::Picture>& sprite, int32_t num, Callback callback) {
    m_picture.Forget(); // otherwise a picture that is still loading would replace this one
    m_fade.Kill();
    itemImage->SetAlpha(1);
    IntoImage(itemImage)(sprite);
    RegisterOnClick(std::move(callback));
    SetNum(num);
}

void ItemIcon::SetItemImage(Core::ItemType itemType, int32_t masterId, int32_t num, Callback callback) {
    const auto [bundle, asset] = AssetBundleUtils::NamesOf(itemType, masterId);
    m_picture.ShowFrom(bundle, asset, /*addUnloadList=*/{},
                       m_fadesIn ? FadeIntoImage(itemImage, m_fade) : IntoImage(itemImage));
    RegisterOnClick(std::move(callback));
    SetNum(num);
}

void ItemIcon::RegisterOnClick(Callback onClick) {
    if (onClick) Listen(button, Core::SeType::None, std::move(onClick));
}

void ItemIcon::SetNum(int32_t num) {
    SetNumText(NumberStringUtils::ToItemDisplayString(num));
}

void ItemIcon::SetNumText(const std::string& text) {
    if (numText) numText->SetText(text);
}

} // namespace Gui
