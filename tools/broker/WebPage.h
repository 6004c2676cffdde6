// The frame that all web pages of the practice broker share.
#pragma once

#include <string>
#include <string_view>

#include "base/ports/HttpClient.h"

namespace broker {

// Both arguments are HTML.
inline base::HttpResponse webPage(std::string_view title, std::string_view body) {
    std::string html = "<!DOCTYPE html><meta name='viewport' content='width=device-width'><title>";
    html.append(title).append(
        "</title><style>body { background: #0a0d12; color: #f1f4f8; font: 14px Roboto, sans-serif }"
        " a { color: #6cb2ff } pre { font-size: 11px; overflow-x: auto }</style><h2>");
    html.append(title).append("</h2>").append(body);
    return {200, {{"Content-Type", "text/html; charset=utf-8"}, {"Cache-Control", "no-store"}}, std::move(html)};
}

}  // namespace broker
