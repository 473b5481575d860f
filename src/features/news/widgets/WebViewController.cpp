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
    const auto exchange = Engine::HttpClient::Send(
        {.Url = Core::OpenUrlUtils::AddTimeStamp(m_url), .Timeout = 20, .MaxBodySize = 512 * 1024});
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
        const auto& model = m_lines.at(static_cast<size_t>(block.What));
        Engine::SceneObject& line = model->Copy(model->Parent());
        line.SetActive(true);
        line.GetComponentBelow<Engine::Label>(true)->SetText(
            (block.What == PageReader::Kind::Entry ? "・" : "") + block.Text);
        if (const auto link = line.GetComponent<Engine::Button>())
            Listen(link, [this, address = block.Address] { OpenLink(address); });
        m_page.emplace_back(line);
    }
    m_scroll->SetVerticalPosition(1);
}

void WebViewController::OpenLink(const std::string& address) const {
    const std::string keyword = "href?", message = keyword + address;
    Engine::Log::Debug("WebView CallFromJS[" + message + "]");
    Engine::Log::Debug("msg: " + message + ", keyword: " + keyword + ", url: " + address);
    if (address.starts_with("https://") || address.starts_with("http://"))
        Core::OpenUrlUtils::OpenAddress(address);
    else if (address.find_first_of(":/\\") == address.npos && !address.empty())
        Core::OpenUrlUtils::OpenAddress(m_url.substr(0, m_url.rfind('/') + 1) + address);
}

} // namespace Gui
