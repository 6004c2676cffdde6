/*
 * Chooses the class for a server's message by the text of its type field and passes the whole
 * message to that class's constructor, which reads what it needs. A new kind of message needs its
 * own line here; until then it falls through to the null at the end, so a caller has to test the
 * result before using it.
 */
#include "net/quil/trading/InputObject.h"

#include "net/quil/message/FixDefs.h"
#include "net/quil/message/Message.h"
#include "net/quil/trading/ChartErrorResponse.h"
#include "net/quil/trading/DasMessage.h"
#include "net/quil/trading/InitChartsResponse.h"
#include "net/quil/trading/TradingErrorResponse.h"
#include "net/quil/trading/TradingResponse.h"
#include "net/quil/trading/TradingResponseBunch.h"

namespace net::quil {

InputObjectRef InputObjectFactory::create(const FieldGroup& message) {
    const auto type = message.text(Message::TAG_MSGTYPE);
    if (type == FixDefs::MSGTYPE_DASMESSAGE) return std::make_shared<DasMessage>(message);
    if (type == FixDefs::MSGTYPE_BRIXARESPONSE) return std::make_shared<TradingResponse>(message);
    if (type == FixDefs::MSGTYPE_BRIXAREQUESTREJECT) return std::make_shared<TradingErrorResponse>(message);
    if (type == FixDefs::MSGTYPE_BRIXARESPONSEBATCH) return std::make_shared<TradingResponseBunch>(message);
    if (type == FixDefs::MSGTYPE_TRADINGSESSIONSTATUS) return std::make_shared<InitChartsResponse>(message);
    if (type == FixDefs::MSGTYPE_MARKETDATAREQUESTREJECT) return std::make_shared<ChartErrorResponse>(message);
    return nullptr;
}

}  // namespace net::quil
