#include "startup/MoveSceneHelper.h"

#include "engine/draw/OpacityGroup.h"
#include "startup/LoadSceneConst.h"
#include "startup/LoadingViewManager.h"
#include "ui/EventSystemUtils.h"
#include "ui/sound/SoundManager.h"

namespace Gui {

COMPONENT_TYPE(MoveSceneHelper, Core::BaseBehaviour, FIELD("canvas", m_canvas),
               FIELD("content", m_offsetCanvasGroup));

void MoveSceneHelper::Initialize(Callback next) {
    Open(false);
    if (!m_initialized && next) next();
    m_initialized = true;
}
void MoveSceneHelper::Uninitialize() {
    m_initialized = false;
}

void MoveSceneHelper::Open(bool) {
    m_canvas->SetActive(true);
}
void MoveSceneHelper::Close() {
    m_canvas->SetActive(false);
}
void MoveSceneHelper::SetActiveCloseButton(bool) {}
void MoveSceneHelper::SetButttonLock(bool) {}

void MoveSceneHelper::MoveToScene(const std::string& sceneName) {
    LoadSceneHelper::Instance()->LoadSceneWithLoading(sceneName, GetLoadSceneMode(), [this, sceneName] {
        LoadSceneHelper::Instance()->UnloadScene(GetUnloadSceneNames());
        EventSystemUtils::Instance()->SetEventSystem(true);
        if (m_OnGotoOtherScene) m_OnGotoOtherScene(sceneName);
    });
}

void MoveSceneHelper::MoveToSceneWithoutLoading(const std::string& sceneName) {
    LoadSceneHelper::Instance()->UnloadScene(GetUnloadSceneNames());
    if (m_OnGotoOtherScene) m_OnGotoOtherScene(sceneName);
    LoadSceneHelper::Instance()->LoadScene(sceneName, SceneLoadType::LoadAsync, GetLoadSceneMode());
}

void MoveSceneHelper::MoveToHomeScene(const std::string& sceneName) {
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::SceneLoading, [this, sceneName] {
        if (m_OnGotoOtherScene) m_OnGotoOtherScene(sceneName);
        LoadSceneHelper::Instance()->LoadScene(LoadSceneConst::HOME, SceneLoadType::LoadAsync,
                                               SceneLoadModel::Single);
    });
}

std::vector<std::string> MoveSceneHelper::GetUnloadSceneNames() {
    std::vector<std::string> names;
    const auto add = [&](std::string name) {
        if (!name.empty() && std::find(names.begin(), names.end(), name) == names.end())
            names.push_back(std::move(name));
    };
    constexpr auto& points = Engine::EnumNames<MoveScenePoint>;
    for (size_t index = 1; index < points.size(); ++index) {
        const auto point = static_cast<MoveScenePoint>(index);
        if (point == MoveScenePoint::Home) continue;
        add(std::string(points.at(index)));
        add(LoadSceneConst::GetSceneNameBy(point));
    }
    return names;
}

SceneLoadModel MoveSceneHelper::GetLoadSceneMode() {
    const std::vector<std::string> loaded = Engine::Stage::Current().GetScenes().LoadedNames();
    return !loaded.empty() && loaded.front() == LoadSceneConst::HOME ? SceneLoadModel::Additive
                                                                     : SceneLoadModel::Single;
}

} // namespace Gui
