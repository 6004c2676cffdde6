#include "mobile/web/HtmlPage.h"

#include "base/ResourceManager.h"
#include "stage/Component.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

namespace {

std::string hexadecimal(base::Colour colour) {
    std::string digits(6, '0');
    for (auto digit = digits.rbegin(); digit != digits.rend(); ++digit, colour >>= 4)
        *digit = "0123456789abcdef"[colour & 15];
    return digits;
}

}  // namespace

std::string htmlPage(const stage::Component& styled, const std::string& fragment, bool isIOS) {
    // In points. The web view of iOS counts them in screen pixels.
    const auto fontSize = std::to_string(isIOS ? stage::byDensity(16, 20, 28) : 10);
    return base::ResourceManager::fill(
        "<html><body style='background-color: #{0}; color: #{1}; font-size: {2}pt'>{3}</body></html>",
        {hexadecimal(styled.getStyle("backgroundColor").colour()), hexadecimal(styled.getStyle("color").colour()),
         fontSize, fragment});
}

}  // namespace mobile
