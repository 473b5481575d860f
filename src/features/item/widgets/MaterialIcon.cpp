#include "features/item/widgets/MaterialIcon.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/text/Format.h"
#include "engine/widgets/Button.h"

namespace Gui {

COMPONENT_TYPE(MaterialIcon, Core::BaseBehaviour, FIELD("picture", m_itemImage), FIELD("amount", m_amount),
               FIELD("button", m_tapItem));

void MaterialIcon::SetItemInfo(int32_t itemId, int32_t owned, int32_t needed,
                               const AssetSlotBase::UnloadListAction& addUnloadList, Callback tapped) {
    Host().SetActive(itemId > 0);
    if (itemId < 1) return;
    const auto [bundle, asset] = AssetBundleUtils::NamesOf(Core::ItemType::EquipmentMaterial, itemId);
    m_picture.ShowFrom(bundle, asset, addUnloadList, FadeIntoImage(m_itemImage, m_fade));
    const bool isEnough = owned >= needed;
    m_itemImage->SetMaterial(isEnough ? Engine::Material::Plain : Engine::Material::Greyscale);
    m_amount->SetText(Engine::Format(isEnough ? "{0}/{1}" : "<color=red>{0}</color>/{1}", owned, needed));
    Listen(m_tapItem, std::move(tapped));
}

} // namespace Gui
