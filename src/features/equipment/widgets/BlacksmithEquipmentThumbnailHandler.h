#pragma once

#include "engine/Ptr.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

#include <vector>

namespace CoreManager::Equipment {
struct UserEquipmentModel;
}
namespace Engine {
class Image;
class Label;
class OpacityGroup;
} // namespace Engine

namespace Gui {

// The tile that shows a piece of the player's equipment in every list: picture, +N, battle type, stars, and
// whether somebody wears it (the part equipment/Icon). Any mark may be missing.
class BlacksmithEquipmentThumbnailHandler : public Core::BaseBehaviour {
    COMPONENT(BlacksmithEquipmentThumbnailHandler)
public:
    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;

    virtual void SetEquipmentInfo(const UserEquipment& equipment); // shows the tile, too
    const UserEquipment& ShownEquipment() const { return m_userEquipmentModel; }

    void SwitchSelectStatus(bool isSelected);
    void SwitItemLockStatus(bool isLocked); // it can't be taken: a padlock on a faint picture
    void ActiveEquipmentItem(bool isActive);

protected:
    UserEquipment m_userEquipmentModel;
    Engine::Ref<Engine::Label> m_mask_isMe; // the worn mark

private:
    Engine::Ref<Engine::Image> m_equipmentImage;
    Engine::Ref<Engine::OpacityGroup> m_equipmentCG; // around the picture
    Engine::Ref<Engine::Label> m_awakeningCount;
    Engine::Ref<Engine::Image> m_battleUnitType, m_frame;
    std::vector<Engine::Ref<Engine::SceneObject>> m_starImages;
    Engine::Ref<Engine::SceneObject> m_selectMask, m_isLockIcon;

    AssetPlace<Engine::Picture> m_picture{*this};
    Engine::Tween m_fade;
    float m_opacity = 1;
};

} // namespace Gui
