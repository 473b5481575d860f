#include "features/news/screens/WebViewController.h"

#include "engine/draw/Label.h"
#include "engine/net/HttpClient.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"

namespace Gui {

COMPONENT_TYPE(WebViewController, Core::BaseBehaviour, FIELD("scroll", m_scroll), FIELD("lines", m_lines));

using Information::PageReader;

void WebViewController::InitiallizeWebView(const std::string& url, TextAction linkCallback,
                                           TextAction errorCallback) {
    m_load.Stop();
    m_load = StartRoutine(Load(url, std::move(linkCallback), std::move(errorCallback)));
}

Engine::Routine WebViewController::Load(std::string url, TextAction linkCallback, TextAction errorCallback) {
    const auto exchange = Engine::HttpClient::Send({.Url = url, .Timeout = 20, .LargestBody = 512 * 1024});
    while (!exchange->IsDone()) co_await Engine::NextFrame();
    if (exchange->Error().empty())
        Show(PageReader::Read(exchange->Text()), linkCallback);
    else if (errorCallback)
        errorCallback(exchange->Error());
}

void WebViewController::Show(const std::vector<PageReader::Block>& blocks, const TextAction& linkCallback) {
    for (const auto& line : m_page) line->Destroy();
    m_page.clear();
    for (const PageReader::Block& block : blocks) {
        const auto& model = m_lines.at(static_cast<size_t>(block.What));
        Engine::SceneObject& line = model->Copy(model->Parent());
        line.SetActive(true);
        line.GetComponentBelow<Engine::Label>(true)->SetText(
            (block.What == PageReader::Kind::Entry ? "・" : "") + block.Text);
        if (const auto link = line.GetComponent<Engine::Button>())
            Listen(link, [linkCallback, address = block.Address] { linkCallback(address); });
        m_page.emplace_back(line);
    }
    m_scroll->SetVerticalPosition(1);
}

} // namespace Gui
