#include "net/vorn2/processors/LoginResponseProcessor.h"

namespace net::vorn2 {

namespace {

LoginAnswer::PriceChannel priceChannelOf(const TransportMessage& message, const std::string& field) {
    const auto type = message.getString(field + "Type");
    return {message.getString(field), type == "LL"      ? ConnectionType::LL
                                      : type == "BRIXA" ? ConnectionType::LLEx
                                                        : ConnectionType::DEFAULT};
}

}  // namespace

void LoginResponseProcessor::process(const TransportMessage& message, bool isAnswer) {
    if (message.getInt("Executed") == 0) return;  // a refusal that names no request in flight
    mRegistry.processEnclosedMessages(message, isAnswer);
    mInitLogin({message.getString("NewSession"), message.getString("UserKind"), message.getString("UserID"),
                priceChannelOf(message, "PriceChannel"), priceChannelOf(message, "PriceChannelBk")});
}

}  // namespace net::vorn2
