#pragma once

#include "engine/stage/Component.h"
#include "engine/time/Tween.h"
#include "framework/IAssetBundles.h"

namespace Engine {
class Image;
class Picture;
} // namespace Engine

namespace Gui {

// One place on a screen that shows what a bundle holds: a face, a figure, a background. It is a member of the
// widget that has the place:
//
//     AssetPlace<Engine::FigureAsset> m_hero{*this};
//
//     m_hero.Show("u101", addUnloadList, [this](const auto& hero) { m_figure->SetCharacter(hero); });
//
// The place is filled with nothing first, so that nobody sees who was there before, and with the asset when
// it has come. Who is shown already stays. An answer for somebody who is no longer awaited is dropped, and
// what did not come is asked for again the next time.
class AssetPlaceBase {
public:
    using UnloadListAction = std::function<void(const std::string& assetName)>;
    using Callback = std::function<void()>;

    AssetPlaceBase(const AssetPlaceBase&) = delete;
    AssetPlaceBase& operator=(const AssetPlaceBase&) = delete;

    // Nobody is awaited any more. What the place shows is up to the caller.
    void Forget();

protected:
    using Fill = std::function<void(const Engine::Ptr<Engine::Object>& asset)>;

    explicit AssetPlaceBase(Engine::Component& owner) : m_owner(owner) {}

    void Show(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind,
              const UnloadListAction& addUnloadList, Fill fill, Callback shown, Callback missing = {});
    Callback Patiently(Callback goOn) const;

private:
    Engine::Ref<Engine::Component> m_owner;
    std::string m_asset; // who is shown or awaited
    Engine::Ref<Engine::Object> m_shown;
    Fill m_fill;
    Callback m_whenShown;
};

template <class T> class AssetPlace : public AssetPlaceBase {
public:
    using Fill = std::function<void(const Engine::Ptr<T>& asset)>;

    explicit AssetPlace(Engine::Component& owner) : AssetPlaceBase(owner) {}

    // Out of a bundle that holds nothing else and has the same name. The screen's list takes the name, to let
    // go of it when it closes; it may be missing. The last callback tells that the asset stands there, at
    // once if it already does; never when it doesn't come.
    void Show(const std::string& asset, const UnloadListAction& addUnloadList, const Fill& fill,
              Callback shown = {}) {
        ShowFrom(asset, asset, addUnloadList, fill, std::move(shown));
    }
    void ShowFrom(const std::string& bundle, const std::string& asset, const UnloadListAction& addUnloadList,
                  const Fill& fill, Callback shown = {}) {
        AssetPlaceBase::Show(bundle, asset, T::Kind, addUnloadList, Filling(fill), std::move(shown));
    }

    // For who waits for it: goes on when the asset stands there, and also when it doesn't come or takes long.
    void Await(const std::string& bundle, const std::string& asset, const UnloadListAction& addUnloadList,
               const Fill& fill, Callback goOn) {
        const Callback once = Patiently(std::move(goOn));
        AssetPlaceBase::Show(bundle, asset, T::Kind, addUnloadList, Filling(fill), once, once);
    }

private:
    static AssetPlaceBase::Fill Filling(const Fill& fill) {
        return [fill](const Engine::Ptr<Engine::Object>& found) {
            fill(std::dynamic_pointer_cast<T>(found.Shared()));
        };
    }
};

// What most places are filled by: an image, which is there only with its picture.
//
//     m_face.Show("character_card_101", addUnloadList, Onto(m_icon));
AssetPlace<Engine::Picture>::Fill Onto(Engine::Ref<Engine::Image> image);
// For a button or a header, which has the same picture as long as it stands there. One that doesn't come
// leaves it as it is.
void PutOnto(Engine::Ref<Engine::Image> image, const std::string& bundle, const std::string& asset);
// Like Onto, and as large as the picture is.
AssetPlace<Engine::Picture>::Fill SizedOnto(Engine::Ref<Engine::Image> image);
// Like Onto, but it fades in when it comes. The tween is a member of the widget that has the place.
AssetPlace<Engine::Picture>::Fill FadingOnto(Engine::Ref<Engine::Image> image, Engine::Tween& fade);

} // namespace Gui
