#include "engine/stage/TreeCopy.h"

#include "engine/stage/SceneObject.h"

namespace Engine {
namespace {

void* MemberOf(Component& component, const Field& member) {
    return reinterpret_cast<std::byte*>(&component) + member.Offset;
}

} // namespace

void TreeCopy::Fill(SceneObject& copy) {
    CopyTree(m_original, copy);
    // Links are redirected last, because they may lead to any place in the tree.
    for (const auto& [original, made] : m_copies)
        if (auto* component = dynamic_cast<Component*>(made))
            for (const ComponentType* type = &component->GetType(); type; type = type->Base)
                RedirectAll(type->Members, component);
}

void TreeCopy::CopyTree(const SceneObject& original, SceneObject& copy) {
    m_copies[&original] = &copy;
    copy.m_tag = original.m_tag;
    copy.m_layer = original.m_layer;
    copy.m_position = original.m_position;
    copy.m_rotation = original.m_rotation;
    copy.m_scale = original.m_scale;
    copy.m_anchorMin = original.m_anchorMin;
    copy.m_anchorMax = original.m_anchorMax;
    copy.m_pivot = original.m_pivot;
    copy.m_sizeDelta = original.m_sizeDelta;
    copy.m_isActiveSelf = original.m_isActiveSelf;
    for (Component* component : original.m_components) {
        Component& made = copy.AddComponent(component->GetType());
        made.m_isEnabled = component->m_isEnabled;
        m_copies[component] = &made;
        for (const ComponentType* type = &component->GetType(); type; type = type->Base)
            for (const Field& member : type->Members)
                if (member.Type) // operations and paths have no value
                    CopyMember(*member.Type, MemberOf(made, member), MemberOf(*component, member));
    }
    for (const SceneObject* child : original.m_children) {
        auto* made = new SceneObject(child->m_name, *copy.m_scene);
        made->Attach(&copy, copy.m_children.size());
        CopyTree(*child, *made);
    }
}

void TreeCopy::RedirectAll(std::span<const Field> fields, void* record) const {
    for (const Field& field : fields)
        if (field.Type) Redirect(*field.Type, static_cast<std::byte*>(record) + field.Offset);
}

void TreeCopy::Redirect(const ValueType& type, void* value) const {
    if (type.Form == ValueForm::Link) {
        const auto found = m_copies.find(type.GetLink(value)); // links out of the tree stay as they are
        if (found != m_copies.end()) type.SetLink(value, found->second);
    } else if (type.Form == ValueForm::Record) {
        for (const RecordType* record = type.Record; record; record = record->Base)
            RedirectAll(record->Fields, value);
    } else if (type.Form == ValueForm::List) {
        const std::span<const std::byte> elements = type.Elements(value);
        for (size_t at = 0; at < elements.size(); at += type.Element->Size)
            Redirect(*type.Element, const_cast<std::byte*>(elements.data()) + at);
    }
}

} // namespace Engine
