// Knows the instruments from the offers of the data model.
#pragma once

#include "net/session/price/ISymbolInfoProvider.h"

namespace model {
class FXDataModel;
}

namespace net {

class DefaultSymbolInfoProvider final : public ISymbolInfoProvider {
public:
    explicit DefaultSymbolInfoProvider(model::FXDataModel& model) : mModel(model) {}

    std::optional<SymbolInfo> getInfo(std::int32_t offerId) override;

private:
    model::FXDataModel& mModel;
};

}  // namespace net
