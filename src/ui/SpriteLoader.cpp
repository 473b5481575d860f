#include "ui/SpriteLoader.h"

#include "engine/stage/SceneObject.h"
#include "startup/bundles/AssetbundleHelper.h"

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
    AssetbundleHelper::Instance()->GetAssetFromLocal<Engine::Picture>(
        bundleName, assetName,
        [self = Engine::Ref(this), assetName, addUnloadList, completion](const auto& picture) {
            if (!self) return;
            self->m_isLoading = false;
            if (completion) completion();
            if (!self || !picture) return;
            addUnloadList(assetName);
            self->_image->SetSprite(picture);
        });
}

} // namespace Gui
