#include "features/news/PageReader.h"

#include <gtest/gtest.h>

namespace Gui::Information {
namespace {

std::string Outline(std::string_view page) {
    std::string outline;
    for (const PageReader::Block& block : PageReader::Read(page))
        outline += "THPDEL"[static_cast<int>(block.What)] + block.Text +
                   (block.Address.empty() ? "" : "@" + block.Address) + "|";
    return outline;
}

TEST(PageReader, ReadsSupportedElements) {
    EXPECT_EQ(Outline(R"(<!doctype html><html><head><title>x</title></head><main>
        <h1>お知らせ</h1> <time>4月1日</time><h2>風の&nbsp;日</h2>
        <p>船が <b>出ます</b>。<br>お早めに &lt;港&gt; &#39;へ&#39;</p>
        <ul><li>一<li>二</ul><A HREF='https://example.org/a?b=1&amp;c=2'>くわしく</a></main>)"),
              "Tお知らせ|D4月1日|H風の 日|P船が 出ます。|Pお早めに <港> 'へ'|E一|E二|"
              "Lくわしく@https://example.org/a?b=1&c=2|");
}

TEST(PageReader, ReadsUnusualMarkup) {
    for (const auto& [page, outline] : std::initializer_list<std::pair<const char*, const char*>>{
             {"<script>alert('<p>no</p>')</script><p>a", "Pa|"},
             {"<style>p {}</style><!-- <p>no</p> -->b", "Pb|"},
             {"<p onclick=\"x()\">c</p><img src=x><iframe>d</iframe>", "Pc|"},
             {"<p title=\"a > b\">c</p>", "Pc|"},
             {"&#x3042;&hellip;&yen;&copy;", "Pあ…¥©|"},
             {"<table><tr><th>価格<td>100円<tr><th>期限<td>なし</table>", "H価格|P100円|H期限|Pなし|"},
             {"1 < 2 & 3 &nonsense; &;", "P1 < 2 & 3 &nonsense; &;|"},
             {"<a href>e</a><a href=f>g</a><", "Le|Lg@f|P<|"},
             {"", ""}})
        EXPECT_EQ(Outline(page), outline) << page;
}

TEST(PageReader, SurvivesDeeplyNestedElements) {
    std::string page = "<p>a";
    while (page.size() < 500'000) page += "<b>";
    EXPECT_EQ(Outline(page), "Pa|");
}

} // namespace
} // namespace Gui::Information
