#pragma once

#include "engine/Ptr.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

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

// The tile for a piece of the player's equipment in every list: picture, +N, battle type, stars, and a mark
// if it is worn (the part equipment/Icon). All but the picture are optional.
class BlacksmithEquipmentThumbnailHandler : public Core::BaseBehaviour {
    COMPONENT(BlacksmithEquipmentThumbnailHandler)
public:
    using UserEquipment = Engine::Ptr<CoreManager::Equipment::UserEquipmentModel>;

    virtual void SetEquipmentInfo(const UserEquipment& equipment); // also makes the tile visible
    const UserEquipment& ShownEquipment() const { return m_userEquipmentModel; }

    void SwitchSelectStatus(bool isSelected);
    void SwitItemLockStatus(bool isLocked); // locked: a padlock on a faded picture
    void ActiveEquipmentItem(bool isActive);

protected:
    UserEquipment m_userEquipmentModel;
    Engine::Ref<Engine::Label> m_mask_isMe; // shown while a character wears the piece

private:
    Engine::Ref<Engine::Image> m_equipmentImage;
    Engine::Ref<Engine::OpacityGroup> m_equipmentCG; // around the picture
    Engine::Ref<Engine::Label> m_awakeningCount;
    Engine::Ref<Engine::Image> m_battleUnitType, m_frame;
    std::vector<Engine::Ref<Engine::SceneObject>> m_starImages;
    Engine::Ref<Engine::SceneObject> m_selectMask, m_isLockIcon;

    AssetSlot<Engine::Picture> m_picture{*this};
    Engine::Tween m_fade;
    float m_opacity = 1;
};

} // namespace Gui
