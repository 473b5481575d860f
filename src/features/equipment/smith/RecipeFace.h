#pragma once

#include "engine/Ptr.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetPlace.h"

#include <vector>

namespace CoreManager::Equipment {
struct UserCreateEquipmentDataModel;
}
namespace Engine {
class Image;
class Label;
class Picture;
} // namespace Engine

namespace Gui::Blacksmith {

// The equipment that a recipe makes: picture, name, battle type and stars. A recipe that can be used only for
// a time has a name in another colour. What a scene file leaves out isn't shown.
class RecipeFace : public Core::BaseBehaviour {
    COMPONENT(RecipeFace)
public:
    using Entry = Engine::Ptr<CoreManager::Equipment::UserCreateEquipmentDataModel>;

protected:
    void ShowEquipment(const Entry& entry);
    Engine::Ptr<Engine::Picture> GetPicture() const; // missing until it has come

private:
    Engine::Ref<Engine::Image> m_equipmentImage, m_battleUnitType;
    Engine::Ref<Engine::Label> m_equipmentName, m_equipmentNameLimited;
    std::vector<Engine::Ref<Engine::SceneObject>> m_starImages;
    AssetPlace<Engine::Picture> m_picture{*this};
    Engine::Tween m_fade;
    bool m_isFading = false; // in, when the picture comes
};

} // namespace Gui::Blacksmith
