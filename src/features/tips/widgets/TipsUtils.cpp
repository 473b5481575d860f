#include "features/tips/widgets/TipsUtils.h"

#include "bundles/AssetBundleUtils.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "features/tips/TipsManager.h"
#include "features/tips/widgets/FreeTipsUtility.h"
#include "framework/EasySaveUtils.h"
#include "framework/EventSystemUtils.h"
#include "framework/LibraryManager.h"
#include "framework/ServerTimer.h"
#include "framework/sound/SeType.h"
#include "framework/sound/SoundManager.h"
#include "scenes/LoadingViewManager.h"
#include "ui/lists/ImageScroll.h"

namespace Gui {

using Core::EasySaveUtils;

bool TipsUtils::IsOpenAbleTips(TipsType type) {
    // Without hints, GetTips returns one empty name.
    return !Core::Library<CoreManager::Tips::TipsManager>()->GetTips(type).front().empty();
}

void TipsUtils::ShowHelpButton(Engine::Ref<Engine::Button> button, TipsType type) {
    if (!button) return;
    button->Host().SetActive(IsOpenAbleTips(type));
    button->Clicked.RemoveAll();
    UiEventExtensions::AddListenerCheckEventSystem(button->Clicked, button, [type] {
        Core::Sound::SoundManager::Instance()->PlaySe(Core::SeType::Click);
        OpenHelpTips(type);
    });
}

void TipsUtils::OpenPlayGuide(ImageScroll& window,
                              const std::function<void(const std::string&)>& addUnloadList) {
    std::vector<std::string> names =
        Core::Library<CoreManager::Tips::TipsManager>()->GetTips(TipsType::HOME_PLAY_GUIDE);
    std::erase(names, "");
    for (const std::string& name : names) addUnloadList(name);
    LoadingViewManager::Instance()->ActiveLoadingWindow(LoadingWindowType::ApiRequestLoading);
    AssetBundleUtils::LoadAssetsAsync<Engine::Picture>(
        std::move(names), [window = Engine::Ref(&window)](auto pictures) {
            if (!window) return;
            std::erase(pictures, nullptr);
            LoadingViewManager::Instance()->CloseLoadingWindow();
            window->Open();
            window->SetSprites(std::move(pictures));
        });
}

void TipsUtils::OpenHelpTips(TipsType type, std::string_view saveKey, bool isFirst) {
    if (isFirst) { // show them only once
        const bool wasSeen = !EasySaveUtils::LoadData(saveKey).value_or("").empty();
        if (wasSeen) return;
        EasySaveUtils::SaveData(Core::ServerTimer::Instance()->ToString(), saveKey);
    }
    FreeTipsUtility::Open(type);
}

void TipsUtils::ShowFirstTips(std::string_view saveKey) {
    const std::string names = EasySaveUtils::LoadData(saveKey).value_or("");
    if (names.empty()) return;
    // All keys are constants, so the callback may keep a view of one.
    FreeTipsUtility::Open(names, [saveKey] { EasySaveUtils::DeleteData(saveKey); });
}

} // namespace Gui
