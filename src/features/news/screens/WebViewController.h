#pragma once

#include "features/news/PageReader.h"
#include "framework/BaseBehaviour.h"

#include <string>
#include <vector>

namespace Engine {
class ScrollView;
}

namespace Gui {

// Shows a web page in a rectangle of the screen, as far as PageReader can read it. The page's links are
// handed to whoever shows it; a page never opens anything by itself.
class WebViewController : public Core::BaseBehaviour {
    COMPONENT(WebViewController)
public:
    using TextAction = std::function<void(const std::string& text)>;

    void InitiallizeWebView(const std::string& url, TextAction linkCallback, TextAction errorCallback);

private:
    Engine::Routine Load(std::string url, TextAction linkCallback, TextAction errorCallback);
    void Show(const std::vector<Information::PageReader::Block>& blocks, const TextAction& linkCallback);

    Engine::Ref<Engine::ScrollView> m_scroll;
    std::vector<Engine::Ref<Engine::SceneObject>> m_lines; // copied for each block, by its kind
    std::vector<Engine::Ref<Engine::SceneObject>> m_page;
    Engine::RoutineHandle m_load;
};

} // namespace Gui
