#pragma once

#include "engine/Ref.h"
#include "features/tips/records/TipsType.h"

#include <functional>
#include <string>
#include <string_view>

namespace Engine {
class Button;
}

namespace Gui {

class ImageScroll;

// How screens come to their hints.
struct TipsUtils {
    using TipsType = CoreManager::Tips::TipsType;

    static bool IsOpenAbleTips(TipsType type); // there are any
    // A screen's help button: there only when it has something to say. It may be missing.
    static void ShowHelpButton(Engine::Ref<Engine::Button> button, TipsType type);

    // All of the play guide, to scroll through.
    static void OpenPlayGuide(ImageScroll& window,
                              const std::function<void(const std::string&)>& addUnloadList);

    // At once, or only the first time that is remembered under the key.
    static void OpenHelpTips(TipsType type, std::string_view saveKey = {}, bool isFirst = false);
    // What the tutorial has left under a screen's key for the first visit.
    static void ShowFirstTips(std::string_view saveKey);
};

} // namespace Gui
