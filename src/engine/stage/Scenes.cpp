#include "engine/stage/Scenes.h"

#include "engine/Guard.h"
#include "engine/Log.h"
#include "engine/stage/Stage.h"

namespace Engine {
namespace {

constexpr float ProgressBeforeRead = 0.5f;
constexpr float ProgressBeforeActivation = 0.9f;

} // namespace

Ref<SceneObject> Scene::Find(std::string_view path) const {
    const size_t slash = path.find('/');
    for (SceneObject* root : m_roots)
        if (root->Name() == path.substr(0, slash))
            return slash == std::string_view::npos ? Ref<SceneObject>(root)
                                                   : root->Find(path.substr(slash + 1));
    return {};
}

Scene::~Scene() {
    for (SceneObject* root : m_roots) delete root;
}

SceneObject& Scene::AddRoot(std::string name) {
    auto* root = new SceneObject(std::move(name), *this);
    root->Attach(/*parent=*/nullptr, SceneObject::AsLast);
    root->RefreshActivity();
    return *root;
}

Scenes::Scenes() = default;
Scenes::~Scenes() = default;

Scenes::Operation Scenes::Order(const std::string& name, SceneLoadMode mode, bool isLoad, int framesLeft) {
    m_pending.push_back({std::make_shared<SceneOperation>(), name, mode, isLoad, framesLeft, ++m_orders});
    return m_pending.back().State;
}

Scenes::Operation Scenes::Load(const std::string& name, SceneLoadMode mode) {
    return Order(name, mode, /*isLoad=*/true, /*framesLeft=*/0);
}

Scenes::Operation Scenes::LoadInBackground(const std::string& name, SceneLoadMode mode) {
    const Operation load = Order(name, mode, /*isLoad=*/true, /*framesLeft=*/1);
    load->m_isRead = !m_reader;
    if (m_reader) m_reader(name, [load] { load->m_isRead = true; });
    return load;
}

Scenes::Operation Scenes::Unload(const std::string& name) {
    const bool isLeaving = std::any_of(m_pending.begin(), m_pending.end(), [&](const Pending& pending) {
        return !pending.IsLoad && pending.Name == name;
    });
    if (isLeaving || !IsLoaded(name)) {
        Log::Error("scene " + name + (isLeaving ? " is already being unloaded" : " is not loaded"));
        return nullptr;
    }
    return Order(name, SceneLoadMode::Additional, /*isLoad=*/false, /*framesLeft=*/0);
}

void Scenes::CarryOut() {
    // Changes requested by hooks wait for the next frame, as do loads that aren't allowed to activate yet.
    std::vector<Pending> due = std::exchange(m_pending, {});
    bool awaitsSingle = false; // a single load has to wait and would unload what is loaded before it
    for (Pending& pending : due) {
        SceneOperation& state = *pending.State;
        const bool isSingle = pending.IsLoad && pending.Mode == SceneLoadMode::Single;
        const bool isTooEarly = pending.FramesLeft-- > 0;
        const bool mustFollowSingle = awaitsSingle && pending.IsLoad && !isSingle;
        if (isTooEarly || !state.m_isRead || mustFollowSingle) {
            awaitsSingle = awaitsSingle || isSingle;
            state.m_progress = ProgressBeforeRead;
            m_pending.push_back(pending);
        } else if (!pending.IsLoad) {
            if (Scene* scene = FindLoaded(pending.Name)) End(*scene);
            state.m_progress = 1;
            state.m_isDone = true;
        } else if (!state.m_isActivationAllowed) {
            state.m_progress = ProgressBeforeActivation;
            m_pending.push_back(pending);
        } else {
            CarryOutLoad(pending);
            state.m_progress = 1;
            state.m_isDone = true;
        }
    }
}

void Scenes::CarryOutLoad(const Pending& load) {
    auto scene = std::make_unique<Scene>(load.Name);
    scene->DeferHooks();
    bool isBuilt = false;
    Guard(/*from=*/nullptr, [&] {
        const Maker make = m_builder ? m_builder(load.Name) : Maker();
        if (!make) return;
        make(*scene);
        isBuilt = true;
    });
    if (!isBuilt) {
        Log::Error("scene " + load.Name + " can't be loaded");
        return;
    }

    if (load.Mode == SceneLoadMode::Single) {
        while (!m_scenes.empty()) End(*m_scenes.front());
        m_active = nullptr;
        // Cancels everything that was requested before this load.
        std::erase_if(m_pending, [&](const Pending& other) {
            if (other.Order > load.Order) return false;
            other.State->m_isDone = true;
            return true;
        });
    }

    Scene& added = *m_scenes.emplace_back(std::move(scene));
    if (!m_active) m_active = &added;
    added.m_isActivated = true;
    const std::vector<SceneObject*> roots = added.m_roots; // hooks may add or destroy some
    for (SceneObject* root : roots) root->RefreshActivity();
}

void Scenes::End(Scene& scene) {
    while (!scene.m_roots.empty()) scene.m_roots.front()->DestroyNow();
    const auto found =
        std::find_if(m_scenes.begin(), m_scenes.end(),
                     [&](const std::unique_ptr<Scene>& loaded) { return loaded.get() == &scene; });
    if (found == m_scenes.end()) return; // the permanent scene
    m_ended.push_back(std::move(*found));
    m_scenes.erase(found);
    if (m_active == &scene) m_active = m_scenes.empty() ? nullptr : m_scenes.front().get();
}

void Scenes::EndAll() {
    while (!m_scenes.empty()) End(*m_scenes.front());
    End(m_permanent);
}

Scene* Scenes::FindLoaded(std::string_view name) const {
    for (const std::unique_ptr<Scene>& scene : m_scenes)
        if (scene->Name() == name) return scene.get();
    return nullptr;
}

bool Scenes::Exists(const std::string& name) const {
    bool exists = false;
    Guard(/*from=*/nullptr, [&] { exists = m_builder && m_builder(name); });
    return exists;
}

bool Scenes::IsLoaded(std::string_view name) const {
    return FindLoaded(name) != nullptr;
}

std::vector<std::string> Scenes::LoadedNames() const {
    std::vector<std::string> names;
    for (const std::unique_ptr<Scene>& scene : m_scenes) names.push_back(scene->Name());
    return names;
}

Scene& Scenes::Active() {
    return m_active ? *m_active : m_permanent;
}
std::string Scenes::ActiveName() const {
    return m_active ? m_active->Name() : "";
}
void Scenes::SetActive(std::string_view name) {
    m_active = &Get(name);
}

Scene& Scenes::Get(std::string_view name) const {
    if (Scene* scene = FindLoaded(name)) return *scene;
    throw std::out_of_range("scene " + std::string(name) + " is not loaded");
}

void Scenes::KeepForever(SceneObject& root) {
    if (&root.GetScene() == &m_permanent) return;
    root.Detach();
    root.MoveToScene(m_permanent);
    root.Attach(/*parent=*/nullptr, SceneObject::AsLast);
}

std::vector<Ref<SceneObject>> Scenes::AllRoots() const {
    std::vector<Ref<SceneObject>> roots(m_permanent.m_roots.begin(), m_permanent.m_roots.end());
    for (const std::unique_ptr<Scene>& scene : m_scenes)
        roots.insert(roots.end(), scene->m_roots.begin(), scene->m_roots.end());
    return roots;
}

} // namespace Engine
