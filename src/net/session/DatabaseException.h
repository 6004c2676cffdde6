// An error of the server's database: its number, and the message that the trader is shown for it.
#pragma once

#include <string>
#include <string_view>

#include "base/Result.h"
#include "model/commands/TradingError.h"

namespace net {

class DatabaseException {
public:
    static constexpr int NO_ANSWER = 20104;  // whoever says it, the server or the client

    // The client's own text for that number comes first, then the given one, then one that names the number.
    explicit DatabaseException(std::string_view text = {}, int code = 0, std::string stackText = {});

    // From the server's text, in which a number follows "ora-": "ORA-20104: Timeout" has the code 20104.
    static DatabaseException fromText(std::string_view text);

    const std::string& message() const { return mMessage; }
    int code() const { return mCode; }
    const std::string& stackText() const { return mStackText; }

    base::Error error() const { return {mCode, mMessage}; }
    model::TradingError commandError() const;

private:
    std::string mMessage;
    int mCode;
    std::string mStackText;
};

}  // namespace net
