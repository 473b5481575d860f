#include "engine/stage/SceneBuilder.h"

#include "engine/assets/Asset.h"
#include "engine/data/FieldFinder.h"
#include "engine/stage/SceneObject.h"
#include "engine/stage/Stage.h"
#include "engine/stage/TemplateAssets.h"

#include <charconv>

namespace Engine {

using simdjson::dom::element;

namespace {

std::string TextOf(element value) {
    if (value.is_string()) return std::string(value.get_string().value_unsafe());
    return value.is_null() ? std::string() : simdjson::minify(value);
}

double NumberOf(element value) {
    double number = 0;
    if (value.get_double().get(number) == simdjson::SUCCESS) return number;
    const std::string text = TextOf(value);
    std::from_chars(text.data(), text.data() + text.size(), number);
    return number;
}

// Reads up to `count` numbers and returns how many there were. The remaining floats keep their values.
int ReadFloats(element value, float* floats, int count) {
    simdjson::dom::array list;
    if (value.get_array().get(list) != simdjson::SUCCESS) {
        floats[0] = static_cast<float>(NumberOf(value));
        return 1;
    }
    int index = 0;
    for (const element number : list)
        if (index < count) floats[index++] = static_cast<float>(NumberOf(number));
    return index;
}

struct AnchorName {
    std::string_view Name;
    float MinX, MinY, MaxX, MaxY;
};
constexpr AnchorName AnchorNames[] = {
    {"centre", 0.5f, 0.5f, 0.5f, 0.5f},
    {"top", 0.5f, 1, 0.5f, 1},
    {"bottom", 0.5f, 0, 0.5f, 0},
    {"left", 0, 0.5f, 0, 0.5f},
    {"right", 1, 0.5f, 1, 0.5f},
    {"top-left", 0, 1, 0, 1},
    {"top-right", 1, 1, 1, 1},
    {"bottom-left", 0, 0, 0, 0},
    {"bottom-right", 1, 0, 1, 0},
    {"stretch", 0, 0, 1, 1},
    {"stretch-top", 0, 1, 1, 1},
    {"stretch-bottom", 0, 0, 1, 0},
    {"stretch-left", 0, 0, 0, 1},
    {"stretch-right", 1, 0, 1, 1},
    {"stretch-middle", 0, 0.5f, 1, 0.5f},
    {"stretch-centre", 0.5f, 0, 0.5f, 1},
};

const AnchorName* FindAnchor(std::string_view name) {
    const auto* found = std::find_if(std::begin(AnchorNames), std::end(AnchorNames),
                                     [&](const AnchorName& anchor) { return anchor.Name == name; });
    return found == std::end(AnchorNames) ? nullptr : found;
}

// Like a file path: relative to the node, ".." is its parent, and a leading "/" starts at the roots.
Ref<SceneObject> Walk(SceneObject& from, std::string_view path) {
    Ref<SceneObject> at = from;
    if (path.starts_with('/')) {
        const size_t slash = path.find('/', 1);
        const std::string_view root = path.substr(1, slash - 1);
        while (at->Parent()) at = at->Parent();
        // An object that is still being made isn't among the scene's roots yet.
        if (at->Name() != root) at = from.GetScene().Find(root);
        path = slash == std::string_view::npos ? std::string_view() : path.substr(slash + 1);
    }
    while (at && !path.empty()) {
        const std::string_view step = path.substr(0, path.find('/'));
        if (step != "." && step != "..") return at->Find(path); // the rest leads downwards
        if (step == "..") at = at->Parent();
        path.remove_prefix(std::min(path.size(), step.size() + 1));
    }
    return at;
}

} // namespace

void SceneBuilder::MakeRoots(simdjson::dom::array nodes, Scene& scene) {
    for (const element node : nodes) {
        SceneObject& root = MakeTree(node, scene, /*parent=*/nullptr);
        root.Attach(/*parent=*/nullptr, SceneObject::AsLast);
    }
    ResolveLinks();
}

SceneObject& SceneBuilder::MakeUnder(element node, Ref<SceneObject> parent) {
    Scene& scene = parent ? parent->GetScene() : Stage::Current().GetScenes().Active();
    SceneObject& root = MakeTree(node, scene, /*parent=*/nullptr);
    ResolveLinks();
    root.Attach(parent.Get(), SceneObject::AsLast);
    root.RefreshActivity(); // runs the hooks, now that all links are set
    return root;
}

SceneObject& SceneBuilder::MakeTree(element node, Scene& scene, SceneObject* parent) {
    auto* object = new SceneObject(TextOf(node["name"]), scene);
    if (parent) object->Attach(parent, SceneObject::AsLast); // the caller attaches a root
    for (const simdjson::dom::key_value_pair entry : node.get_object())
        Place(*object, entry.key, entry.value);
    simdjson::dom::object components;
    if (node["with"].get(components) == simdjson::SUCCESS)
        for (const simdjson::dom::key_value_pair component : components)
            AddComponent(*object, component.key, component.value);
    simdjson::dom::array children;
    if (node["children"].get(children) == simdjson::SUCCESS)
        for (const element child : children) MakeTree(child, scene, object);
    return *object;
}

void SceneBuilder::Place(SceneObject& object, std::string_view key, element value) {
    float numbers[4] = {};
    if (key == "name" || key == "with" || key == "children") return;
    if (key == "hidden")
        object.m_isActiveSelf = !value.get_bool().value_unsafe();
    else if (key == "layer")
        object.m_layer = TextOf(value);
    else if (key == "tag")
        object.m_tag = TextOf(value);
    else if (key == "at") {
        ReadFloats(value, numbers, 3);
        object.m_position = {numbers[0], numbers[1], numbers[2]};
    } else if (key == "size") {
        ReadFloats(value, numbers, 2);
        object.m_sizeDelta = {numbers[0], numbers[1]};
    } else if (key == "pivot") {
        ReadFloats(value, numbers, 2);
        // If "edges" comes before "pivot" in the file, the edges must stay where they are.
        const Vector2 corner = object.OffsetMin();
        object.m_pivot = {numbers[0], numbers[1]};
        if (object.m_anchorMin != object.m_anchorMax)
            object.SetAnchoredPosition(corner + object.m_sizeDelta * object.m_pivot);
    } else if (key == "turn") {
        const int count = ReadFloats(value, numbers, 3);
        if (count == 1) // a turn within the plane
            object.m_rotation = {0, 0, numbers[0]};
        else
            object.m_rotation = {numbers[0], numbers[1], numbers[2]};
    } else if (key == "scale") {
        numbers[2] = 1;
        const int count = ReadFloats(value, numbers, 3);
        if (count == 1) numbers[1] = numbers[2] = numbers[0];
        object.m_scale = {numbers[0], numbers[1], numbers[2]};
    } else if (key == "edges") {
        ReadFloats(value, numbers, 4); // left, bottom, right, top, measured inwards
        object.SetOffsets({numbers[0], numbers[1]}, {-numbers[2], -numbers[3]});
    } else if (key == "anchor") {
        if (value.is_string()) {
            const std::string name = TextOf(value);
            const AnchorName* const anchor = FindAnchor(name);
            if (!anchor) return AddProblem(object, "there is no anchor " + name);
            object.SetAnchors({anchor->MinX, anchor->MinY}, {anchor->MaxX, anchor->MaxY});
        } else {
            const int count = ReadFloats(value, numbers, 4);
            const Vector2 first{numbers[0], numbers[1]}, second{numbers[2], numbers[3]};
            object.SetAnchors(first, count == 2 ? first : second);
        }
    } else {
        AddProblem(object, "unknown key " + std::string(key));
    }
}

void SceneBuilder::AddComponent(SceneObject& object, std::string_view name, element values) {
    const ComponentType* type = ComponentType::Find(name);
    if (!type || !type->Make) return AddProblem(object, "there is no component " + std::string(name));
    Component& component = object.AddComponent(*type);
    simdjson::dom::object given;
    if (values.get(given) == simdjson::SUCCESS)
        for (const simdjson::dom::key_value_pair entry : given) {
            if (entry.key == "enabled") {
                component.m_isEnabled = entry.value.get_bool().value_unsafe(); // false if it is no flag
                continue;
            }
            const Field* member = type->FindMember(entry.key);
            if (!member || !member->Type) {
                AddProblem(object, std::string(name) + " has no member " + std::string(entry.key));
                continue;
            }
            void* const value = reinterpret_cast<std::byte*>(&component) + member->Offset;
            Set(*member->Type, value, entry.value, object);
        }
    CheckLinks(component, values);
}

void SceneBuilder::CheckLinks(const Component& component, element values) {
    for (const ComponentType* type = &component.GetType(); type; type = type->Base)
        for (const Field& member : type->Members) {
            if (member.IsPath) { // ResolveLinks reports it if nothing is there
                m_links.push_back({.From = &component.Host(), .Path = std::string(member.Key)});
                continue;
            }
            if (!member.Type || member.IsOptional) continue;
            const ValueForm form = member.Type->Element ? member.Type->Element->Form : member.Type->Form;
            if (form != ValueForm::Link && form != ValueForm::Asset) continue;
            const bool isGiven = values.is_object() && values[member.Key].error() == simdjson::SUCCESS;
            if (!isGiven)
                AddProblem(component.Host(),
                           std::string(type->Name) + " needs a value for " + std::string(member.Key));
        }
}

void SceneBuilder::Set(const ValueType& type, void* value, element text, SceneObject& from) {
    switch (type.Form) {
    case ValueForm::Bool:
        *static_cast<bool*>(value) = text.is_bool() && text.get_bool().value_unsafe();
        break;
    case ValueForm::Int32:
        *static_cast<int32_t*>(value) = static_cast<int32_t>(NumberOf(text));
        break;
    case ValueForm::Int64:
        *static_cast<int64_t*>(value) = static_cast<int64_t>(NumberOf(text));
        break;
    case ValueForm::Float:
        *static_cast<float*>(value) = static_cast<float>(NumberOf(text));
        break;
    case ValueForm::Double:
        *static_cast<double*>(value) = NumberOf(text);
        break;
    case ValueForm::Text:
        *static_cast<std::string*>(value) = TextOf(text);
        break;
    case ValueForm::Enum:
        SetEnum(type, value, text, from);
        break;
    case ValueForm::Floats:
        SetFloats(type, value, text, from);
        break;
    case ValueForm::Record:
        SetRecord(*type.Record, value, text, from);
        break;
    case ValueForm::Owned:
        SetRecord(*type.Record, type.Make(value), text, from);
        break;
    case ValueForm::List: {
        simdjson::dom::array list;
        if (text.get_array().get(list) != simdjson::SUCCESS) return AddProblem(from, "expected a list");
        auto* element = static_cast<std::byte*>(type.Resize(value, list.size()));
        for (const simdjson::dom::element entry : list) {
            Set(*type.Element, element, entry, from);
            element += type.Element->Size;
        }
        break;
    }
    case ValueForm::Link:
        m_links.push_back({&from, &type, value, TextOf(text)});
        break;
    case ValueForm::Asset: {
        const std::string name = TextOf(text);
        if (name.empty()) return;
        if (!type.SetAsset(value, m_assets.Find(name, *type.Kind)))
            AddProblem(from, "there is no " + std::string(type.Kind->Name) + " " + name);
        break;
    }
    }
}

void SceneBuilder::SetRecord(const RecordType& type, void* record, element text, SceneObject& from) {
    simdjson::dom::object given;
    if (text.get(given) != simdjson::SUCCESS)
        return AddProblem(from, "expected a map with the members of " + std::string(type.Name));
    FieldFinder fields(type);
    for (const simdjson::dom::key_value_pair entry : given) {
        if (const Field* field = fields.Find(entry.key))
            Set(*field->Type, static_cast<std::byte*>(record) + field->Offset, entry.value, from);
        else
            AddProblem(from, std::string(type.Name) + " has no member " + std::string(entry.key));
    }
}

void SceneBuilder::SetFloats(const ValueType& type, void* value, element text, const SceneObject& from) {
    auto* floats = static_cast<float*>(value);
    const int count = static_cast<int>(type.Size / sizeof(float));
    if (!text.is_string()) {
        ReadFloats(text, floats, count);
        return;
    }
    // A colour: #RRGGBB or #RRGGBBAA
    const std::string digits = TextOf(text);
    const char* const end = digits.data() + digits.size();
    const bool hasAlpha = digits.size() == 9;
    uint32_t number = 0;
    const bool isColour = count == 4 && (digits.size() == 7 || hasAlpha) &&
                          std::from_chars(digits.data() + 1, end, number, 16).ptr == end;
    if (!isColour) return AddProblem(from, digits + " isn't a colour");
    if (!hasAlpha) number = number << 8 | 0xff;
    for (int index = 0; index < 4; ++index)
        floats[index] = static_cast<float>(number >> (24 - 8 * index) & 0xff) / 255;
}

void SceneBuilder::SetEnum(const ValueType& type, void* value, element text, const SceneObject& from) {
    if (text.is_number()) {
        *static_cast<int32_t*>(value) = static_cast<int32_t>(NumberOf(text));
        return;
    }
    const std::string name = TextOf(text);
    const auto found = std::find(type.Names.begin(), type.Names.end(), name);
    if (found == type.Names.end())
        AddProblem(from, "unknown value " + name);
    else
        *static_cast<int32_t*>(value) = static_cast<int32_t>(found - type.Names.begin());
}

void SceneBuilder::ResolveLinks() {
    for (const UnresolvedLink& link : m_links) {
        const Ref<SceneObject> target = Walk(*link.From, link.Path);
        bool isResolved = target && !link.Type;
        if (target && link.Type) {
            // It leads to the object itself or to its first component of the right type.
            isResolved = link.Type->SetLink(link.Link, target.Get());
            for (Component* component : target->Components())
                if (!isResolved) isResolved = link.Type->SetLink(link.Link, component);
        }
        if (!isResolved) AddProblem(*link.From, "there is no matching object or component at " + link.Path);
    }
    m_links.clear();
}

void SceneBuilder::AddProblem(const SceneObject& object, const std::string& problem) {
    m_problems.push_back(m_fileName + " " + object.Path() + ": " + problem);
}

} // namespace Engine
