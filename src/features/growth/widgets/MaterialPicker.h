#pragma once

#include "engine/Event.h"
#include "framework/BaseBehaviour.h"
#include "records/ItemType.h"

#include <optional>
#include <string>
#include <vector>

namespace Engine {
class Button;
class Label;
class OpacityGroup;
} // namespace Engine
namespace Gui {
class CountPicker;
class EndlessList;
} // namespace Gui

namespace Gui::Barrack {

class BarrackLoyaltyItemThumbnailHandler;

// A list of items to use on a character (the part barrack/MaterialList), and beside it the selected one: its
// description, the amount to use, and the effect (barrack/MaterialPicker).
class MaterialPicker : public Core::BaseBehaviour {
    COMPONENT(MaterialPicker)
public:
    struct Material {
        Core::ItemType Kind{}; // with ItemId, selects the picture
        int32_t ItemId = 0;
        int32_t Count = 0;
        std::string Name, Text;
        std::string Worth; // what one is worth, shown on its tile

        // All but Use are optional.
        std::function<std::string(int32_t amount)> Effect;    // describes the effect of that many
        std::function<void(int32_t amount)> Preview;          // shows the effect outside the picker
        std::function<bool(int32_t amount)> IsEnough;         // more would have no effect
        std::function<const char*(int32_t amount)> WhyNoMore; // null if one more is allowed

        std::function<void(int32_t amount)> Use;
    };

    void OnCreated() override;

    void Show(std::vector<Material> materials, std::optional<size_t> chosen = {});
    // Updates the list after some were used. The selected item stays selected while any are left. Its details
    // stay visible in any case, as the picker may be sliding out.
    void UpdateMaterials(std::vector<Material> materials);
    bool HasChoice() const { return m_chosen.has_value(); }

    Engine::Event<> Chosen; // by the player

private:
    void List(std::vector<Material> materials);
    void OnClickIcon(size_t index);
    void Choose(size_t index);
    void ShowEffect();

    Engine::Ref<EndlessList> m_list;
    Engine::Ref<Engine::SceneObject> m_noItemText, m_noSelectText;
    Engine::Ref<Engine::OpacityGroup> m_useItemInfoCG;
    Engine::Ref<BarrackLoyaltyItemThumbnailHandler> m_itemHandler;
    Engine::Ref<Engine::Label> m_name, m_text, m_effect;
    Engine::Ref<CountPicker> m_amount;
    Engine::Ref<Engine::Button> m_use;

    std::vector<Material> m_materials;
    std::optional<size_t> m_chosen;
};

} // namespace Gui::Barrack
