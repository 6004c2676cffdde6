// A request that is one XML document, the single argument of a remote call. Its parameters are the attributes of
// the root element.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>

#include "base/XmlNode.h"
#include "model/commands/ITradingRequest.h"

namespace net::vorn {

class XmlTradingRequest final : public model::ITradingRequest {
public:
    XmlTradingRequest(base::XmlNodeRef xml, std::string_view methodName,
                      model::MessageKind kind = model::MessageKind::Request)
        : mXml(std::move(xml)), mMethodName(methodName), mMessageKind(kind) {}

    const base::XmlNodeRef& xml() const { return mXml; }

    // A value has no form in the document. The request then has no call, and its command fails when it is sent.
    void markNotEncodable() { mEncodable = false; }

    std::optional<model::MethodCall> serverMethodCall() const override {
        if (!mEncodable) return std::nullopt;
        return model::MethodCall{mMethodName, {mXml}};
    }
    void setParameter(std::string_view name, std::string_view value) override { mXml->setAttribute(name, value); }
    model::MessageKind messageKind() const override { return mMessageKind; }

private:
    const base::XmlNodeRef mXml;
    const std::string mMethodName;
    const model::MessageKind mMessageKind;
    bool mEncodable = true;
};

}  // namespace net::vorn
