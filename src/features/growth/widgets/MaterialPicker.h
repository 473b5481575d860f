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

// A list of what can be used up on a character (the part barrack/MaterialList), and beside it what is chosen:
// what it is, how many of it the player likes to use, and what that would bring (barrack/MaterialPicker).
class MaterialPicker : public Core::BaseBehaviour {
    COMPONENT(MaterialPicker)
public:
    struct Material {
        Core::ItemType Kind{}; // these two are its picture
        int32_t ItemId = 0;
        int32_t Count = 0;
        std::string Name, Text;
        std::string Worth; // of one, where its picture has room for that

        // These may be missing.
        std::function<std::string(int32_t amount)> Effect; // what that many bring
        std::function<void(int32_t amount)> Preview;       // shows the same beside the picker
        std::function<bool(int32_t amount)> IsEnough;      // more would bring nothing
        std::function<const char*(int32_t amount)> Limit;  // why there can't be one more, told to who tries

        std::function<void(int32_t amount)> Use;
    };

    void OnCreated() override;

    void Show(std::vector<Material> materials, std::optional<size_t> chosen = {});
    // After some were used: the chosen one stays so as long as there is any left. What was said of it does in
    // any case, as the picker may slide out.
    void Renew(std::vector<Material> materials);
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
