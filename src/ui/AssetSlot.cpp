#include "ui/AssetSlot.h"

#include "engine/draw/Image.h"
#include "framework/WithTimeout.h"

namespace Gui {

void AssetSlotBase::Forget() {
    m_asset.clear();
    m_shown = {};
}

void AssetSlotBase::Show(const std::string& bundle, const std::string& asset, const Engine::AssetKind& kind,
                         const UnloadListAction& addUnloadList, Fill fill, Callback shown, Callback missing) {
    m_fill = std::move(fill);
    m_whenShown = std::move(shown);
    if (m_asset == asset && m_shown) return ReportShown();
    m_asset = asset;
    m_shown = {};
    m_fill(nullptr);
    if (addUnloadList) addUnloadList(asset);

    // This slot is a member of its owner, so it exists as long as the owner does.
    const auto arrived = [this, owner = m_owner, asset, missing](const Engine::Ptr<Engine::Object>& found) {
        // If the screen has closed meanwhile, nothing else will unload this bundle.
        if (!owner) return Core::IAssetBundles::Current().UnloadAsset(asset);
        if (!found && missing) missing();
        // An earlier request for the same asset may have shown it already.
        if (!found || m_shown || m_asset != asset) return;
        m_shown = found.Get();
        m_fill(found);
        ReportShown();
    };
    Core::IAssetBundles::Current().GetAsset(bundle, asset, kind, arrived, missing);
}

void AssetSlotBase::ReportShown() {
    if (const Callback whenShown = std::exchange(m_whenShown, {})) whenShown();
}

AssetSlotBase::Callback AssetSlotBase::WithTimeout(Callback goOn) const {
    return Core::WithTimeout(m_owner, std::move(goOn));
}

AssetSlot<Engine::Picture>::Fill IntoImage(Engine::Ref<Engine::Image> image) {
    return [image](const Engine::Ptr<Engine::Picture>& picture) {
        image->SetSprite(picture);
        image->SetEnabled(static_cast<bool>(picture));
    };
}

void LoadIntoImage(Engine::Ref<Engine::Image> image, const std::string& bundle, const std::string& asset) {
    Core::IAssetBundles::Current().GetAsset(
        bundle, asset, Engine::Picture::Kind,
        [image](const Engine::Ptr<Engine::Object>& found) {
            const auto picture = std::dynamic_pointer_cast<Engine::Picture>(found.Shared());
            if (image && picture) IntoImage(image)(picture);
        },
        /*error=*/{});
}

AssetSlot<Engine::Picture>::Fill IntoResizedImage(Engine::Ref<Engine::Image> image) {
    return [image](const Engine::Ptr<Engine::Picture>& picture) {
        IntoImage(image)(picture);
        if (picture) image->SetNativeSize();
    };
}

AssetSlot<Engine::Picture>::Fill FadeIntoImage(Engine::Ref<Engine::Image> image, Engine::Tween& fade) {
    constexpr float FadeTime = 0.3f;
    // The widget that keeps this function also contains the tween, so the reference stays valid.
    return [image, &fade](const Engine::Ptr<Engine::Picture>& picture) {
        IntoImage(image)(picture);
        fade.Kill();
        image->SetAlpha(0);
        if (picture) fade = image->FadeTo(1, FadeTime).SetEase(Engine::Ease::Linear);
    };
}

} // namespace Gui
