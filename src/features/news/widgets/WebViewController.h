#pragma once

#include "features/news/PageReader.h"
#include "framework/BaseBehaviour.h"

#include <string>
#include <vector>

namespace Engine {
class Button;
class ScrollView;
} // namespace Engine

namespace Gui {

// Shows a web page in a part of the screen, as far as PageReader supports it (the part WebPage). If it fails
// to load, the player can retry. Links to web addresses and to files in the page's own folder open in the
// browser. All others are ignored, so they can't open anything on this device.
class WebViewController : public Core::BaseBehaviour {
    COMPONENT(WebViewController)
public:
    void InitiallizeWebView(const std::string& url); // replaces the current page; bypasses caches

private:
    Engine::Routine Load();
    void Show(const std::vector<Information::PageReader::Block>& blocks);
    void OpenLink(const std::string& address) const;

    Engine::Ref<Engine::ScrollView> m_scroll;
    std::vector<Engine::Ref<Engine::SceneObject>> m_lines; // templates, one for each PageReader::Kind
    Engine::Ref<Engine::SceneObject> m_failure;
    Engine::Ref<Engine::Button> m_retry;
    std::vector<Engine::Ref<Engine::SceneObject>> m_page;
    std::string m_url;
    Engine::RoutineHandle m_load;
};

} // namespace Gui
