#include "net/vorn/ExecutableCommandBunch.h"

#include <memory>

#include "net/vorn/XmlTradingRequest.h"

namespace net::vorn {

std::optional<model::MethodCall> ExecutableCommandBunch::createServerMethodCall(std::string_view sessionId,
                                                                                std::string_view requestId) {
    const auto document = mHeaderXml->clone();
    document->setAttribute("RequestId", requestId);
    document->setAttribute("SessionId", sessionId);
    bool hasCommands = false;
    for (std::size_t i = 0; i < commandCount(); ++i) {
        const auto request = std::dynamic_pointer_cast<XmlTradingRequest>(getCommand(i)->request());
        if (!request) continue;
        if (!request->serverMethodCall()) return std::nullopt;
        document->add(request->xml());
        hasCommands = true;
    }
    if (!hasCommands) return std::nullopt;
    return model::MethodCall{mMethodName, {document}};
}

}  // namespace net::vorn
