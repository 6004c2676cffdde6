#include "net/session/DatabaseException.h"

#include <algorithm>
#include <array>

#include "base/AsciiCase.h"
#include "base/NumberText.h"
#include "base/ResourceManager.h"

namespace net {

namespace {

constexpr std::string_view textBundle = "fxrvTextResources";
constexpr std::string_view errorMarker = "ora-";
constexpr std::string_view serverTrace = "grum exception";

// With these numbers the server's own text says more than any of ours.
constexpr std::array ownTextCodes{0, 20126, 20175, 20176};

std::string chooseMessage(std::string_view text, int code) {
    if (std::ranges::find(ownTextCodes, code) != ownTextCodes.end()) return std::string(text);
    const auto& texts = base::ResourceManager::instance();
    const auto number = base::toText(code);
    if (auto known = texts.getString(textBundle, "IDERRORA_" + number); known && !known->empty()) return *known;
    if (!text.empty()) return std::string(text);
    return texts.getString(textBundle, "MsgDatabaseError", {number}).value_or("");
}

// Takes number and text from the line that opens the server's message.
void readFirstLine(std::string_view line, int& code, std::string& message) {
    const auto marker = base::toLower(line).find(errorMarker);
    const auto colon = line.find(':');
    if (marker == std::string::npos || colon == std::string_view::npos) {
        message = line;
        return;
    }
    const auto digits = marker + errorMarker.size();
    code = colon > digits ? base::leadingInt(line.substr(digits, colon - digits)) : 0;
    message = line.substr(colon + 1);
}

}  // namespace

DatabaseException::DatabaseException(std::string_view text, int code, std::string stackText)
    : mMessage(chooseMessage(text, code)), mCode(code), mStackText(std::move(stackText)) {}

model::TradingError DatabaseException::commandError() const {
    using enum model::TradingError::Kind;
    return {mCode, mMessage, mCode == NO_ANSWER ? unknown : refused};
}

DatabaseException DatabaseException::fromText(std::string_view text) {
    int code = 0;
    std::string message;
    std::string whole(text);
    std::erase(whole, '\r');
    for (std::string_view rest = whole; !rest.empty();) {
        const auto line = rest.substr(0, rest.find('\n'));
        rest.remove_prefix(std::min(line.size() + 1, rest.size()));
        if (base::toLower(line).find(serverTrace) != std::string::npos) continue;
        if (message.empty())
            readFirstLine(line, code, message);
        else
            message.append("\n").append(line);
    }
    return DatabaseException(message, code);
}

}  // namespace net
