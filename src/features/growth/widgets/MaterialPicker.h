#pragma once

#include "framework/BaseBehaviour.h"
#include "records/ItemType.h"

#include <string>
#include <vector>

namespace Engine {
class Button;
class Label;
} // namespace Engine
namespace Gui {
class CountPicker;
class ItemIcon;
} // namespace Gui

namespace Gui::Barrack {

// What can be used up on a character, as many of it as the player likes, and what that would bring (the part
// barrack/MaterialPicker).
class MaterialPicker : public Core::BaseBehaviour {
    COMPONENT(MaterialPicker)
public:
    struct Material {
        Core::ItemType Kind{}; // these two are its picture
        int32_t ItemId = 0;
        int32_t Count = 0;
        std::string Name, Text;
        std::string Worth;                                 // of one, on its picture; may be missing
        std::function<std::string(int32_t amount)> Effect; // what that many bring
        std::function<void(int32_t amount)> Preview;       // of the same, beside the picker; may be missing
        std::function<const char*(int32_t amount)> Limit;  // why there can't be one more; missing: there can
        std::function<void(int32_t amount)> Use;
    };

    void OnCreated() override;
    // The one that was chosen stays so, as long as there is any left.
    void Show(std::vector<Material> materials);

private:
    void Choose(size_t index);
    void ShowEffect();

    std::vector<Engine::Ref<ItemIcon>> m_tiles;
    std::vector<Engine::Ref<Engine::SceneObject>> m_marks;
    std::vector<Engine::Ref<Engine::Label>> m_worths;
    Engine::Ref<Engine::SceneObject> m_choice, m_empty;
    Engine::Ref<Engine::Label> m_name, m_text, m_effect;
    Engine::Ref<CountPicker> m_amount;
    Engine::Ref<Engine::Button> m_use;

    std::vector<Material> m_materials;
    size_t m_chosen = 0;
};

} // namespace Gui::Barrack
