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

// Helpers to show a screen's hints.
struct TipsUtils {
    using TipsType = CoreManager::Tips::TipsType;

    static bool IsOpenAbleTips(TipsType type); // whether there are any
    // Sets up a screen's help button, which is hidden if there are no hints. The button may be null.
    static void ShowHelpButton(Engine::Ref<Engine::Button> button, TipsType type);

    // Shows the whole play guide in a scrolling window.
    static void OpenPlayGuide(ImageScroll& window,
                              const std::function<void(const std::string&)>& addUnloadList);

    // If isFirst is set, the hints open only the first time, which is remembered under the key.
    static void OpenHelpTips(TipsType type, std::string_view saveKey = {}, bool isFirst = false);
    // On the first visit of a screen, shows the hints that the tutorial has saved for it under this key.
    static void ShowFirstTips(std::string_view saveKey);
};

} // namespace Gui
