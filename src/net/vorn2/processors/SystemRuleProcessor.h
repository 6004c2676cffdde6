// Stores a rule of the server as a trading property. Only rules that the server sends on its own notify listeners.
#pragma once

#include "model/TradingProperties.h"
#include "net/vorn2/processors/TransportMessageProcessorBase.h"

namespace net::vorn2 {

class SystemRuleProcessor final : public TransportMessageProcessorBase {
public:
    explicit SystemRuleProcessor(model::TradingProperties& properties)
        : TransportMessageProcessorBase("SystemRules,RuleMsg"), mProperties(properties) {}

    void process(const TransportMessage& message, bool isAnswer) override {
        const auto* group = message.getString("Op") == "U" ? message.getRepeatingGroup(0) : nullptr;
        const auto* rule = group ? group->getGroup(0).get() : &message;
        if (rule) mProperties.setProperty(rule->getString("name"), rule->getString("value"), !isAnswer);
    }

private:
    model::TradingProperties& mProperties;
};

}  // namespace net::vorn2
