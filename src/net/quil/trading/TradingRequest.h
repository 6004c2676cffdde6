// One command to the server: its number and named texts.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "model/commands/ContingencyType.h"
#include "model/commands/ITradingCommandRequest.h"
#include "net/quil/trading/IOutputTradingObject.h"

namespace net::quil {

class TradingRequest final : public model::ITradingCommandRequest, public IOutputTradingObject {
public:
    explicit TradingRequest(std::int32_t commandId) : mCommandId(commandId) {}

    std::int32_t commandId() const override { return mCommandId; }
    std::optional<model::MethodCall> serverMethodCall() const override { return std::nullopt; }
    model::MessageKind messageKind() const override { return model::MessageKind::Request; }

    void setParameter(std::string_view name, std::string_view value) override {
        mParameters.insert_or_assign(std::string(name), std::string(value));
    }
    std::optional<std::string> getParameter(std::string_view name) const;
    void removeParameter(std::string_view name);
    bool hasNonFiniteRate() const;  // an order's rate, range, stop, limit or offset

    // Sets the contingency type of its whole batch, unless it is Undefined.
    std::int32_t contingencyType() const { return mContingencyType; }
    void setContingencyType(std::int32_t type) { mContingencyType = type; }
    void setParties(std::string parties) { mParties = std::move(parties); }  // who sends it

    const std::string& requestId() const override { return mRequestId; }
    // Assigns the request id before sending, so that other requests can refer to it.
    const std::string& takeRequestId(IMessageTransport& transport);
    MessageRef toMessage(IMessageTransport& transport) override;

private:
    const std::int32_t mCommandId;
    std::int32_t mContingencyType = model::ContingencyType::Undefined;
    std::string mRequestId;
    std::optional<std::string> mParties;
    std::map<std::string, std::string, std::less<>> mParameters;
};

using TradingRequestRef = std::shared_ptr<TradingRequest>;

}  // namespace net::quil
