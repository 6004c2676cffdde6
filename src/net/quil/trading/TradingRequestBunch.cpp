#include "net/quil/trading/TradingRequestBunch.h"

#include "net/quil/message/FieldGroupList.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/transport/IMessageTransport.h"

namespace net::quil {

MessageRef TradingRequestBunch::toMessage(IMessageTransport& transport) {
    mRequestId = transport.createNextRequestId();
    auto message = std::make_shared<Message>(FixDefs::MSGTYPE_BRIXAREQUESTBATCH);
    message->setSessionId(transport.sessionId());
    message->setStringValue(FixDefs::FLDTAG_TESTREQID, mRequestId);
    message->setStringValue(FixDefs::FLDTAG_MDREQID, mRequestId);
    message->setStringValue(FixDefs::FLDTAG_TRADINGSESSIONID, transport.tradingSessionId());
    message->setStringValue(FixDefs::FLDTAG_TRADINGSESSIONSUBID, transport.tradingSessionSubId());
    message->setIntValue(FixDefs::FLDTAG_BATCHREQUEST_BATCHRESPONSE, isBunchResponseRequired ? 1 : 0);
    if (contingencyType > 0) message->setIntValue(FixDefs::FLDTAG_CONTINGENCYTYPE, contingencyType);

    auto embedded = std::make_shared<FieldGroupList>();
    for (const auto& request : mRequests) {
        auto part = request->toMessage(transport);
        part->setIntValue(FixDefs::FLDTAG_BRIXACONTINUOUSFLAG, request == mRequests.back()
                                                                   ? FixDefs::BRIXACONTINUOUS_END
                                                                   : FixDefs::BRIXACONTINUOUS_PACKET);
        embedded->put(std::move(part));
    }
    message->setIntValue(FixDefs::FLDTAG_BRIXACOMMANDID, mRequests.empty() ? 0 : mRequests.front()->commandId());
    message->setListValue(FixDefs::FLDTAG_EMBMSG, std::move(embedded));
    message->setStringValue(FixDefs::FLDTAG_REFMSGTYPE, std::string(FixDefs::MSGTYPE_BRIXAREQUEST));
    return message;
}

}  // namespace net::quil
