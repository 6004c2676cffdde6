#include "mobile/feeds/news/YoutubeVideoPageView.h"

#include "base/StringUtils.h"
#include "base/WebAddress.h"

namespace mobile {

namespace {

std::string playerPage(std::string address) {
    constexpr std::pair<std::string_view, std::string_view> escapes[] = {
        {"&", "&amp;"}, {"\"", "&quot;"}, {"<", "&lt;"}, {">", "&gt;"}};
    for (const auto& [character, entity] : escapes)
        address = base::StringUtils::replaceAll(address, character, entity);
    return R"(<html><head><style>body { background: transparent; color: white; margin: 0 }</style></head><body>)"
           R"(<iframe src=")" +
           address +
           R"(?autoplay=1" frameborder="0" allowfullscreen )"
           R"(style="position: absolute; left: 0; top: 0; width: 100%; height: 100%"></iframe></body></html>)";
}

}  // namespace

void YoutubeVideoPageView::displayURL() {
    const bool needsPlayer = base::isWebAddress(url()) && url().find(".mp4") == std::string::npos;
    if (needsPlayer && browser())
        loadHtml(playerPage(url()));
    else
        WebPageView::displayURL();
}

}  // namespace mobile
