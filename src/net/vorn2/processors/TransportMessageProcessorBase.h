// A processor that accepts a fixed list of names.
#pragma once

#include <algorithm>
#include <string_view>
#include <vector>

#include "base/StringUtils.h"
#include "net/vorn2/processors/IMessageProcessor.h"

namespace net::vorn2 {

class TransportMessageProcessorBase : public IMessageProcessor {
public:
    bool canProcess(std::string_view name) const final {
        return std::ranges::find(mNodeNames, name) != mNodeNames.end();
    }

protected:
    // The names are a literal, separated by commas.
    explicit TransportMessageProcessorBase(std::string_view names)
        : mNodeNames(base::StringUtils::split(names, ',')) {}

private:
    const std::vector<std::string_view> mNodeNames;
};

}  // namespace net::vorn2
