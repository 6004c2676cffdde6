// A request that is one message, the single argument of a remote call. Its parameters are fields of the message.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "model/commands/ITradingRequest.h"
#include "net/vorn2/codec/TransportMessage.h"

namespace net::vorn2 {

class TransportRequest : public model::ITradingRequest {
public:
    // The message may be null: such a request cannot be sent.
    TransportRequest(MessageRef message, std::string_view methodName,
                     model::MessageKind kind = model::MessageKind::Request)
        : mMessage(std::move(message)), mMethodName(methodName), mMessageKind(kind) {}

    const MessageRef& message() const { return mMessage; }

    std::optional<model::MethodCall> serverMethodCall() const override {
        return model::MethodCall{mMethodName, {mMessage}};
    }
    void setParameter(std::string_view name, std::string_view value) override {
        if (mMessage) mMessage->setField(name, value);
    }
    model::MessageKind messageKind() const override { return mMessageKind; }

private:
    const MessageRef mMessage;
    const std::string mMethodName;
    const model::MessageKind mMessageKind;
};

}  // namespace net::vorn2
