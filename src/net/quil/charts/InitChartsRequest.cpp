/*
 * Writes a trading session status request for a snapshot and keeps the id that it draws for it.
 * requestId() is therefore empty before toMessage() and changes with each further call.
 */
#include "net/quil/charts/InitChartsRequest.h"

#include "net/quil/message/FixDefs.h"
#include "net/quil/message/MessageUtils.h"
#include "net/quil/transport/IMessageTransport.h"

namespace net::quil {

MessageRef InitChartsRequest::toMessage(IMessageTransport& transport) {
    mRequestId = transport.createNextRequestId();
    auto message = std::make_shared<Message>(FixDefs::MSGTYPE_TRADINGSESSIONSTATUSREQUEST);
    MessageUtils::setMessageHeader(*message, transport);
    message->setStringValue(FixDefs::FLDTAG_TRADSESREQID, mRequestId);
    message->setStringValue(FixDefs::FLDTAG_SUBSCRIPTIONREQUESTTYPE,
                            std::string(FixDefs::SUBSCRIPTIONREQUESTTYPE_SNAPSHOT));
    return message;
}

}  // namespace net::quil
