#pragma once

#include "engine/stage/Component.h"
#include "engine/time/Tween.h"
#include "framework/IAssetBundles.h"

namespace Engine {
class Image;
class Picture;
} // namespace Engine

namespace Gui {

// A place on the screen that shows an asset from a bundle, such as a face, a figure or a background. It is a
// member of the widget that displays it:
//
//     AssetSlot<Engine::FigureAsset> m_hero{*this};
//
//     m_hero.Show("u101", addUnloadList, [this](const auto& hero) { m_figure->SetCharacter(hero); });
//
// Show first calls the fill function with null, to remove the previous asset, and then with the new one when
// it is loaded. Showing the same asset again changes nothing. If another asset is requested meanwhile, the
// earlier one is ignored. After a failure, the next call tries again.
class AssetSlotBase {
public:
    using UnloadListAction = std::function<void(const std::string& assetName)>;
    using Callback = std::function<void()>;

    AssetSlotBase(const AssetSlotBase&) = delete;
    AssetSlotBase& operator=(const AssetSlotBase&) = delete;

    // Ignores the asset that is still loading. The caller decides what the place shows from now on.
    void Forget();

protected:
    using Fill = std::function<void(const Engine::Ptr<Engine::Object>& asset)>;

    explicit AssetSlotBase(Engine::Component& owner) : m_owner(owner) {}

    void Show(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind,
              const UnloadListAction& addUnloadList, Fill fill, Callback shown, Callback missing = {});
    Callback WithTimeout(Callback goOn) const;

private:
    void ReportShown();

    Engine::Ref<Engine::Component> m_owner;
    std::string m_asset; // shown or still loading
    Engine::Ref<Engine::Object> m_shown;
    Fill m_fill;
    Callback m_whenShown;
};

template <class T> class AssetSlot : public AssetSlotBase {
public:
    using Fill = std::function<void(const Engine::Ptr<T>& asset)>;

    explicit AssetSlot(Engine::Component& owner) : AssetSlotBase(owner) {}

    // Shows an asset from the bundle of the same name. `addUnloadList` adds the name to the screen's list of
    // bundles to unload when it closes; it may be empty. `shown` runs once the asset is shown, immediately if
    // it already is, and never if it can't be loaded.
    void Show(const std::string& asset, const UnloadListAction& addUnloadList, const Fill& fill,
              Callback shown = {}) {
        ShowFrom(asset, asset, addUnloadList, fill, std::move(shown));
    }
    // `addUnloadList` gets the asset's name, so a bundle with another name isn't unloaded with the screen.
    void ShowFrom(const std::string& bundle, const std::string& asset, const UnloadListAction& addUnloadList,
                  const Fill& fill, Callback shown = {}) {
        AssetSlotBase::Show(bundle, asset, T::Kind, addUnloadList, Filling(fill), std::move(shown));
    }

    // For callers that wait for the asset: `goOn` also runs if the asset can't be loaded or takes too long.
    void TryToShow(const std::string& bundle, const std::string& asset, const UnloadListAction& addUnloadList,
                   const Fill& fill, Callback goOn) {
        const Callback once = WithTimeout(std::move(goOn));
        AssetSlotBase::Show(bundle, asset, T::Kind, addUnloadList, Filling(fill), once, once);
    }

private:
    static AssetSlotBase::Fill Filling(const Fill& fill) {
        return [fill](const Engine::Ptr<Engine::Object>& found) {
            fill(std::dynamic_pointer_cast<T>(found.Shared()));
        };
    }
};

// The fill function of most places. Shows the picture in an image, and hides the image if there is none.
//
//     m_face.Show("character_card_101", addUnloadList, IntoImage(m_icon));
AssetSlot<Engine::Picture>::Fill IntoImage(Engine::Ref<Engine::Image> image);
// Loads a picture into an image whose picture never changes, such as a button's or a header's. If the picture
// can't be loaded, the image stays as it is.
void LoadIntoImage(Engine::Ref<Engine::Image> image, const std::string& bundle, const std::string& asset);
// Like IntoImage, but also gives the image the size of the picture.
AssetSlot<Engine::Picture>::Fill IntoResizedImage(Engine::Ref<Engine::Image> image);
// Like IntoImage, but fades the picture in. The tween must be a member of the widget.
AssetSlot<Engine::Picture>::Fill FadeIntoImage(Engine::Ref<Engine::Image> image, Engine::Tween& fade);

} // namespace Gui
