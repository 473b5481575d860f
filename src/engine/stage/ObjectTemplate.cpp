#include "engine/stage/ObjectTemplate.h"

#include "engine/Log.h"
#include "engine/stage/SceneBuilder.h"
#include "engine/stage/Stage.h"
#include "engine/stage/TemplateAssets.h"

#include <simdjson.h>

namespace Engine {

struct ObjectTemplate::Document {
    simdjson::dom::parser Parser;
    simdjson::dom::array Roots;
    TemplateAssets Assets;
    bool AreProblemsLogged = false;

    explicit Document(std::string_view text) : Roots(Parser.parse(text)) {
        if (Roots.size() == 0) throw std::runtime_error("it contains no nodes");
        for (const simdjson::dom::element root : Roots)
            if (!root.is_object()) throw std::runtime_error("a root isn't a node");
    }

    void LogProblems(const std::vector<std::string>& problems) {
        if (std::exchange(AreProblemsLogged, true)) return;
        for (const std::string& problem : problems) Log::Error(problem);
    }
};

const AssetKind ObjectTemplate::Kind{
    "template",
    [](const std::string& name, SharedBytes bytes) -> AssetMaker {
        return [name, document = std::make_shared<Document>(bytes.Text())](Bundle& home) {
            document->Assets.Load(document->Roots, home);
            return Ptr<Object>(std::shared_ptr<ObjectTemplate>(new ObjectTemplate(name, document)));
        };
    },
};

ObjectTemplate::ObjectTemplate(std::string name, std::shared_ptr<Document> document)
    : Asset(std::move(name)), m_document(std::move(document)) {}
ObjectTemplate::~ObjectTemplate() = default;

SceneObject& ObjectTemplate::Make(Ref<SceneObject> parent) const {
    SceneBuilder builder(Name(), m_document->Assets);
    SceneObject& made = builder.MakeUnder(m_document->Roots.at(0), parent);
    m_document->LogProblems(builder.Problems());
    return made;
}

void ObjectTemplate::MakeAll(Scene& scene) const {
    SceneBuilder builder(Name(), m_document->Assets);
    builder.MakeRoots(m_document->Roots, scene);
    m_document->LogProblems(builder.Problems());
}

std::vector<std::string> ObjectTemplate::FindProblems() const {
    Scene scene(Name());
    scene.DeferHooks(); // for good, since the objects are only made to be checked
    SceneBuilder builder(Name(), m_document->Assets);
    builder.MakeRoots(m_document->Roots, scene);
    return builder.Problems();
}

} // namespace Engine
