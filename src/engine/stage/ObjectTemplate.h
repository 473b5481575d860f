#pragma once

#include "engine/Ptr.h"
#include "engine/Ref.h"

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Engine {

class Scene;
class SceneObject;

// A tree of scene objects as the build packed it: a whole scene, or one object to be made many times.
class ObjectTemplate : public Object {
public:
    // Empty, and logged with the name, when the text is broken.
    static Ptr<ObjectTemplate> Read(std::span<const std::byte> text, const std::string& name);
    ~ObjectTemplate() override;

    const std::string& Name() const { return m_name; }

    // The first root node, under that parent and at the place that the file gives it.
    SceneObject& Make(Ref<SceneObject> parent) const;
    void MakeAll(Scene& scene) const;

    // What the file asks for and the program lacks, or the other way round: unknown components, values and
    // assets, links and declared paths that lead nowhere. Each is logged once when objects are made.
    std::vector<std::string> FindProblems() const;

    // Where assets named in templates come from: offers what has that name until one is taken.
    using Take = std::function<bool(const Ptr<Object>& asset)>;
    using AssetFinder = std::function<void(const std::string& name, const Take& take)>;
    static void SetAssetFinder(AssetFinder finder);

private:
    struct Document;
    ObjectTemplate(std::string name, std::unique_ptr<Document> document);

    std::string m_name;
    std::unique_ptr<Document> m_document;
};

} // namespace Engine
