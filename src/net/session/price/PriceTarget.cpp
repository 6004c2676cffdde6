#include "net/session/price/PriceTarget.h"

#include "model/FXDataModel.h"
#include "net/session/price/DefaultMarketDataReceiver.h"
#include "net/session/price/DefaultSymbolInfoProvider.h"

namespace net {

PriceTarget PriceTarget::offersOf(model::FXDataModel& model, MarketQuoteListenerList& listeners) {
    return {std::make_shared<DefaultMarketDataReceiver>(model),
            std::make_shared<DefaultSymbolInfoProvider>(model),
            &listeners,
            [&model] { return model.utcNow(); },
            {}};
}

}  // namespace net
