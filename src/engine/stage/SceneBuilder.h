#pragma once

#include "engine/data/Field.h"

#include <simdjson.h>

#include <string>
#include <vector>

namespace Engine {

class Component;
class Scene;
class SceneObject;
class TemplateAssets;

// Makes the objects of one template. Their hooks run only after all objects have been made and linked.
class SceneBuilder {
public:
    SceneBuilder(const std::string& fileName, const TemplateAssets& assets)
        : m_fileName(fileName), m_assets(assets) {}

    void MakeRoots(simdjson::dom::array nodes, Scene& scene);
    SceneObject& MakeUnder(simdjson::dom::element node, Ref<SceneObject> parent);
    const std::vector<std::string>& Problems() const { return m_problems; }

private:
    struct UnresolvedLink {
        SceneObject* From;
        const ValueType* Type; // null when the path only has to exist
        void* Link;
        std::string Path;
    };

    SceneObject& MakeTree(simdjson::dom::element node, Scene& scene, SceneObject* parent);
    void Place(SceneObject& object, std::string_view key, simdjson::dom::element value);
    void AddComponent(SceneObject& object, std::string_view name, simdjson::dom::element values);
    void CheckLinks(const Component& component, simdjson::dom::element values);
    void Set(const ValueType& type, void* value, simdjson::dom::element text, SceneObject& from);
    void SetRecord(const RecordType& type, void* record, simdjson::dom::element text, SceneObject& from);
    void SetFloats(const ValueType& type, void* value, simdjson::dom::element text, const SceneObject& from);
    void SetEnum(const ValueType& type, void* value, simdjson::dom::element text, const SceneObject& from);
    void ResolveLinks();
    void AddProblem(const SceneObject& object, const std::string& problem);

    const std::string& m_fileName;
    const TemplateAssets& m_assets;
    std::vector<UnresolvedLink> m_links;
    std::vector<std::string> m_problems;
};

} // namespace Engine
