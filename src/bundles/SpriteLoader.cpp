#include "bundles/SpriteLoader.h"

#include "bundles/AssetbundleHelper.h"
#include "engine/Log.h"
#include "engine/stage/SceneObject.h"

namespace Gui {

COMPONENT_TYPE(SpriteLoader, Core::BaseBehaviour, FIELD("image", _image));

void SpriteLoader::OnCreated() {
    if (!_image) _image = Host().GetComponent<Engine::Image>();
}

void SpriteLoader::OnDestroyed() {
    if (_image) _image->SetSprite(nullptr);
}

void SpriteLoader::LoadSprite(const std::string& assetName, const std::string& bundleName,
                              const UnloadListAction& addUnloadList, const Callback& completion) {
    m_isLoading = true;
    const auto answer = [self = Engine::Ref(this), assetName, addUnloadList,
                         completion](const Engine::Ptr<Engine::Picture>& picture) {
        if (!self) return;
        self->m_isLoading = false;
        if (completion) completion();
        if (self) self->Show(picture, assetName, addUnloadList); // the callback may have ended the screen
    };
    AssetbundleHelper::Instance()->GetAssetFromLocal<Engine::Picture>(bundleName, assetName, answer,
                                                                      [answer] { answer(nullptr); });
}

Engine::Routine SpriteLoader::LoadSpriteAsync(std::string assetName, std::string bundleName,
                                              UnloadListAction addUnloadList) {
    const Engine::Ref self(this); // the awaiting screen may outlive this object
    m_isLoading = true;
    Engine::Ptr<Engine::Picture> picture;
    co_await AssetbundleHelper::Instance()->GetAssetFromLocalAsync(bundleName, assetName, picture);
    if (!self) co_return;
    m_isLoading = false;
    Show(picture, assetName, addUnloadList);
}

void SpriteLoader::Show(const Engine::Ptr<Engine::Picture>& picture, const std::string& assetName,
                        const UnloadListAction& addUnloadList) {
    if (!picture) return Engine::Log::Warning("load sprite failed: " + assetName); // keeps the old picture
    addUnloadList(assetName);
    _image->SetSprite(picture);
    _image->SetEnabled(true);
}

} // namespace Gui
