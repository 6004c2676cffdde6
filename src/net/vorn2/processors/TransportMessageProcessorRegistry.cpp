#include "net/vorn2/processors/TransportMessageProcessorRegistry.h"

#include <utility>

#include "net/vorn2/processors/ClosedTradeMessageProcessor.h"
#include "net/vorn2/processors/DasMsgBatchProcessor.h"
#include "net/vorn2/processors/ECNOrderMessageProcessor.h"
#include "net/vorn2/processors/ECNOrdersTableResponseProcessor.h"
#include "net/vorn2/processors/InstrumentMessageProcessor.h"
#include "net/vorn2/processors/LeverageProfilesResponseProcessor.h"
#include "net/vorn2/processors/SystemRuleProcessor.h"

namespace net::vorn2 {

TransportMessageProcessorRegistry::TransportMessageProcessorRegistry(model::FXDataModel& model,
                                                                     LoginResponseProcessor::Handler initLogin) {
    registerProcessor<LoginResponseProcessor>(*this, std::move(initLogin));
    registerProcessor<TableResponseProcessor>(*this, "GetOrdersResp,GetTradesResp,GetClosedTradesResp");
    registerProcessor<LeverageProfilesResponseProcessor>(*this, model);
    registerProcessor<ECNOrdersTableResponseProcessor>(*this, model);
    registerProcessor<DasMsgBatchProcessor>(*this);
    registerProcessor<SystemRuleProcessor>(model.properties());
    registerProcessor<InstrumentMessageProcessor>(model);
    registerProcessor<ClosedTradeMessageProcessor>(model);
    registerProcessor<ECNOrderMessageProcessor>(model);
    for (const auto* map : {&TableMap::leverageProfiles, &TableMap::mails, &TableMap::accounts, &TableMap::offers,
                            &TableMap::orders, &TableMap::trades}) {
        registerProcessor<TableMessageProcessor>(*map, model);
    }
}

}  // namespace net::vorn2
