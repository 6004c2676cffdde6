// The answer to a command that carries no data but, at most, some named texts.
#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "model/commands/ITradingResponse.h"
#include "net/session/ParamUtils.h"

namespace net {

class IXmlCommandResponse : public model::ITradingResponse {
public:
    virtual std::string getParameter(std::string_view name, std::string_view defaultValue = {}) const = 0;
};

class CommandResponse final : public IXmlCommandResponse {
public:
    base::Value data() const override { return nullptr; }

    void setParameter(std::string name, std::string value) { mParameters[std::move(name)] = std::move(value); }
    std::string getParameter(std::string_view name, std::string_view defaultValue = {}) const override {
        const auto found = mParameters.find(name);
        return found == mParameters.end() ? std::string(defaultValue) : found->second;
    }

private:
    Params mParameters;
};

}  // namespace net
