#include "engine/stage/Scenes.h"

#include "engine/Guard.h"
#include "engine/Log.h"
#include "engine/stage/Stage.h"

namespace Engine {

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
    root->Attach(nullptr, m_roots.size());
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
    return Order(name, mode, true, 0);
}

Scenes::Operation Scenes::LoadInBackground(const std::string& name, SceneLoadMode mode) {
    const Operation load = Order(name, mode, true, 1);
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
    return Order(name, SceneLoadMode::Additional, false, 0);
}

void Scenes::CarryOut() {
    // Changes requested by hooks wait for the next frame, as do loads that aren't allowed to activate yet.
    std::vector<Pending> due = std::exchange(m_pending, {});
    bool awaitsSingle = false; // a single load is pending and would unload what is loaded now
    for (Pending& pending : due) {
        SceneOperation& state = *pending.State;
        const bool isSingle = pending.IsLoad && pending.Mode == SceneLoadMode::Single;
        if (pending.FramesLeft-- > 0 || !state.m_isRead || (awaitsSingle && pending.IsLoad && !isSingle)) {
            awaitsSingle = awaitsSingle || isSingle;
            state.m_progress = 0.5f;
            m_pending.push_back(pending);
        } else if (!pending.IsLoad) {
            if (Scene* scene = FindLoaded(pending.Name)) End(*scene);
            state.m_progress = 1;
            state.m_isDone = true;
        } else if (!state.m_isActivationAllowed) {
            state.m_progress = 0.9f;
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
    Guard(nullptr, [&] {
        const Maker make = m_builder ? m_builder(load.Name) : Maker();
        if (!make) return;
        make(*scene);
        isBuilt = true;
    });
    if (!isBuilt) Log::Error("scene " + load.Name + " can't be loaded");
    if (!isBuilt) return;
    if (load.Mode == SceneLoadMode::Single) {
        while (!m_scenes.empty()) End(*m_scenes.front());
        m_active = nullptr;
        std::erase_if(m_pending, [&](const Pending& late) {
            if (late.Order > load.Order) return false;
            late.State->m_isDone = true;
            return true;
        });
    }
    Scene& added = *m_scenes.emplace_back(std::move(scene));
    if (!m_active) m_active = &added;
    added.m_isActivated = true;
    const std::vector<SceneObject*> roots = added.m_roots;
    for (SceneObject* root : roots) root->RefreshActivity();
}

void Scenes::End(Scene& scene) {
    while (!scene.m_roots.empty()) scene.m_roots.front()->DestroyNow();
    const auto found =
        std::find_if(m_scenes.begin(), m_scenes.end(),
                     [&](const std::unique_ptr<Scene>& loaded) { return loaded.get() == &scene; });
    if (found == m_scenes.end()) return;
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
    Guard(nullptr, [&] { exists = m_builder && m_builder(name); });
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
    root.Attach(nullptr, m_permanent.m_roots.size());
}

std::vector<Ref<SceneObject>> Scenes::AllRoots() const {
    std::vector<Ref<SceneObject>> roots(m_permanent.m_roots.begin(), m_permanent.m_roots.end());
    for (const std::unique_ptr<Scene>& scene : m_scenes)
        roots.insert(roots.end(), scene->m_roots.begin(), scene->m_roots.end());
    return roots;
}

} // namespace Engine
