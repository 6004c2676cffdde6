#include "model/commands/TradingError.h"

#include "base/NumberText.h"
#include "base/XmlNode.h"

namespace model {

std::optional<TradingError> TradingError::fromResponseXML(const base::XmlNode& answer) {
    auto element = answer.child("ErrorMessage");
    if (!element) return std::nullopt;
    TradingError error{base::lenientInt(element->attribute("ErrorCode")), {}};
    bool first = true;
    for (auto& line : element->elements("Message")) {
        if (!std::exchange(first, false)) error.message += ' ';
        error.message += line->text();
    }
    return error;
}

}  // namespace model
