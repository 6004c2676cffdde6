// Reads the named values of an answer, such as the id of the order that it created.
#pragma once

#include <string>
#include <string_view>

namespace model {

class ITradingResponse;

class ResponseProperties {
public:
    // The default if there is no response or no such value; an empty value is returned as it is.
    static std::string getString(const ITradingResponse* response, std::string_view name,
                                 std::string_view defaultValue = {});
};

}  // namespace model
