// A bunch that is sent as one remote call: the documents of its commands are the children of a header document.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "base/XmlNode.h"
#include "model/commands/TradingCommandBunch.h"
#include "net/session/IServerMethodCaller.h"

namespace net::vorn {

class ExecutableCommandBunch final : public model::TradingCommandBunch, public IServerMethodCaller {
public:
    ExecutableCommandBunch(base::XmlNodeRef headerXml, std::string_view methodName)
        : mHeaderXml(std::move(headerXml)), mMethodName(methodName) {}

    std::optional<model::MethodCall> createServerMethodCall(std::string_view sessionId,
                                                            std::string_view requestId) override;

private:
    const base::XmlNodeRef mHeaderXml;
    const std::string mMethodName;
};

}  // namespace net::vorn
