// Tells which instrument a price server means by an offer's number.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace net {

struct SymbolInfo {
    std::string name;  // the symbol
    double sellAdj = 0;
    double buyAdj = 0;
};

class ISymbolInfoProvider {
public:
    virtual ~ISymbolInfoProvider() = default;

    virtual std::optional<SymbolInfo> getInfo(std::int32_t offerId) = 0;
};

}  // namespace net
