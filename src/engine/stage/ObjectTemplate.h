#pragma once

#include "engine/assets/Asset.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {

class Scene;
class SceneObject;

// A tree of scene objects as packed by the build: a whole scene, or one object to be made many times. It
// keeps the assets that it names, so that it still works after its bundle has been closed.
class ObjectTemplate final : public Asset {
public:
    static const AssetKind Kind;
    ~ObjectTemplate() override;

    // Makes the first root node, under the parent and at the place given in the file.
    SceneObject& Make(Ref<SceneObject> parent) const;
    void MakeAll(Scene& scene) const;

    // Returns where the file and the program don't match: unknown components, values and assets, and links
    // and declared paths that lead nowhere. These problems are also logged once, when objects are first made.
    std::vector<std::string> FindProblems() const;

private:
    struct Document;
    ObjectTemplate(std::string name, std::shared_ptr<Document> document);

    std::shared_ptr<Document> m_document;
};

} // namespace Engine
