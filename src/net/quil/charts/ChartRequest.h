// One request of a chart. Some are answered here, the others write the message that goes to the server.
#pragma once

#include <memory>

#include "model/commands/ITradingRequest.h"
#include "net/quil/trading/IOutputTradingObject.h"
#include "net/session/IRequestSender.h"

namespace net::quil {

// Joins the kind of a chart request with the object that writes its message, which it owns.
// Whether that object exists, not the kind, decides if the request goes to the server; requestId()
// and toMessage() pass on to it. ChartProcessor sets the sender when the request is sent and gives
// it the result.
class ChartRequest final : public model::ITradingRequest, public IOutputTradingObject {
public:
    enum class Kind { Properties, Periods, Amounts, History };

    explicit ChartRequest(Kind kind, std::unique_ptr<IOutputTradingObject> output = nullptr)
        : mKind(kind), mOutput(std::move(output)) {}

    Kind kind() const { return mKind; }
    bool goesToServer() const { return mOutput != nullptr; }

    std::weak_ptr<IRequestSender> sender;  // who asked

    const std::string& requestId() const override {
        // The result is a reference, so the empty id must outlive the call.
        static const std::string none;
        return mOutput ? mOutput->requestId() : none;
    }
    MessageRef toMessage(IMessageTransport& transport) override {
        return mOutput ? mOutput->toMessage(transport) : nullptr;
    }
    std::optional<model::MethodCall> serverMethodCall() const override { return std::nullopt; }
    void setParameter(std::string_view, std::string_view) override {}
    model::MessageKind messageKind() const override { return model::MessageKind::Request; }

private:
    const Kind mKind;
    const std::unique_ptr<IOutputTradingObject> mOutput;
};

}  // namespace net::quil
