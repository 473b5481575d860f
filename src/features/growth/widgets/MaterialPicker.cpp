#include "features/growth/widgets/MaterialPicker.h"

#include "engine/draw/Label.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "features/item/widgets/ItemIcon.h"
#include "ui/AlertPopupManager.h"
#include "ui/HyphenationJpnUtils.h"
#include "ui/buttons/CountPicker.h"

namespace Gui::Barrack {

COMPONENT_TYPE(MaterialPicker, Core::BaseBehaviour, FIELD("tiles", m_tiles), FIELD("marks", m_marks),
               FIELD("worths", m_worths), FIELD("choice", m_choice), FIELD("empty", m_empty),
               FIELD("name", m_name), FIELD("text", m_text), FIELD("amount", m_amount),
               FIELD("effect", m_effect), FIELD("use", m_use));

void MaterialPicker::OnCreated() {
    m_amount->Changed.Add(this, [this](int32_t) { ShowEffect(); });
    m_amount->SetCheck([this](int32_t wanted) {
        const Material& material = m_materials.at(m_chosen);
        const char* reason = material.Limit ? material.Limit(wanted - 1) : nullptr;
        if (reason) AlertPopupManager::Tell(reason);
        return !reason;
    });
    Listen(m_use, [this] { m_materials.at(m_chosen).Use(m_amount->Count()); });
}

void MaterialPicker::Show(std::vector<Material> materials) {
    const int32_t chosen = m_chosen < m_materials.size() ? m_materials[m_chosen].ItemId : 0;
    std::erase_if(materials, [](const Material& material) { return material.Count <= 0; });
    if (materials.size() > m_tiles.size()) materials.resize(m_tiles.size());
    m_materials = std::move(materials);
    for (size_t i = 0; i < m_tiles.size(); ++i) {
        m_tiles[i]->Host().Parent()->SetActive(i < m_materials.size());
        if (i >= m_materials.size()) continue;
        m_tiles[i]->SetItemImage(m_materials[i].Kind, m_materials[i].ItemId, m_materials[i].Count,
                                 [this, i] { Choose(i); });
        m_worths[i]->SetText(m_materials[i].Worth);
    }
    m_empty->SetActive(m_materials.empty());
    const auto same = std::ranges::find(m_materials, chosen, &Material::ItemId);
    Choose(same == m_materials.end() ? 0 : static_cast<size_t>(same - m_materials.begin()));
}

void MaterialPicker::Choose(size_t index) {
    m_chosen = index;
    for (size_t i = 0; i < m_marks.size(); ++i) m_marks[i]->SetActive(i == index && i < m_materials.size());
    m_choice->SetActive(!m_materials.empty());
    if (m_materials.empty()) return;
    const Material& material = m_materials.at(index);
    m_name->SetText(material.Name);
    m_text->SetText(HyphenationJpnUtils::GetText(material.Text, *m_text));
    m_amount->SetRange(0, material.Count);
    ShowEffect();
}

void MaterialPicker::ShowEffect() {
    const Material& material = m_materials.at(m_chosen);
    m_effect->SetText(material.Effect(m_amount->Count()));
    if (material.Preview) material.Preview(m_amount->Count());
    m_use->SetInteractable(m_amount->Count() > 0);
}

} // namespace Gui::Barrack
