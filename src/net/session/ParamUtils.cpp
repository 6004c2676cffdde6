#include "net/session/ParamUtils.h"

namespace net {
namespace {

void dropFirst(std::string& text, char character) {
    if (const auto at = text.find(character); at != std::string::npos) text.erase(at, 1);
}

}  // namespace

Params ParamUtils::parseParams(std::string_view text) {
    std::string clean(text);
    for (const char character : {'\r', '\n', '"'}) dropFirst(clean, character);

    Params params;
    std::string_view rest = clean;
    while (true) {
        const auto end = rest.find(';');
        const auto piece = rest.substr(0, end);
        const auto sign = piece.find('=');
        if (sign != piece.npos && piece.find('=', sign + 1) == piece.npos) {
            params.insert_or_assign(std::string(piece.substr(0, sign)), std::string(piece.substr(sign + 1)));
        }
        if (end == rest.npos) return params;
        rest.remove_prefix(end + 1);
    }
}

}  // namespace net
