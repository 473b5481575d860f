#include "engine/stage/TemplateAssets.h"

#include "engine/assets/Resources.h"
#include "engine/data/FieldFinder.h"
#include "engine/stage/ComponentType.h"

namespace Engine {
namespace {

void VisitAssets(const ValueType& type, simdjson::dom::element text, const TemplateAssets::Visit& visit) {
    simdjson::dom::array list;
    simdjson::dom::object record;
    std::string_view name;
    if (type.Form == ValueForm::List && text.get(list) == simdjson::SUCCESS) {
        for (const simdjson::dom::element entry : list) VisitAssets(*type.Element, entry, visit);
    } else if (type.Record && text.get(record) == simdjson::SUCCESS) {
        FieldFinder fields(*type.Record);
        for (const simdjson::dom::key_value_pair value : record)
            if (const Field* field = fields.Find(value.key)) VisitAssets(*field->Type, value.value, visit);
    } else if (type.Form == ValueForm::Asset && text.get(name) == simdjson::SUCCESS && !name.empty()) {
        visit(name, *type.Kind);
    }
}

void VisitComponent(std::string_view name, simdjson::dom::element text, const TemplateAssets::Visit& visit) {
    const ComponentType* type = ComponentType::Find(name);
    simdjson::dom::object values;
    if (!type || text.get(values) != simdjson::SUCCESS) return;
    for (const simdjson::dom::key_value_pair value : values)
        if (const Field* member = type->FindMember(value.key); member && member->Type)
            VisitAssets(*member->Type, value.value, visit);
}

} // namespace

void TemplateAssets::ForEach(simdjson::dom::array nodes, const Visit& visit) {
    for (const simdjson::dom::element node : nodes) {
        simdjson::dom::object components;
        if (node["with"].get(components) == simdjson::SUCCESS)
            for (const simdjson::dom::key_value_pair component : components)
                VisitComponent(component.key, component.value, visit);
        simdjson::dom::array children;
        if (node["children"].get(children) == simdjson::SUCCESS) ForEach(children, visit);
    }
}

void TemplateAssets::Load(simdjson::dom::array nodes, Bundle& home) {
    ForEach(nodes, [&](std::string_view name, const AssetKind& kind) {
        Ptr<Object>& asset = m_assets[{std::string(name), &kind}];
        if (!asset) asset = home.Load(name, kind);
        // A downloaded template may use assets that come with the game.
        if (!asset && Resources::All()) asset = Resources::All()->Load(name, kind);
    });
}

Ptr<Object> TemplateAssets::Find(const std::string& name, const AssetKind& kind) const {
    const auto found = m_assets.find({name, &kind});
    return found == m_assets.end() ? nullptr : found->second;
}

} // namespace Engine
