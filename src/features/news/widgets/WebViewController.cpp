#include "features/news/widgets/WebViewController.h"

#include "engine/Log.h"
#include "engine/draw/Label.h"
#include "engine/net/HttpClient.h"
#include "engine/stage/SceneObject.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "player/OpenUrlUtils.h"

namespace Gui {

COMPONENT_TYPE(WebViewController, Core::BaseBehaviour, FIELD("scroll", m_scroll), FIELD("lines", m_lines),
               FIELD("failure", m_failure), FIELD("retry", m_retry));

using Information::PageReader;

void WebViewController::InitiallizeWebView(const std::string& url) {
    m_url = url;
    Show({});
    m_failure->SetActive(false);
    Listen(m_retry, [this] { InitiallizeWebView(m_url); });
    m_load.Stop();
    m_load = StartRoutine(Load());
}

Engine::Routine WebViewController::Load() {
    constexpr float TimeoutSeconds = 20;
    constexpr size_t MaxPageBytes = 512 * 1024;
    const auto exchange = Engine::HttpClient::Send({.Url = Core::OpenUrlUtils::AddTimeStamp(m_url),
                                                    .Timeout = TimeoutSeconds,
                                                    .MaxBodySize = MaxPageBytes});
    while (!exchange->IsDone()) co_await Engine::NextFrame();
    if (exchange->Error().empty()) co_return Show(PageReader::Read(exchange->Text()));
    Engine::Log::Warning("WebView CallOnError[" + exchange->Error() + "]");
    m_failure->SetActive(true);
}

void WebViewController::Show(const std::vector<PageReader::Block>& blocks) {
    constexpr size_t MaxLines = 300; // nobody reads further, and longer pages would freeze the screen
    for (const auto& line : m_page) line->Destroy();
    m_page.clear();
    for (const PageReader::Block& block : blocks) {
        if (m_page.size() == MaxLines) break;
        const auto& lineTemplate = m_lines.at(static_cast<size_t>(block.What));
        Engine::SceneObject& line = lineTemplate->Copy(lineTemplate->Parent());
        line.SetActive(true);
        const std::string bullet = block.What == PageReader::Kind::Entry ? "・" : "";
        line.GetComponentBelow<Engine::Label>(/*withHidden=*/true)->SetText(bullet + block.Text);
        if (const auto link = line.GetComponent<Engine::Button>())
            Listen(link, [this, address = block.Address] { OpenLink(address); });
        m_page.emplace_back(line);
    }
    m_scroll->SetVerticalPosition(1); // the top
}

void WebViewController::OpenLink(const std::string& address) const {
    const std::string keyword = "href?", message = keyword + address;
    Engine::Log::Debug("WebView CallFromJS[" + message + "]");
    Engine::Log::Debug("msg: " + message + ", keyword: " + keyword + ", url: " + address);
    const bool isWebAddress = address.starts_with("https://") || address.starts_with("http://");
    const bool isFileBesidePage = !address.empty() && address.find_first_of(":/\\") == address.npos;
    // All other links are ignored, so that a page can't open anything on this device.
    if (isWebAddress) {
        Core::OpenUrlUtils::OpenAddress(address);
    } else if (isFileBesidePage) {
        const std::string folder = m_url.substr(0, m_url.rfind('/') + 1); // with its slash
        Core::OpenUrlUtils::OpenAddress(folder + address);
    }
}

} // namespace Gui
