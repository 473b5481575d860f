#include "engine/draw/Renderer.h"

#include "engine/Guard.h"
#include "engine/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Font.h"
#include "engine/draw/Graphic.h"
#include "engine/draw/Screen.h"
#include "engine/stage/Stage.h"

#include <SDL_image.h>

namespace Engine {

// What a camera, or the overlay without one, sees.
struct Renderer::View {
    const Camera* Eye;
    int32_t Order;
    Transform ToScreen;
    Transform ToFrame;
};

// The search for the widget under a finger.
struct Renderer::Touch {
    Vector2 Point;
    Graphic* Found = nullptr;
    std::array<int32_t, 3> Place{INT32_MIN, 0, 0};
};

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

void Renderer::Welcome(Canvas& canvas) {
    m_canvases.emplace_back(canvas);
}

void Renderer::FitCanvases() {
    std::erase_if(m_canvases, [](const Ref<Canvas>& canvas) { return !canvas; });
    for (const Ref<Canvas>& canvas : m_canvases) canvas->Fit();
}

std::vector<Renderer::View> Renderer::SortedViews() const {
    const float scale = Screen::PixelsPerUnit();
    const Transform screenToFrame{scale, 0, 0, -scale, 0, static_cast<float>(Screen::PixelHeight())};
    std::vector<View> views;
    for (const Ref<SceneObject>& root : Stage::Current().GetScenes().AllRoots())
        for (const Ref<Camera>& camera : root->GetComponentsBelow<Camera>())
            if (camera->IsActiveAndEnabled())
                views.push_back({camera.Get(), camera->Order(), camera->WorldToScreen(), {}});
    std::stable_sort(views.begin(), views.end(),
                     [](const View& a, const View& b) { return a.Order < b.Order; });
    const Vector2 centre = Screen::Size() * 0.5f;
    views.push_back({nullptr, INT32_MAX, {1, 0, 0, 1, centre.X, centre.Y}, {}});
    for (View& view : views) view.ToFrame = screenToFrame * view.ToScreen;
    return views;
}

void Renderer::Visit(const SceneObject& object, DrawScope scope, const std::vector<View>& views,
                     Touch* touch) {
    if (!object.IsActive()) return;
    scope.Place = scope.Place * object.LocalTransform();
    bool isDrawn = false;
    for (const Component* component : object.Components()) {
        if (!(component->GetType().Hooks & ComponentType::IsDrawn)) continue;
        static_cast<const Drawable*>(component)->Shape(scope);
        isDrawn = true;
    }
    if (scope.IsHidden || (scope.Opacity <= 0 && !touch)) return;
    const Rectangle frame{0, 0, static_cast<float>(m_frame.Width), static_cast<float>(m_frame.Height)};
    if (isDrawn)
        for (Component* component : object.Components()) {
            if (!(component->GetType().Hooks & ComponentType::IsDrawn) || !component->IsEnabled()) continue;
            Drawable& drawable = static_cast<Drawable&>(*component);
            Graphic* graphic = touch ? dynamic_cast<Graphic*>(&drawable) : nullptr;
            if (touch && !(graphic && graphic->CatchesTouches() && scope.CatchesTouches)) continue;
            DrawScope own = scope;
            if (const Sorting* sorting = drawable.OwnSorting()) own.Sort(*sorting);
            for (size_t index = 0; index < views.size(); ++index) {
                const View& view = views[index];
                if (scope.IsOnScreen ? scope.OnlyCamera != view.Eye : !view.Eye || !view.Eye->Sees(object))
                    continue;
                if (touch) {
                    const std::array place{static_cast<int32_t>(index), own.Layer, own.Order};
                    const Vector2 world = view.ToScreen.Inverse().Apply(touch->Point);
                    if (place < touch->Place || !own.Window.Contains(world) ||
                        !object.Area().Contains(own.Place.Inverse().Apply(world)))
                        continue;
                    touch->Found = graphic;
                    touch->Place = place;
                } else {
                    m_painter.Begin(own, view.ToFrame, frame, static_cast<int32_t>(index));
                    Guard(component, [&] { drawable.DrawOn(m_painter); });
                }
            }
        }
    for (const SceneObject* child : object.Children()) Visit(*child, scope, views, touch);
}

void Renderer::DrawNow() {
    Font::Trim();
    if (m_frame.Width != Screen::PixelWidth() || m_frame.Height != Screen::PixelHeight())
        m_frame = Pixels(Screen::PixelWidth(), Screen::PixelHeight());
    const std::vector<View> views = SortedViews();
    for (const Ref<SceneObject>& root : Stage::Current().GetScenes().AllRoots())
        Visit(*root, {}, views, nullptr);
    m_painter.Finish(m_frame);
}

Ref<Graphic> Renderer::TopmostAt(Vector2 screenPoint) {
    Touch touch{.Point = screenPoint};
    const std::vector<View> views = SortedViews();
    for (const Ref<SceneObject>& root : Stage::Current().GetScenes().AllRoots())
        Visit(*root, {}, views, &touch);
    return touch.Found;
}

bool Renderer::SavePicture(const std::string& path) {
    if (!m_isDrawing || m_frame.Data.empty()) DrawNow();
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(
        m_frame.Data.data(), m_frame.Width, m_frame.Height, 32, m_frame.Width * 4, SDL_PIXELFORMAT_XRGB8888);
    const bool isSaved = surface && IMG_SavePNG(surface, path.c_str()) == 0;
    SDL_FreeSurface(surface);
    if (!isSaved) Log::Error("picture " + path + " can't be written: " + SDL_GetError());
    return isSaved;
}

} // namespace Engine
