#pragma once

#include "engine/assets/Asset.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {

class Scene;
class SceneObject;

// A tree of scene objects as the build packed it: a whole scene, or one object to be made many times.
// It holds the assets that it names, so that it can be used when its bundle is closed.
class ObjectTemplate final : public Asset {
public:
    static const AssetKind Kind;
    ~ObjectTemplate() override;

    // The first root node, under that parent and at the place that the file gives it.
    SceneObject& Make(Ref<SceneObject> parent) const;
    void MakeAll(Scene& scene) const;

    // What the file asks for and the program lacks, or the other way round: unknown components, values and
    // assets, links and declared paths that lead nowhere. Each is logged once when objects are made.
    std::vector<std::string> FindProblems() const;

private:
    struct Document;
    ObjectTemplate(std::string name, std::shared_ptr<Document> document);

    std::shared_ptr<Document> m_document;
};

} // namespace Engine
