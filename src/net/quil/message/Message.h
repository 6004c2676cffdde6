// One message of a batch: a group of fields that opens with the message's type.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "net/quil/message/FieldGroup.h"

namespace net::quil {

class Message final : public FieldGroup {
public:
    static constexpr std::string_view TAG_MSGTYPE = "35";
    static constexpr std::string_view TAG_SID = "SID";

    explicit Message(std::string_view type = "") { setMsgType(type); }

    std::string msgType() const { return getStringValue(TAG_MSGTYPE).value_or(""); }
    void setMsgType(std::string_view type) { setStringValue(TAG_MSGTYPE, std::string(type)); }

    std::optional<std::string> sessionId() const { return getStringValue(TAG_SID); }
    void setSessionId(std::optional<std::string> id) { setStringValue(TAG_SID, std::move(id)); }
};

using MessageRef = std::shared_ptr<Message>;
using MessageList = std::vector<MessageRef>;  // a batch, in its order

}  // namespace net::quil
