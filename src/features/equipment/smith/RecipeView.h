#pragma once

#include "engine/Ptr.h"
#include "framework/BaseBehaviour.h"
#include "ui/AssetSlot.h"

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

// Shows the equipment that a recipe makes: picture, name, battle type and stars. The names of recipes with a
// time limit have another colour. Scene files can leave out any of these.
class RecipeView : public Core::BaseBehaviour {
    COMPONENT(RecipeView)
public:
    using Entry = Engine::Ptr<CoreManager::Equipment::UserCreateEquipmentDataModel>;

protected:
    void ShowEquipment(const Entry& entry);
    Engine::Ptr<Engine::Picture> GetPicture() const; // null until it has loaded

private:
    Engine::Ref<Engine::Image> m_equipmentImage, m_battleUnitType;
    Engine::Ref<Engine::Label> m_equipmentName, m_equipmentNameLimited;
    std::vector<Engine::Ref<Engine::SceneObject>> m_starImages;
    AssetSlot<Engine::Picture> m_picture{*this};
    Engine::Tween m_fade;
    bool m_fadesIn = false; // whether the picture fades in once loaded
};

} // namespace Gui::Blacksmith
