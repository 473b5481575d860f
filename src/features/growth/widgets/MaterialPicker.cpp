#include "features/growth/widgets/MaterialPicker.h"

#include "engine/draw/Label.h"
#include "engine/draw/OpacityGroup.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "features/growth/widgets/BarrackLoyaltyItemThumbnailHandler.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "ui/AlertPopupManager.h"
#include "ui/HyphenationJpnUtils.h"
#include "ui/buttons/CountPicker.h"
#include "ui/lists/EndlessList.h"

namespace Gui::Barrack {

COMPONENT_TYPE(MaterialPicker, Core::BaseBehaviour, FIELD("list", m_list), FIELD("empty", m_noItemText),
               FIELD("hint", m_noSelectText), FIELD("choice", m_useItemInfoCG), FIELD("item", m_itemHandler),
               FIELD("name", m_name), FIELD("text", m_text), FIELD("amount", m_amount),
               FIELD("effect", m_effect), FIELD("use", m_use));

void MaterialPicker::OnCreated() {
    m_amount->Changed.Add(this, [this](int32_t) { ShowEffect(); });
    m_amount->SetCheck([this](int32_t wanted) {
        const Material& material = m_materials.at(*m_chosen);
        const int32_t current = wanted - 1; // the check precedes each step up
        const char* refusal = material.WhyNoMore ? material.WhyNoMore(current) : nullptr;
        if (refusal) AlertPopupManager::Show(refusal);
        return !refusal;
    });
    Listen(m_use, [this] { m_materials.at(*m_chosen).Use(m_amount->Count()); });
}

void MaterialPicker::Show(std::vector<Material> materials, std::optional<size_t> chosen) {
    m_list->GoTo(0);
    List(std::move(materials));
    m_noSelectText->SetActive(true);
    m_useItemInfoCG->Host().SetActive(false);
    if (chosen) Choose(*chosen);
}

void MaterialPicker::UpdateMaterials(std::vector<Material> materials) {
    const int32_t chosenItem = m_chosen ? m_materials[*m_chosen].ItemId : 0;
    List(std::move(materials));
    const auto remaining = std::ranges::find_if(m_materials, [chosenItem](const Material& material) {
        return material.ItemId == chosenItem && material.Count > 0;
    });
    if (remaining != m_materials.end()) return Choose(static_cast<size_t>(remaining - m_materials.begin()));
    m_amount->SetRange(0, 0); // disables plus and minus
    m_use->SetInteractable(false);
}

void MaterialPicker::List(std::vector<Material> materials) {
    m_materials = std::move(materials);
    m_chosen.reset();
    m_noItemText->SetActive(m_materials.empty());
    m_list->ShowTiles<BarrackLoyaltyItemThumbnailHandler>(
        m_materials.size(), [this](BarrackLoyaltyItemThumbnailHandler& tile, size_t index) {
            const Material& material = m_materials[index];
            tile.SetItemInfo(material.Kind, material.ItemId, material.Count, material.Worth,
                             [this, index] { OnClickIcon(index); });
            tile.IsSelected(m_chosen == index);
        });
}

void MaterialPicker::OnClickIcon(size_t index) {
    Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::MenuSelect);
    if (m_chosen == index) return;
    Choose(index);
    Chosen.Fire();
}

void MaterialPicker::Choose(size_t index) {
    m_chosen = index;
    m_list->Refill();
    const Material& material = m_materials.at(index);
    m_itemHandler->SetItemInfo(material.Kind, material.ItemId, material.Count, material.Worth);
    m_name->SetText(material.Name);
    m_text->SetText(HyphenationJpnUtils::GetText(material.Text, *m_text));
    m_amount->SetRange(0, material.Count);
    m_noSelectText->SetActive(false);
    m_useItemInfoCG->Host().SetActive(true);
    FadeInAgain(*m_useItemInfoCG);
    ShowEffect();
}

void MaterialPicker::ShowEffect() {
    const Material& material = m_materials.at(*m_chosen);
    const int32_t amount = m_amount->Count();
    m_effect->SetText(material.Effect ? material.Effect(amount) : "");
    if (material.Preview) material.Preview(amount);
    if (material.IsEnough && material.IsEnough(amount)) m_amount->DisablePlus();
    m_use->SetInteractable(amount > 0);
}

} // namespace Gui::Barrack
