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

// Shows a web page in a rectangle of the screen, as far as PageReader can read it: the part WebPage. One that
// doesn't come can be asked for again. Its links open outside the game: other pages, those beside it by their
// bare names, and nothing else on this device.
class WebViewController : public Core::BaseBehaviour {
    COMPONENT(WebViewController)
public:
    void InitiallizeWebView(const std::string& url); // comes fresh, in place of the page before

private:
    Engine::Routine Load();
    void Show(const std::vector<Information::PageReader::Block>& blocks);
    void OpenLink(const std::string& address) const;

    Engine::Ref<Engine::ScrollView> m_scroll;
    std::vector<Engine::Ref<Engine::SceneObject>> m_lines; // copied for each block, by its kind
    Engine::Ref<Engine::SceneObject> m_failure;
    Engine::Ref<Engine::Button> m_retry;
    std::vector<Engine::Ref<Engine::SceneObject>> m_page;
    std::string m_url;
    Engine::RoutineHandle m_load;
};

} // namespace Gui
