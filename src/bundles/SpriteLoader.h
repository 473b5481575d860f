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

    // Completion comes before the picture is shown, and also when there is none.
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
