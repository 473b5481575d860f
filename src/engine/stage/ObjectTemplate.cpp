#include "engine/stage/ObjectTemplate.h"

#include "engine/Log.h"
#include "engine/stage/SceneBuilder.h"
#include "engine/stage/Stage.h"

#include <simdjson.h>

namespace Engine {

struct ObjectTemplate::Document {
    simdjson::dom::parser Parser;
    simdjson::dom::array Roots;
    bool AreProblemsTold = false;

    void Tell(const std::vector<std::string>& problems) {
        if (std::exchange(AreProblemsTold, true)) return;
        for (const std::string& problem : problems) Log::Error(problem);
    }
};

ObjectTemplate::AssetFinder& CurrentAssetFinder() {
    static ProgramWide<ObjectTemplate::AssetFinder> s_finder;
    return s_finder.Get();
}

void ObjectTemplate::SetAssetFinder(AssetFinder finder) {
    CurrentAssetFinder() = std::move(finder);
}

ObjectTemplate::ObjectTemplate(std::string name, std::unique_ptr<Document> document)
    : m_name(std::move(name)), m_document(std::move(document)) {}
ObjectTemplate::~ObjectTemplate() = default;

Ptr<ObjectTemplate> ObjectTemplate::Read(std::span<const std::byte> text, const std::string& name) {
    auto document = std::make_unique<Document>();
    simdjson::dom::element whole;
    const auto* bytes = reinterpret_cast<const char*>(text.data());
    simdjson::error_code error = document->Parser.parse(bytes, text.size()).get(whole);
    if (!error) error = whole.get_array().get(document->Roots);
    for (const simdjson::dom::element root : document->Roots)
        if (!error && !root.is_object()) error = simdjson::INCORRECT_TYPE;
    if (error || document->Roots.size() == 0) {
        Log::Error(name + " is no scene or template: " + simdjson::error_message(error));
        return {};
    }
    return Ptr<ObjectTemplate>(
        std::shared_ptr<ObjectTemplate>(new ObjectTemplate(name, std::move(document))));
}

SceneObject& ObjectTemplate::Make(Ref<SceneObject> parent) const {
    SceneBuilder builder(m_name);
    SceneObject& made = builder.MakeUnder(m_document->Roots.at(0), parent);
    m_document->Tell(builder.Problems());
    return made;
}

void ObjectTemplate::MakeAll(Scene& scene) const {
    SceneBuilder builder(m_name);
    builder.MakeRoots(m_document->Roots, scene);
    m_document->Tell(builder.Problems());
}

std::vector<std::string> ObjectTemplate::FindProblems() const {
    Scene scene(m_name);
    scene.Hold();
    SceneBuilder builder(m_name);
    builder.MakeRoots(m_document->Roots, scene);
    return builder.Problems();
}

} // namespace Engine
