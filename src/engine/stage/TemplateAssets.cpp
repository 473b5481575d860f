#include "engine/stage/TemplateAssets.h"

#include "engine/assets/Resources.h"
#include "engine/data/FieldFinder.h"
#include "engine/stage/ComponentType.h"

namespace Engine {

void TemplateAssets::Load(simdjson::dom::array nodes, Bundle& home) {
    for (const simdjson::dom::element node : nodes) LoadAll(node, home);
}

void TemplateAssets::LoadAll(simdjson::dom::element node, Bundle& home) {
    simdjson::dom::object components;
    if (node["with"].get(components) == simdjson::SUCCESS)
        for (const simdjson::dom::key_value_pair component : components) {
            const ComponentType* type = ComponentType::Find(component.key);
            simdjson::dom::object values;
            if (!type || component.value.get(values) != simdjson::SUCCESS) continue;
            for (const simdjson::dom::key_value_pair value : values)
                if (const Field* member = type->FindMember(value.key); member && member->Type)
                    LoadFor(*member->Type, value.value, home);
        }
    simdjson::dom::array children;
    if (node["children"].get(children) == simdjson::SUCCESS) Load(children, home);
}

void TemplateAssets::LoadFor(const ValueType& type, simdjson::dom::element text, Bundle& home) {
    simdjson::dom::array list;
    simdjson::dom::object record;
    std::string_view name;
    if (type.Form == ValueForm::List && text.get(list) == simdjson::SUCCESS) {
        for (const simdjson::dom::element entry : list) LoadFor(*type.Element, entry, home);
    } else if (type.Record && text.get(record) == simdjson::SUCCESS) {
        FieldFinder fields(*type.Record);
        for (const simdjson::dom::key_value_pair value : record)
            if (const Field* field = fields.Find(value.key)) LoadFor(*field->Type, value.value, home);
    } else if (type.Form == ValueForm::Asset && text.get(name) == simdjson::SUCCESS && !name.empty()) {
        Ptr<Object>& asset = m_assets[{std::string(name), type.Kind}];
        if (!asset) asset = home.Load(name, *type.Kind);
        if (!asset && Resources::All()) asset = Resources::All()->Load(name, *type.Kind);
    }
}

Ptr<Object> TemplateAssets::Find(const std::string& name, const AssetKind& kind) const {
    const auto found = m_assets.find({name, &kind});
    return found == m_assets.end() ? nullptr : found->second;
}

} // namespace Engine
