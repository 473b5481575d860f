#pragma once

#include "engine/draw/Image.h"
#include "framework/BaseBehaviour.h"

#include <functional>
#include <string>

namespace Gui {

// Shows a downloaded picture on the image of its object. Asked again meanwhile, it shows what comes last.
class SpriteLoader : public Core::BaseBehaviour {
    COMPONENT(SpriteLoader)
public:
    // Takes the name into the list of what the screen will let go of.
    using UnloadListAction = std::function<void(const std::string& assetName)>;

    void LoadSprite(const std::string& assetName, const UnloadListAction& addUnloadList,
                    const Callback& completion = {}) {
        LoadSprite(assetName, assetName, addUnloadList, completion);
    }
    // Completion comes before the picture is shown, and not at all when the bundle is not on this device.
    void LoadSprite(const std::string& assetName, const std::string& bundleName,
                    const UnloadListAction& addUnloadList, const Callback& completion = {});
    bool IsLoading() const { return m_isLoading; }

    void OnCreated() override;
    void OnDestroyed() override;

private:
    Engine::Ref<Engine::Image> _image;
    bool m_isLoading = false;
};

} // namespace Gui
