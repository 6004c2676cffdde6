// What most requests are put together from: their head, and lists of named parameters.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace net::quil {

class FieldGroupList;
class ISessionIds;
class Message;

class MessageUtils {
public:
    static void putStringParam(FieldGroupList& list, std::string_view name, std::optional<std::string> value);
    static void putIntParam(FieldGroupList& list, std::string_view name, std::int32_t value);
    static void putLongParam(FieldGroupList& list, std::string_view name, double value);

    // Without a request id argument, an existing id is kept.
    static void setMessageHeader(Message& message, const ISessionIds& session,
                                 const std::optional<std::string>& requestId = {});
};

}  // namespace net::quil
