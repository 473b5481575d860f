#include "engine/draw/Renderer.h"

#include "engine/Guard.h"
#include "engine/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Font.h"
#include "engine/draw/Glow.h"
#include "engine/draw/Graphic.h"
#include "engine/draw/PictureFile.h"
#include "engine/draw/Screen.h"
#include "engine/stage/Stage.h"

#include <SDL.h>

namespace Engine {

Renderer& Renderer::Instance() {
    static ProgramWide<Renderer> s_renderer;
    return s_renderer.Get();
}

Renderer::Renderer() {
    Stage::Current().Join(Stage::Moment::Layout, [this] { FitCanvases(); });
    Stage::Current().Join(Stage::Moment::Drawing, [this] {
        if (m_isDrawing) DrawNow();
    });
}

void Renderer::Register(Camera& camera) {
    m_cameras.emplace_back(camera);
}

void Renderer::Register(Canvas& canvas) {
    m_canvases.emplace_back(canvas);
}

void Renderer::FitCanvases() {
    std::erase_if(m_canvases, [](const Ref<Canvas>& canvas) { return !canvas; });
    for (const Ref<Canvas>& canvas : m_canvases) canvas->Fit();
}

void Renderer::CollectViews() {
    std::erase_if(m_cameras, [](const Ref<Camera>& camera) { return !camera; });
    std::stable_sort(m_cameras.begin(), m_cameras.end(),
                     [](const Ref<Camera>& a, const Ref<Camera>& b) { return a->Order() < b->Order(); });
    m_views.clear();
    for (const Ref<Camera>& camera : m_cameras)
        if (camera->IsActiveAndEnabled()) m_views.push_back({camera.Get(), camera->WorldToScreen()});
    // Last and thus in front: the canvases without a camera.
    const Vector2 centre = Screen::Size() * 0.5f;
    m_views.push_back({.Eye = nullptr, .WorldToScreen = {1, 0, 0, 1, centre.X, centre.Y}});
}

template <class See> void Renderer::Walk(bool withTransparent, const See& see) {
    CollectViews();
    for (const Ref<SceneObject>& root : Stage::Current().GetScenes().AllRoots())
        Walk(*root, {}, withTransparent, see);
}

template <class See>
void Renderer::Walk(const SceneObject& object, DrawScope scope, bool withTransparent, const See& see) {
    if (!object.IsActive()) return;
    scope.Place = scope.Place * object.LocalTransform();
    const auto asDrawable = [](Component* component) {
        return component->GetType().Hooks & ComponentType::IsDrawn ? static_cast<Drawable*>(component)
                                                                   : nullptr;
    };

    // All drawables change the scope before any is drawn with it.
    bool hasDrawable = false;
    for (Component* component : object.Components())
        if (const Drawable* drawable = asDrawable(component)) {
            drawable->ApplyTo(scope);
            hasDrawable = true;
        }
    if (scope.IsHidden || (scope.Opacity <= 0 && !withTransparent)) return;

    if (hasDrawable)
        for (Component* component : object.Components()) {
            Drawable* const drawable = asDrawable(component);
            if (!drawable || !drawable->IsEnabled()) continue;
            DrawScope own = scope;
            // On a canvas that fills the screen, only canvases and the tree decide on the order.
            if (const Sorting* sorting = drawable->OwnSorting(); sorting && !scope.IsOnScreen)
                own.Sort(*sorting);
            for (size_t index = 0; index < m_views.size(); ++index) {
                const Camera* const eye = m_views[index].Eye;
                const bool isSeen =
                    scope.IsOnScreen ? eye == scope.OnlyCamera : eye != nullptr && eye->Sees(object);
                if (isSeen) see(*drawable, own, index);
            }
        }

    scope.Colours = nullptr; // meant for this object only
    for (const SceneObject* child : object.Children()) Walk(*child, scope, withTransparent, see);
}

void Renderer::DrawNow() {
    Font::Trim();
    const int width = Screen::PixelWidth(), height = Screen::PixelHeight();
    if (m_frame.Width != width || m_frame.Height != height) m_frame = Pixels(width, height);
    const float scale = Screen::PixelsPerUnit();
    const Transform screenToFrame{scale, 0, 0, -scale, 0, static_cast<float>(height)};
    const Rectangle frame{0, 0, static_cast<float>(width), static_cast<float>(height)};
    Walk(/*withTransparent=*/false, [&](Drawable& drawable, const DrawScope& scope, size_t view) {
        m_painter.Begin(scope, screenToFrame * m_views[view].WorldToScreen, frame,
                        static_cast<int32_t>(view));
        Guard(&drawable, [&] { drawable.DrawOn(m_painter); });
    });

    std::vector<float> glows;
    for (const View& view : m_views) {
        const Ref<Glow> glow = view.Eye ? view.Eye->Host().GetComponent<Glow>() : nullptr;
        glows.push_back(glow && glow->IsEnabled() ? glow->Intensity() : 0);
    }
    m_painter.Finish(m_frame, glows);
}

Ref<Graphic> Renderer::TopmostAt(Vector2 screenPoint, float shareOfReach) {
    Graphic* topmost = nullptr;
    std::array<int32_t, 3> highest{};
    Walk(/*withTransparent=*/true, [&](Drawable& drawable, const DrawScope& scope, size_t view) {
        auto* const graphic = dynamic_cast<Graphic*>(&drawable);
        if (!graphic || !graphic->CatchesTouches() || !scope.CatchesTouches) return;
        if (scope.Place.AreaFactor() == 0) return; // without an inverse, it would contain every point
        const std::array place{static_cast<int32_t>(view), scope.Layer, scope.Order};
        if (topmost && place < highest) return; // at the same place, the later one is on top
        const Vector2 point = m_views[view].WorldToScreen.Inverse().Apply(screenPoint);
        const Vector2 reach = graphic->Reach() * shareOfReach;
        Rectangle area = graphic->Host().Area();
        area = {area.X - reach.X, area.Y - reach.Y, area.Width + 2 * reach.X, area.Height + 2 * reach.Y};
        if (!scope.Window.Contains(point) || !area.Contains(scope.Place.Inverse().Apply(point))) return;
        topmost = graphic;
        highest = place;
    });
    return topmost;
}

bool Renderer::SavePicture(const std::string& path) {
    if (!m_isDrawing || m_frame.Data.empty()) DrawNow(); // there is no current frame
    m_frame.IsOpaque = true;                             // saved without transparency
    const bool isSaved = WritePictureFile(m_frame, path);
    if (!isSaved) Log::Error("picture " + path + " can't be written: " + SDL_GetError());
    return isSaved;
}

} // namespace Engine
