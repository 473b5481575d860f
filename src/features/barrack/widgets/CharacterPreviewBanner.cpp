#include "features/barrack/widgets/CharacterPreviewBanner.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/draw/Image.h"
#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "scenes/Screens.h"

namespace Gui::Barrack {

COMPONENT_TYPE(CharacterPreviewBanner, Core::BaseBehaviour, FIELD("locked", m_lock), FIELD("open", m_unlock),
               OPTIONAL_FIELD("icon", m_icon), FIELD("name", m_name), FIELD("description", m_description),
               OPTIONAL_FIELD("requirement", m_requirement));

void CharacterPreviewBanner::Init(const std::string& name, const std::string& description,
                                  const std::string& requirement) {
    m_name->SetText(name);
    m_description->SetText(description);
    if (m_requirement) m_requirement->SetText(requirement);
}

void CharacterPreviewBanner::SetActive(bool isActive) {
    Host().SetActive(isActive);
}

void CharacterPreviewBanner::SetLock(bool isActive) {
    m_lock->SetActive(isActive);
    m_unlock->SetActive(!isActive);
}

void CharacterPreviewBanner::SetFacilityIcon(const std::string& assetName) {
    m_picture.Show(assetName, Screens::UnloadListOf(*this), IntoImage(m_icon));
}

void CharacterPreviewBanner::SetEquipmentIcon(int32_t equipmentId) {
    const auto [bundle, asset] = AssetBundleUtils::NamesOf(Core::ItemType::Equipment, equipmentId);
    m_picture.ShowFrom(bundle, asset, /*addUnloadList=*/{}, IntoImage(m_icon));
}

} // namespace Gui::Barrack
