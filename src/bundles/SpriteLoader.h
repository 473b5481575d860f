#pragma once

#include "engine/draw/Image.h"
#include "framework/BaseBehaviour.h"

#include <functional>
#include <string>

namespace Gui {

// Shows a downloaded picture on its object's Image. When several loads overlap, the last one to finish stays.
class SpriteLoader : public Core::BaseBehaviour {
    COMPONENT(SpriteLoader)
public:
    // Adds the asset to the list of those that the screen will unload.
    using UnloadListAction = std::function<void(const std::string& assetName)>;

    // Calls completion just before the picture is shown, or when there is none.
    void LoadSprite(const std::string& assetName, const UnloadListAction& addUnloadList,
                    const Callback& completion = {}) {
        LoadSprite(assetName, assetName, addUnloadList, completion);
    }
    void LoadSprite(const std::string& assetName, const std::string& bundleName,
                    const UnloadListAction& addUnloadList, const Callback& completion = {});

    // The same as a routine, which ends when the picture is shown.
    Engine::Routine LoadSpriteAsync(std::string assetName, UnloadListAction addUnloadList) {
        return LoadSpriteAsync(assetName, assetName, std::move(addUnloadList));
    }
    Engine::Routine LoadSpriteAsync(std::string assetName, std::string bundleName,
                                    UnloadListAction addUnloadList);

    bool IsLoading() const { return m_isLoading; }

    void OnCreated() override;
    void OnDestroyed() override;

private:
    void Show(const Engine::Ptr<Engine::Picture>& picture, const std::string& assetName,
              const UnloadListAction& addUnloadList);

    Engine::Ref<Engine::Image> _image;
    bool m_isLoading = false;
};

} // namespace Gui
