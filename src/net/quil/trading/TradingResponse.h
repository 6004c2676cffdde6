// The answer to one request: a table text and named values, both of which may be missing.
#pragma once

#include <map>
#include <optional>

#include "net/quil/trading/InputObject.h"

namespace net::quil {

class TradingResponse final : public InputObject {
public:
    explicit TradingResponse(const FieldGroup& message);

    const std::string& text() const { return mText; }
    std::optional<std::string> getParameter(std::string_view name) const;

private:
    std::string mText;
    std::map<std::string, std::string, std::less<>> mParameters;
};

}  // namespace net::quil
